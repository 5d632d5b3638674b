#include "engine/render/Regrouper.h"

#include <algorithm>

namespace engine {

namespace {

// A picture gets a batch of its own if its visible area is at least this large, in square units of the stage.
// Frames that are drawn completely have a higher limit, because otherwise they would need too many batches.
constexpr double MIN_LARGE_AREA = 20 * 20, MIN_LARGE_AREA_IN_WHOLE_FRAME = 64 * 64;

bool canTakeQuad(const Batch& batch, const Batch& originalBatch, std::uint32_t tint, bool isLarge) {
    if (batch.textures != originalBatch.textures || batch.scissor != originalBatch.scissor ||
        batch.colourMatrix != originalBatch.colourMatrix)
        return false;
    if (batch.shader == Shader::Bare || batch.shader == Shader::Tinted)
        return originalBatch.shader == Shader::Plain && batch.tint == tint;
    return batch.shader == originalBatch.shader && !(isLarge && batch.shader == Shader::Plain);
}

}  // namespace

Regrouper::Regrouper(const RenderPass& pass, const Visibility& visibility, std::vector<Vertex>& vertices,
                     int quadCount)
    : pass(pass), visibility(visibility), vertices(vertices), quadCount_(quadCount) {
}

std::vector<Batch> Regrouper::makeBatches(const Patch& patch) {
    // A pixel whose centre lies exactly on the edge may belong to this patch. So the area is slightly
    // enlarged.
    const Rect area = patch.area.grownBy(0.01);
    const double minLargeArea = pass.keepsTarget ? MIN_LARGE_AREA : MIN_LARGE_AREA_IN_WHOLE_FRAME;
    std::vector<Batch> batches;
    for (const Batch& originalBatch : pass.batches)
        for (int quad = std::max(patch.firstQuad, originalBatch.firstQuad);
             quad < originalBatch.firstQuad + originalBatch.quadCount; ++quad)
            if (const Rect visibleArea = visibility.areaOf(quad).intersected(area); !visibleArea.isEmpty())
                copyQuad(quad, originalBatch, visibleArea.width * visibleArea.height >= minLargeArea,
                         batches);
    return batches;
}

void Regrouper::copyQuad(int quad, const Batch& originalBatch, bool isLarge, std::vector<Batch>& batches) {
    const std::uint32_t tint = vertices[std::size_t(quad) * 4].tint;
    if (batches.empty() || !canTakeQuad(batches.back(), originalBatch, tint, isLarge)) {
        Batch& batch = batches.emplace_back(originalBatch);
        if (isLarge && originalBatch.shader == Shader::Plain)
            batch.shader = tint == UNTINTED ? Shader::Bare : Shader::Tinted;
        batch.tint = tint;
        batch.firstQuad = quadCount_;
        batch.quadCount = 0;
    }
    ++batches.back().quadCount;
    Vertex* corners = reserveCorners(quadCount_++, vertices);
    std::copy_n(vertices.begin() + 4 * quad, 4, corners);
}

}  // namespace engine
