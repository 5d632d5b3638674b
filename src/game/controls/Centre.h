// Centring in both directions, on whole pixels. Controls are measured first; call again when a size changes.
//
//     centreOn(add(picture("medal", "lantern")), {480, 200});
//     centreIn(count, plate->bounds());
#pragma once

#include <algorithm>
#include <cmath>
#include <string_view>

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

/// Words on a point. Long ones grow narrower rather than run into their neighbours.
template <class Line>
void writeCentred(const Line& line, std::string_view words, double widest, engine::Point centre) {
    line->setText(words);
    line->validate();
    line->setScaleX(std::min(1.0, widest / std::max(1.0, line->width())));
    centreOn(line, centre);
}

}  // namespace game
