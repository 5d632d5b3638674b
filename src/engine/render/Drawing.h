// A recorded frame, ready for the GPU. It consists of quads, which are textured shapes with four corners.
// Quads that need the same settings of the GPU form a batch.
#pragma once

#include <algorithm>
#include <array>
#include <cstdint>
#include <optional>
#include <vector>

#include "engine/display/Filter.h"

namespace engine {

struct Vertex {
    float x, y;
    /// The position on the texture, from 0 to 65535 for its whole width or height.
    std::uint16_t u, v;
    /// The colour as RGBA with premultiplied alpha. It is multiplied with the texture.
    std::uint32_t tint;
    /// The index of the texture in the batch.
    std::uint32_t textureIndex;
};

constexpr std::uint32_t UNTINTED = 0xFFFFFFFF;

/// Returns the four vertices of a quad, which the caller must write. The list grows if necessary.
inline Vertex* reserveCorners(int quad, std::vector<Vertex>& vertices) {
    const std::size_t first = static_cast<std::size_t>(quad) * 4;
    if (first + 4 > vertices.size())
        vertices.resize(std::max<std::size_t>(4096, 2 * vertices.size()));
    return &vertices[first];
}

enum class Shader : std::uint8_t {
    /// Draws textures with a tint for each quad.
    Plain,
    /// Draws one texture without a tint. Software renderers draw this much faster than `Plain`.
    Bare,
    /// Draws one texture with the same tint for all quads. This is as fast as `Bare`.
    Tinted,
    /// Applies a ColourMatrix.
    Colours,
    /// The first step of a glow: blurs a texture horizontally.
    BlurAcross,
    /// The second step of a glow: blurs vertically, and adds the colour.
    Glow
};

struct Batch {
    /// How many textures one batch can use. A higher number would slow down the shader.
    static constexpr int MAX_TEXTURES = 4;

    Shader shader = Shader::Plain;
    int firstQuad = 0;
    int quadCount = 0;
    int textureCount = 0;
    std::array<unsigned, MAX_TEXTURES> textures{};
    /// Only this part of the stage is drawn. If empty, everything is drawn.
    Rect scissor = {};
    /// Only for Shader::Tinted: the tint of all quads.
    std::uint32_t tint = 0;
    /// Only for Shader::Colours, otherwise null.
    const ColourMatrix* colourMatrix = nullptr;
    /// Only for BlurAcross and Glow: the distance between two samples, as a fraction of the texture's width
    /// or height.
    float sampleStep = 0;
    /// Only for Glow: see GlowFilter::strength().
    float lightStrength = 1;

    /// Returns the index of this texture in the batch. For a new texture, returns the next free index.
    int textureIndex(unsigned texture) const {
        return int(std::find(textures.begin(), textures.begin() + textureCount, texture) - textures.begin());
    }
    /// Adds one quad to the batch, and returns the index of its texture, which must be below MAX_TEXTURES.
    std::uint8_t addQuad(unsigned texture) {
        const int index = textureIndex(texture);
        textures[std::size_t(index)] = texture;
        textureCount = std::max(textureCount, index + 1);
        ++quadCount;
        return std::uint8_t(index);
    }
};

/// A render target: the screen, or a texture that later batches can show.
struct RenderTarget {
    unsigned framebuffer = 0;
    unsigned texture = 0;
    int width = 0;
    int height = 0;
};

/// A part of the stage that is drawn separately, and the batches that are visible in it.
struct Patch {
    Rect area;
    /// The first quad that is visible in this area. All earlier quads are hidden there.
    int firstQuad = 0;
    /// True if the first quad covers the whole area, so that the area need not be cleared.
    bool isCovered = false;
    std::vector<Batch> batches = {};
};

/// An area of the stage where a quad is opaque: it hides all earlier quads there.
struct OpaqueArea {
    int quad = 0;
    Rect area;
};

/// One step of drawing a frame: everything that is drawn into the same render target.
struct RenderPass {
    RenderTarget target;
    /// The part of the stage that is drawn.
    Rect region;
    /// The part of the target that shows `region`, in pixels from the top left corner.
    Rect viewport;
    /// True if the target is cleared to black, false if it is cleared to transparent.
    bool clearsToBlack = false;
    std::vector<Batch> batches;
    /// Sorted by the numbers of their quads.
    std::vector<OpaqueArea> opaqueAreas = {};
    /// If set, the patches are drawn instead of `batches`.
    std::optional<std::vector<Patch>> patches = {};
    /// True if the target is not cleared: its old picture stays wherever nothing new is drawn.
    bool keepsTarget = false;
    /// True if the new pixels replace the old pixels, instead of being blended with them.
    bool replacesPixels = false;
};

}  // namespace engine
