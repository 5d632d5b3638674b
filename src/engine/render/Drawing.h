// A frame as the GPU gets it: quads, cut into batches that need no change of state.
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
    /// Place on the texture; 65535 is its far edge.
    std::uint16_t u, v;
    /// RGBA, with premultiplied alpha.
    std::uint32_t tint;
    /// Which of the batch's textures.
    std::uint32_t unit;
};

constexpr std::uint32_t UNTINTED = 0xFFFFFFFF;

/// The four vertices of a quad, to be written; the list grows if need be.
inline Vertex* cornersOf(int quad, std::vector<Vertex>& vertices) {
    const std::size_t first = static_cast<std::size_t>(quad) * 4;
    if (first + 4 > vertices.size())
        vertices.resize(std::max<std::size_t>(4096, 2 * vertices.size()));
    return &vertices[first];
}

/// Bare and Tinted are for software renderers, which have a fast path for one texture with one tint.
enum class Shader : std::uint8_t { Plain, Bare, Tinted, Colours, BlurAcross, Glow };

struct Batch {
    /// More texture units would save few batches and slow the fragment shader.
    static constexpr int MOST_TEXTURES = 4;

    Shader shader = Shader::Plain;
    int firstQuad = 0;
    int quads = 0;
    int textureCount = 0;
    std::array<unsigned, MOST_TEXTURES> textures{};
    /// On the stage; empty for all.
    Rect scissor = {};
    /// For Shader::Tinted: that of all its vertices.
    std::uint32_t tint = 0;
    /// For Shader::Colours.
    const ColourMatrix* colours = nullptr;
    /// For blurs: the way from one sample to the next on the texture, and how strong the result is.
    float step = 0;
    float strength = 1;

    /// The texture's number in the batch; the next free one for a stranger.
    int unitOf(unsigned texture) const {
        return int(std::find(textures.begin(), textures.begin() + textureCount, texture) - textures.begin());
    }
    bool hasRoomFor(unsigned texture) const { return unitOf(texture) < MOST_TEXTURES; }
    /// Counts one more quad, for whose texture there is room, and gives that texture's number.
    std::uint8_t take(unsigned texture) {
        const int unit = unitOf(texture);
        textures[std::size_t(unit)] = texture;
        textureCount = std::max(textureCount, unit + 1);
        ++quads;
        return std::uint8_t(unit);
    }
};

/// A render target: the screen, or a texture that later batches sample.
struct Target {
    unsigned framebuffer = 0;
    unsigned texture = 0;
    int width = 0;
    int height = 0;
};

/// A part of the stage that is drawn by itself, and what can be seen in it.
struct Patch {
    Rect place;
    /// Nothing before this quad can be seen there.
    int firstQuad = 0;
    /// That quad hides whatever was there.
    bool isFilled = false;
    std::vector<Batch> batches = {};
};

/// Where on the stage a quad lets nothing through.
struct Solid {
    int quad = 0;
    Rect place;
};

struct Pass {
    Target target;
    /// What of the stage it shows, and where on the target, in pixels from the top.
    Rect region;
    Rect viewport;
    /// Cleared to black; otherwise to transparent.
    bool opaque = false;
    std::vector<Batch> batches;
    /// In the order of their quads.
    std::vector<Solid> solids = {};
    /// Drawn in place of the batches.
    std::optional<std::vector<Patch>> patches = {};
    /// The target is not cleared: what lies outside the patches is still right.
    bool isKept = false;
    /// What is drawn takes the place of what was there, and is not blended with it.
    bool replaces = false;
};

}  // namespace engine
