// Draws the display tree on the GPU, in as few batches as possible.
#pragma once

#include <deque>

#include "engine/display/Painter.h"
#include "engine/render/Thrift.h"

namespace engine {

class GlowFilter;
class Stage;
class TexturePage;

/// When the OpenGL context is lost, this painter must be replaced by a new one.
class GlPainter : public Painter {
public:
    /// If `isSlow` is true, the painter does more work itself, so that fewer pixels must be drawn.
    explicit GlPainter(bool isSlow);
    ~GlPainter() override;

    /// Draws the stage into a part of the window. `viewport` is in pixels. The rest of the window becomes
    /// black.
    void paint(const Stage& stage, const Rect& viewport, int windowWidth, int windowHeight);
    /// Returns a picture of the stage, with this width and height in pixels.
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

    /// A texture into which a part of the stage was drawn for a filter. `right` and `bottom` say how much of
    /// its width and height is used, from 0 to 1.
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
    // A texture with a single white pixel. Plain colours are drawn with it, so that they can be in the same
    // batch as pictures.
    Ref<TexturePage> white;
    double pixelsPerUnit = 1;
    Thrift thrift;

    // The recorded frame. While a filter records a pass of its own, the outer passes wait in `openPasses`.
    // When a pass is complete, it is added to `finishedPasses`.
    std::vector<Pass> open;
    std::vector<Pass> finished;
    std::vector<Vertex> vertices;
    int quads = 0;
    std::deque<ColourMatrix> matrices;
    const ColourMatrix* colours = nullptr;
};

}  // namespace engine
