// Finds out which quads of a frame are visible, so that hidden quads are not drawn. For example, a window
// often hides most of the city.
#pragma once

#include "engine/render/Drawing.h"

namespace engine {

class Visibility {
public:
    /// `pass` must exist as long as this object.
    Visibility(const RenderPass& pass, const std::vector<Vertex>& vertices);

    /// Returns the area of the stage that a quad covers. The area is empty if a later quad hides all of it.
    const Rect& areaOf(int quad) const { return quadAreas[std::size_t(quad)]; }
    /// Divides these areas into patches, so that quads that are hidden in a patch need not be drawn there.
    /// The patches don't contain batches yet.
    std::vector<Patch> patchesFor(const std::vector<Rect>& areas) const;

private:
    bool isHidden(int quad, const Rect& area) const;
    void addPatches(const Rect& area, std::vector<Patch>& patches) const;

    const RenderPass& pass;
    std::vector<Rect> quadAreas;
};

}  // namespace engine
