// Turns the display tree into as few batches as it can, and the GPU draws them.
#pragma once

#include <deque>

#include "engine/display/Painter.h"
#include "engine/render/Thrift.h"

namespace engine {

class GlowFilter;
class Stage;
class TexturePage;

/// Lives until the GL context is lost.
class GlPainter : public Painter {
public:
    /// For a slow GPU it does more work itself, to spare it pixels.
    explicit GlPainter(bool isSlow);
    ~GlPainter() override;

    /// Draws the stage over the viewport, which is given in pixels of the window. What lies around is black.
    void paint(const Stage& stage, const Rect& viewport, int windowWidth, int windowHeight);
    /// What the stage looks like, in so many pixels.
    Picture picture(const Stage& stage, int width, int height);

    void image(const Texture& texture, const Rect& part, const Rect& target, Colour tint) override;
    void fill(const Rect& target, Colour colour) override;
    double resolution() const override { return pixelsPerUnit; }

protected:
    void renderFiltered(const DisplayObject& object, const Filter& filter) override;

private:
    struct Source;

    void record(const DisplayObject& object, const Pass& pass);
    void renderColours(const DisplayObject& object, const ColourMatrix& matrix);
    void renderGlow(const DisplayObject& object, const GlowFilter& glow);

    /// A picture of its own that shows a part of the stage, and how much of its sides is used.
    struct Aside {
        Target target;
        double right, bottom;
    };
    Aside beginAside(const Rect& region, double scale);
    void endAside();
    Aside drawAside(const DisplayObject& object, const Rect& region, double scale);
    void cover(const Rect& region, const Aside& aside, std::uint32_t tint, Shader shader, double step = 0,
               double strength = 1);

    void quad(const Rect& target, const Source& source, std::uint32_t tint);
    void noteSolid(const Rect& place, const Source& source);
    std::uint32_t premultiplied(Colour colour) const;
    std::uint8_t join(unsigned texture, const Rect& scissor);
    void write(Point start, Point across, Point down, const Source& source, std::uint32_t tint,
               std::uint8_t unit);

    const bool isSlow;
    GlDevice device;
    // A white texel for plain colours, so that they batch with textured quads.
    Ref<TexturePage> white;
    double pixelsPerUnit = 1;
    Thrift thrift;

    // The frame as far as it is recorded. Passes that are begun wait on a stack, finished ones are drawn
    // first.
    std::vector<Pass> open;
    std::vector<Pass> finished;
    std::vector<Vertex> vertices;
    int quads = 0;
    std::deque<ColourMatrix> matrices;
    const ColourMatrix* colours = nullptr;
};

}  // namespace engine
