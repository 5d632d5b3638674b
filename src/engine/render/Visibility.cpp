/*
 * Works out what can be seen of a recorded pass by comparing its quads with its opaque areas. The
 * constructor stores the bounding box of each quad that no later opaque area hides. patchesFor()
 * cuts areas along large opaque areas, so that a patch can start at the quad that covers it. Both
 * walk the opaque areas from last to first and rely on their ascending order by quad.
 */
#include "engine/render/Visibility.h"

#include <algorithm>

namespace engine {

namespace {

// The smallest opaque area that gets a patch of its own, in square units of the stage. Smaller patches would
// cost more time than they save.
constexpr double MIN_CUT_AREA = 200 * 200;

Rect boundsOf(const Vertex* corners) {
    const auto [left, right] = std::minmax({corners[0].x, corners[1].x, corners[2].x, corners[3].x});
    const auto [top, bottom] = std::minmax({corners[0].y, corners[1].y, corners[2].y, corners[3].y});
    return {left, top, right - left, bottom - top};
}

bool encloses(const Rect& outer, const Rect& inner) {
    return outer.x <= inner.x && outer.y <= inner.y && outer.right() >= inner.right() &&
           outer.bottom() >= inner.bottom();
}

// `hole` must lie inside `whole`. The upper and lower rects take the full width, the side ones
// only the height of the hole, so none overlap: the hole {100, 100, 300, 200} in {0, 0, 800, 600}
// leaves 800x100, 800x300, 100x200 and 400x200.
std::array<Rect, 4> rectsAround(const Rect& hole, const Rect& whole) {
    return {{{whole.x, whole.y, whole.width, hole.y - whole.y},
             {whole.x, hole.bottom(), whole.width, whole.bottom() - hole.bottom()},
             {whole.x, hole.y, hole.x - whole.x, hole.height},
             {hole.right(), hole.y, whole.right() - hole.right(), hole.height}}};
}

}  // namespace

Visibility::Visibility(const RenderPass& newPass, const std::vector<Vertex>& vertices) : pass(newPass) {
    // The last batch must hold the highest quads, because its end sets the size.
    if (!pass.batches.empty())
        quadAreas.resize(std::size_t(pass.batches.back().firstQuad + pass.batches.back().quadCount));
    for (const Batch& batch : pass.batches)
        for (int quad = batch.firstQuad; quad < batch.firstQuad + batch.quadCount; ++quad)
            if (const Rect area = boundsOf(&vertices[std::size_t(quad) * 4]); !isHidden(quad, area))
                quadAreas[std::size_t(quad)] = area;
}

bool Visibility::isHidden(int quad, const Rect& area) const {
    // Stops at the quad's own area, since a quad must not hide itself. Two areas that cover it
    // only together are not noticed.
    for (auto opaqueArea = pass.opaqueAreas.rbegin();
         opaqueArea != pass.opaqueAreas.rend() && opaqueArea->quad > quad; ++opaqueArea)
        if (encloses(opaqueArea->area, area))
            return true;
    return false;
}

std::vector<Patch> Visibility::patchesFor(const std::vector<Rect>& areas) const {
    std::vector<Patch> patches;
    for (const Rect& area : areas)
        addPatches(area, patches);
    return patches;
}

void Visibility::addPatches(const Rect& area, std::vector<Patch>& patches) const {
    if (area.isEmpty())
        return;
    for (auto opaqueArea = pass.opaqueAreas.rbegin(); opaqueArea != pass.opaqueAreas.rend(); ++opaqueArea) {
        if (encloses(opaqueArea->area, area))
            return patches.push_back({area, opaqueArea->quad, true});
        // Nothing lies behind the first quad, so cutting there saves nothing.
        const Rect coveredArea = opaqueArea->area.intersected(area);
        if (opaqueArea->quad > 0 && coveredArea.width * coveredArea.height >= MIN_CUT_AREA) {
            // The rects around the cut start again with the topmost opaque area. This ends,
            // because each cut takes away at least MIN_CUT_AREA.
            patches.push_back({coveredArea, opaqueArea->quad, true});
            for (const Rect& rest : rectsAround(coveredArea, area))
                addPatches(rest, patches);
            return;
        }
    }
    patches.push_back({area});
}

}  // namespace engine
