// The kinds of pictures. With a null texture each is an empty picture of size 0.
#pragma once

#include "engine/display/DisplayObject.h"
#include "engine/render/Texture.h"
#include "engine/time/Clock.h"

namespace engine {

/// Has a size of its own: setting it scales nothing.
class Sized : public DisplayObject {
public:
    void setWidth(double width) override;
    void setHeight(double height) override;
    Rect contentBounds() const override { return {0, 0, size.x, size.y}; }

protected:
    explicit Sized(Point size) : size(size) {}

    Point size;
};

/// One colour.
class Quad : public Sized {
public:
    Quad(double width, double height, Colour colour = 0, double alpha = 1);

    Colour colour() const { return ownColour; }
    void setColour(Colour colour);
    void render(Painter& painter) const override;

private:
    Colour ownColour;
};

/// A whole texture, stretched when it is given another size.
class Image : public DisplayObject {
public:
    explicit Image(Ref<Texture> texture = nullptr);

    Texture* texture() const { return shown.get(); }
    /// Keeps the size it has, unless it had none, until adoptSize().
    void setTexture(Ref<Texture> texture);
    /// Takes the size of the texture it shows, and its scale back to 1.
    void adoptSize();
    Colour tint() const { return colour; }
    void setTint(Colour tint);

    Rect contentBounds() const override { return {0, 0, size.x, size.y}; }
    void render(Painter& painter) const override;

protected:
    /// Takes the size of the new texture, and leaves the scale as it is.
    void showWhole(Ref<Texture> texture);

private:
    Ref<Texture> shown;
    Point size;
    Colour colour = 0xFFFFFF;
};

/// Corners keep their size, the rest stretches. The grid is the middle part, in pixels of the texture.
/// Smaller than its corners it shrinks them. A grid as high or as wide as the texture makes a three-slice.
class NineSlice : public Sized {
public:
    explicit NineSlice(Ref<Texture> texture = nullptr, Rect grid = {});

    void setTexture(Ref<Texture> texture, Rect grid);
    void setTint(Colour tint);
    void render(Painter& painter) const override;

private:
    Ref<Texture> shown;
    Rect grid;
    Colour colour = 0xFFFFFF;
};

/// Repeats its texture; the last ones are cut at the edge.
class TiledImage : public Sized {
public:
    TiledImage(Ref<Texture> texture, double width, double height);

    void render(Painter& painter) const override;

private:
    Ref<Texture> shown;
};

/// Textures shown one after the other. Runs while it is on a clock: Clock::main().add(clip->motion()).
/// Raises "complete" at the end of every pass; at once when it has no frames.
class FrameClip : public Image {
public:
    explicit FrameClip(std::vector<Ref<Texture>> frames = {}, double fps = 12);

    const std::vector<Ref<Texture>>& frames() const { return textures; }
    /// Replaces all frames in place and starts again at the first.
    void setFrames(std::vector<Ref<Texture>> frames);
    double fps() const { return rate; }
    void setFps(double fps);
    void setLooping(bool looping) { this->looping = looping; }

    /// It plays from the start unless it is stopped.
    void play();
    void pause() { playing = false; }
    /// Stops and goes back to the first frame.
    void stop();
    bool isPlaying() const { return playing; }
    int frame() const { return current; }
    void setFrame(int frame);

    /// What moves this clip when it is put on a clock.
    Animated* motion();
    void advance(double seconds);

protected:
    void onDispose() override;

private:
    void finishPass();

    std::vector<Ref<Texture>> textures;
    double rate;
    double time = 0;
    int current = 0;
    bool looping = true;
    bool playing = true;
    // Since the last step the frames were changed, or it was set going.
    bool restarted = true;
    bool ended = false;
    Ref<Animated> driver;
};

}  // namespace engine
