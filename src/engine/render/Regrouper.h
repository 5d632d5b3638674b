// A software renderer samples every texture of a batch for each pixel, but has a fast path for one texture with
// one tint. So each large picture gets a batch of that kind, and only the small ones share theirs.
#pragma once

#include "engine/render/Sight.h"

namespace engine {

class Regrouper {
public:
    /// Holds on to all three. The first `quads` of the vertices are in use.
    Regrouper(const Pass& pass, const Sight& sight, std::vector<Vertex>& vertices, int quads);

    /// Batches for what can be seen in the patch, made of copies of its quads.
    std::vector<Batch> batchesFor(const Patch& patch);
    /// How many are in use now, the copies included.
    int quads() const { return used; }

private:
    void copy(int quad, const Batch& from, bool isLarge, std::vector<Batch>& batches);

    const Pass& pass;
    const Sight& sight;
    std::vector<Vertex>& vertices;
    int used;
};

}  // namespace engine
