// Functions that centre a part horizontally and vertically, on whole pixels. They measure the part first.
// Call them again when the size of the part changes.
//
//     centreOn(add(picture("medal", "lantern")), {480, 200});
//     centreIn(count, plate->bounds());
#pragma once

#include <algorithm>
#include <cmath>
#include <string_view>

#include "engine/display/DisplayObject.h"

namespace game {

/// Centres a part on a point of its parent. The scale and the pivot of the part are taken into account.
/// Returns the part.
template <class Part>
Part centreOn(Part part, engine::Point centre) {
    part->validate();
    const engine::Rect currentBounds = part->bounds();
    part->place(std::floor(part->x() - currentBounds.x + centre.x - currentBounds.width / 2),
                std::floor(part->y() - currentBounds.y + centre.y - currentBounds.height / 2));
    return part;
}

/// Centres a part in an area of its parent, for example in the parent's contentBounds(). Returns the part.
template <class Part>
Part centreIn(Part part, const engine::Rect& area) {
    return centreOn(std::move(part), {area.x + area.width / 2, area.y + area.height / 2});
}

/// Squeezes a part that is wider than `maxWidth` to this width. Labels with a set width do this by themselves.
template <class Part>
void fitWidth(const Part& part, double maxWidth) {
    part->validate();
    part->setScaleX(std::min(1.0, maxWidth / std::max(1.0, part->contentBounds().width)));
}

/// Sets the text of a label and centres it on a point. Text that is wider than `maxWidth` is squeezed to this
/// width.
template <class Line>
void writeCentred(const Line& line, std::string_view words, double maxWidth, engine::Point centre) {
    line->setText(words);
    fitWidth(line, maxWidth);
    centreOn(line, centre);
}

}  // namespace game
