/*
 * Finds out what later opaque places hide in a pass, and divides areas of the stage so that less
 * must be drawn behind them. The constructor stores the bounds of each quad that no single later
 * solid covers. patchesFor then cuts each wanted place into patches that name the last solid
 * filling them, if there is one. Both walk through pass.solids backwards and rely on ascending
 * quad numbers there.
 */
#include "engine/render/Sight.h"

#include <algorithm>

namespace engine {

namespace {

// In square units of the stage. A smaller opaque area would save less time than the additional patches around
// it cost.
constexpr double WORTH_CUTTING = 200 * 200;

// Takes the smallest and largest coordinates, so the order of the corners doesn't matter and a
// mirrored quad gets no negative size.
Rect boundsOf(const Vertex* corners) {
    const auto [left, right] = std::minmax({corners[0].x, corners[1].x, corners[2].x, corners[3].x});
    const auto [top, bottom] = std::minmax({corners[0].y, corners[1].y, corners[2].y, corners[3].y});
    return {left, top, right - left, bottom - top};
}

bool encloses(const Rect& outer, const Rect& inner) {
    return outer.x <= inner.x && outer.y <= inner.y && outer.right() >= inner.right() &&
           outer.bottom() >= inner.bottom();
}

// The strips above and below have the full width, and those at the sides only the height of the
// hole, so nothing is covered twice. A hole {100, 100, 300, 200} in a whole of 800 x 600 leaves
// 800 x 100, 800 x 300, 100 x 200 and 400 x 200. Strips may be empty; cut drops them.
std::array<Rect, 4> around(const Rect& hole, const Rect& whole) {
    return {{{whole.x, whole.y, whole.width, hole.y - whole.y},
             {whole.x, hole.bottom(), whole.width, whole.bottom() - hole.bottom()},
             {whole.x, hole.y, hole.x - whole.x, hole.height},
             {hole.right(), hole.y, whole.right() - hole.right(), hole.height}}};
}

}  // namespace

Sight::Sight(const Pass& seen, const std::vector<Vertex>& vertices) : pass(seen) {
    // The last batch must contain the highest quad numbers. Hidden quads keep the default
    // rectangle from this resize.
    if (!pass.batches.empty())
        places.resize(std::size_t(pass.batches.back().firstQuad + pass.batches.back().quads));
    for (const Batch& batch : pass.batches)
        for (int quad = batch.firstQuad; quad < batch.firstQuad + batch.quads; ++quad)
            if (const Rect place = boundsOf(&vertices[std::size_t(quad) * 4]); !isHidden(quad, place))
                places[std::size_t(quad)] = place;
}

bool Sight::isHidden(int quad, const Rect& place) const {
    for (auto solid = pass.solids.rbegin(); solid != pass.solids.rend() && solid->quad > quad; ++solid)
        if (encloses(solid->place, place))
            return true;
    return false;
}

std::vector<Patch> Sight::patchesFor(const std::vector<Rect>& wanted) const {
    std::vector<Patch> patches;
    for (const Rect& place : wanted)
        cut(place, patches);
    return patches;
}

void Sight::cut(const Rect& place, std::vector<Patch>& patches) const {
    if (place.isEmpty())
        return;
    for (auto solid = pass.solids.rbegin(); solid != pass.solids.rend(); ++solid) {
        if (encloses(solid->place, place))
            return patches.push_back({place, solid->quad, true});
        // Nothing lies behind the first quad, so cutting there saves nothing.
        const Rect filled = solid->place.intersected(place);
        if (solid->quad > 0 && filled.width * filled.height >= WORTH_CUTTING) {
            patches.push_back({filled, solid->quad, true});
            // Each strip is compared with all solids again. This ends, because every cut removes
            // at least WORTH_CUTTING from the remaining area.
            for (const Rect& rest : around(filled, place))
                cut(rest, patches);
            return;
        }
    }
    patches.push_back({place});
}

}  // namespace engine
