// Puts the quads of a frame into new batches that suit a software renderer. Such a renderer is fast if a
// batch has only one texture and one tint, and otherwise reads every texture of the batch for each pixel. So
// each large picture gets a batch of its own, and only small pictures share batches.
#pragma once

#include "engine/render/Sight.h"

namespace engine {

class Regrouper {
public:
    /// The first three objects must exist as long as this one. `quadCount` is the number of quads in
    /// `vertices`.
    Regrouper(const Pass& pass, const Sight& sight, std::vector<Vertex>& vertices, int quads);

    /// Returns batches with copies of all quads that are visible in this patch. The copies are added to the
    /// vertices.
    std::vector<Batch> batchesFor(const Patch& patch);
    /// The number of quads in the vertices, together with the copies.
    int quads() const { return used; }

private:
    void copy(int quad, const Batch& from, bool isLarge, std::vector<Batch>& batches);

    const Pass& pass;
    const Sight& sight;
    std::vector<Vertex>& vertices;
    int used;
};

}  // namespace engine
