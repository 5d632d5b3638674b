// Display objects that show a picture or a colour. Without a texture (null) they draw nothing.
#pragma once

#include "engine/display/DisplayObject.h"
#include "engine/render/Texture.h"
#include "engine/time/Clock.h"

namespace engine {

/// The base class for pictures whose size can be set without changing their scale.
class SizedPicture : public DisplayObject {
public:
    void setWidth(double width) override;
    void setHeight(double height) override;
    Rect contentBounds() const override { return {0, 0, size.x, size.y}; }

protected:
    explicit SizedPicture(Point size) : size(size) {}

    Point size;
};

/// A rectangle filled with one colour.
class Quad : public SizedPicture {
public:
    Quad(double width, double height, Colour colour = 0, double alpha = 1);

    Colour colour() const { return colour_; }
    void setColour(Colour colour);
    void render(Painter& painter) const override;

private:
    Colour colour_;
};

/// Shows a whole texture. Setting another size stretches it.
class Image : public DisplayObject {
public:
    explicit Image(Ref<Texture> texture = nullptr);

    Texture* texture() const { return texture_.get(); }
    /// The image keeps its old size until adoptTextureSize() is called. Only an empty image takes the size of
    /// the new texture at once.
    void setTexture(Ref<Texture> texture);
    /// Takes the size of the current texture, and sets the scale to 1.
    void adoptTextureSize();
    Colour tint() const { return tint_; }
    void setTint(Colour tint);

    Rect contentBounds() const override { return {0, 0, size.x, size.y}; }
    void render(Painter& painter) const override;

protected:
    /// Shows a texture in its own size. The scale does not change.
    void setTextureAndSize(Ref<Texture> texture);

private:
    Ref<Texture> texture_;
    Point size;
    Colour tint_ = 0xFFFFFF;
};

/// A picture whose corners keep their size, while the parts between them stretch. `grid` is the middle part,
/// in pixels of the texture. If there is too little room for the corners, they shrink.
class NineSlice : public SizedPicture {
public:
    explicit NineSlice(Ref<Texture> texture = nullptr, Rect grid = {});

    void setTexture(Ref<Texture> texture, Rect grid);
    void setTint(Colour tint);
    void render(Painter& painter) const override;

private:
    Ref<Texture> texture_;
    Rect grid;
    Colour tint_ = 0xFFFFFF;
};

/// Fills its area with copies of a texture. The last copies are cut off at the edge.
class TiledImage : public SizedPicture {
public:
    TiledImage(Ref<Texture> texture, double width, double height);

    void render(Painter& painter) const override;

private:
    Ref<Texture> texture_;
};

/// An animation that shows textures one after the other. It runs while its motion is on a clock:
/// Clock::main().add(clip->motion()). It raises "complete" each time after the last texture. Without
/// textures, it raises "complete" once after each start.
class FrameClip : public Image {
public:
    explicit FrameClip(std::vector<Ref<Texture>> frames = {}, double fps = 12);

    const std::vector<Ref<Texture>>& frames() const { return frames_; }
    /// Replaces all textures, and goes back to the first. An animation that has ended or was stopped only
    /// runs again after play().
    void setFrames(std::vector<Ref<Texture>> frames);
    double fps() const { return fps_; }
    void setFps(double fps);
    void setLooping(bool looping) { this->isLooping = looping; }

    /// Continues after pause() or stop(). If the animation has ended, it begins again with the first texture.
    /// A new clip plays without this call.
    void play();
    void pause() { isPlaying_ = false; }
    /// Stops and goes back to the first frame.
    void stop();
    bool isPlaying() const { return isPlaying_; }
    int frame() const { return frame_; }
    void setFrame(int frame);

    /// Add this to a clock to run the animation.
    Animated* motion();
    void advance(double seconds);

protected:
    void onDispose() override;

private:
    void finishRun();

    std::vector<Ref<Texture>> frames_;
    double fps_;
    double secondsInFrame = 0;
    int frame_ = 0;
    bool isLooping = true;
    bool isPlaying_ = true;
    // True if the textures were replaced, or the clip was started, after the last call of advance().
    bool wasRestarted = true;
    bool hasEnded = false;
    Ref<Animated> motion_;
};

}  // namespace engine
