#include "engine/render/Regrouper.h"

#include <algorithm>

namespace engine {

namespace {

// A picture gets a batch of its own if its visible area is at least this large, in square units of the stage.
// The second limit is for frames that are drawn completely: with the first one they would need too many
// batches.
constexpr double LARGE = 20 * 20, LARGE_IN_A_WHOLE = 64 * 64;

bool admits(const Batch& batch, const Batch& from, unsigned texture, std::uint32_t tint, bool isLarge) {
    if (batch.colours != from.colours || batch.scissor != from.scissor)
        return false;
    if (batch.shader == Shader::Bare || batch.shader == Shader::Tinted)
        return from.shader == Shader::Plain && batch.textures[0] == texture && batch.tint == tint;
    if (batch.shader != from.shader)
        return false;
    return from.shader == Shader::Plain ? !isLarge && batch.hasRoomFor(texture)
                                        : batch.textures[0] == texture;
}

}  // namespace

Regrouper::Regrouper(const Pass& pass, const Sight& sight, std::vector<Vertex>& vertices, int quads)
    : pass(pass), sight(sight), vertices(vertices), used(quads) {
}

std::vector<Batch> Regrouper::batchesFor(const Patch& patch) {
    // A pixel whose centre lies exactly on the edge may belong to this patch. So the area is slightly
    // enlarged.
    const Rect near = patch.place.grownBy(0.01);
    const double large = pass.isKept ? LARGE : LARGE_IN_A_WHOLE;
    std::vector<Batch> batches;
    for (const Batch& from : pass.batches)
        for (int quad = std::max(patch.firstQuad, from.firstQuad); quad < from.firstQuad + from.quads; ++quad)
            if (const Rect seen = sight.placeOf(quad).intersected(near); !seen.isEmpty())
                copy(quad, from, seen.width * seen.height >= large, batches);
    return batches;
}

void Regrouper::copy(int quad, const Batch& from, bool isLarge, std::vector<Batch>& batches) {
    const Vertex first = vertices[std::size_t(quad) * 4];
    const unsigned texture = from.textures[first.unit];
    if (batches.empty() || !admits(batches.back(), from, texture, first.tint, isLarge)) {
        Batch& batch = batches.emplace_back(from);
        if (isLarge && from.shader == Shader::Plain)
            batch.shader = first.tint == UNTINTED ? Shader::Bare : Shader::Tinted;
        batch.tint = first.tint;
        batch.firstQuad = used;
        batch.quads = batch.textureCount = 0;
    }
    const std::uint8_t unit = batches.back().take(texture);
    Vertex* corners = cornersOf(used++, vertices);
    std::copy_n(vertices.begin() + 4 * quad, 4, corners);
    std::for_each_n(corners, 4, [unit](Vertex& corner) { corner.unit = unit; });
}

}  // namespace engine
