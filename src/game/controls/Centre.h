// Centring in both directions, on whole pixels. Controls are measured first; call again when a size changes.
//
//     centreOn(add(picture("medal", "lantern")), {480, 200});
//     centreIn(count, plate->bounds());
#pragma once

#include <cmath>

#include "engine/display/DisplayObject.h"

namespace game {

/// On a point of its parent, whatever its scale and pivot. Gives the part back.
template <class Part>
Part centreOn(Part part, engine::Point centre) {
    part->validate();
    const engine::Rect now = part->bounds();
    part->place(std::floor(part->x() - now.x + centre.x - now.width / 2),
                std::floor(part->y() - now.y + centre.y - now.height / 2));
    return part;
}

/// In an area of its parent; contentBounds() is all of a control.
template <class Part>
Part centreIn(Part part, const engine::Rect& area) {
    return centreOn(std::move(part), {area.x + area.width / 2, area.y + area.height / 2});
}

}  // namespace game
