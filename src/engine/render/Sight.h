// Occlusion culling: what of a pass can be seen, so that the city behind a window costs nothing.
#pragma once

#include "engine/render/Drawing.h"

namespace engine {

class Sight {
public:
    /// Holds on to the pass.
    Sight(const Pass& pass, const std::vector<Vertex>& vertices);

    /// Where a quad lies on the stage; empty when a later one hides all of it.
    const Rect& placeOf(int quad) const { return places[std::size_t(quad)]; }
    /// Cuts these places into patches, each of which begins with the last quad that fills it. No batches yet.
    std::vector<Patch> patchesFor(const std::vector<Rect>& wanted) const;

private:
    bool isHidden(int quad, const Rect& place) const;
    void cut(const Rect& place, std::vector<Patch>& patches) const;

    const Pass& pass;
    std::vector<Rect> places;
};

}  // namespace engine
