// A frame as the GPU gets it: quads, cut into batches that need no change of state.
#pragma once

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

enum class Shader : std::uint8_t { Plain, Colours, BlurAcross, Glow };

struct Batch {
    /// More texture units would save few batches and slow the fragment shader.
    static constexpr int MOST_TEXTURES = 4;

    Shader shader = Shader::Plain;
    int firstQuad = 0;
    int quads = 0;
    int textureCount = 0;
    std::array<unsigned, MOST_TEXTURES> textures{};
    /// On the stage; empty for all.
    Rect scissor;
    /// For Shader::Colours.
    const ColourMatrix* colours = nullptr;
    /// For blurs: the way from one sample to the next on the texture, and how strong the result is.
    float step = 0;
    float strength = 1;
};

/// A render target: the screen, or a texture that later batches sample.
struct Target {
    unsigned framebuffer = 0;
    unsigned texture = 0;
    int width = 0;
    int height = 0;
};

/// A dirty rectangle, and what can be seen in it.
struct Change {
    Rect place;
    std::vector<Batch> batches;
};

struct Pass {
    Target target;
    /// What of the stage it shows, and where on the target, in pixels from the top.
    Rect region;
    Rect viewport;
    /// Cleared to black; otherwise to transparent.
    bool opaque = false;
    std::vector<Batch> batches;
    /// Only these places are drawn; what lies elsewhere is still right.
    std::optional<std::vector<Change>> changes = {};
};

}  // namespace engine
