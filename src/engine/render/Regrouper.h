// Puts the quads of a frame into new batches that suit a software renderer. Such a renderer is fast if a
// batch has only one tint. So each large picture gets a batch of its own, and only small pictures share
// batches.
#pragma once

#include "engine/render/Visibility.h"

namespace engine {

class Regrouper {
public:
    /// The first three arguments must exist as long as this object. `quadCount` is the number of quads in
    /// `vertices`.
    Regrouper(const RenderPass& pass, const Visibility& visibility, std::vector<Vertex>& vertices,
              int quadCount);

    /// Returns batches with copies of all quads that are visible in this patch. The copies are added to the
    /// vertices.
    std::vector<Batch> makeBatches(const Patch& patch);
    /// The number of quads in the vertices, together with the copies.
    int quadCount() const { return quadCount_; }

private:
    void copyQuad(int quad, const Batch& originalBatch, bool isLarge, std::vector<Batch>& batches);

    const RenderPass& pass;
    const Visibility& visibility;
    std::vector<Vertex>& vertices;
    int quadCount_;
};

}  // namespace engine
