// Draws the display tree on the GPU, in as few batches as possible.
#pragma once

#include <deque>

#include "engine/display/Painter.h"
#include "engine/render/FrameReducer.h"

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
    Picture pictureOf(const Stage& stage, int width, int height);

    void drawImage(const Texture& texture, const Rect& part, const Rect& target, Colour tint) override;
    void fillRect(const Rect& target, Colour colour) override;
    double resolution() const override { return pixelsPerUnit; }

protected:
    void renderFiltered(const DisplayObject& object, const Filter& filter) override;

private:
    struct TexturePart;

    void recordFrame(const DisplayObject& object, const RenderPass& pass);
    void renderColours(const DisplayObject& object, const ColourMatrix& matrix);
    void renderGlow(const DisplayObject& object, const GlowFilter& glow);

    /// A texture into which a part of the stage was drawn for a filter. `right` and `bottom` say how much of
    /// its width and height is used, from 0 to 1.
    struct FilterTexture {
        RenderTarget target;
        double right, bottom;
    };
    FilterTexture beginFilterTexture(const Rect& region, double scale);
    void endFilterTexture();
    FilterTexture drawToFilterTexture(const DisplayObject& object, const Rect& region, double scale);
    void drawFilterTexture(const Rect& region, const FilterTexture& texture, std::uint32_t tint,
                           Shader shader, double step = 0, double strength = 1);

    void addQuad(const Rect& target, const TexturePart& texturePart, std::uint32_t tint);
    void addOpaqueArea(const Rect& area, const TexturePart& texturePart);
    std::uint32_t premultiplied(Colour colour) const;
    std::uint8_t addToBatch(unsigned texture, const Rect& scissor);
    void writeVertices(Point start, Point across, Point down, const TexturePart& texturePart,
                       std::uint32_t tint, std::uint8_t textureIndex);

    const bool isSlow;
    GlDevice device;
    // A small white texture. Plain colours are drawn with it, so that they can be in the same batch as
    // pictures.
    Ref<TexturePage> whitePixels;
    double pixelsPerUnit = 1;
    FrameReducer frameReducer;

    // The recorded frame. While a filter records a pass of its own, the outer passes wait in `openPasses`.
    // When a pass is complete, it is added to `finishedPasses`.
    std::vector<RenderPass> openPasses;
    std::vector<RenderPass> finishedPasses;
    std::vector<Vertex> vertices;
    int quadCount = 0;
    /// All colour matrices that the recorded batches use.
    std::deque<ColourMatrix> colourMatrices;
    /// The matrix for the next quads, or null.
    const ColourMatrix* colourMatrix = nullptr;
};

}  // namespace engine
