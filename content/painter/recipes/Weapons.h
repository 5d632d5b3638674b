// Draws weapons and other things that characters hold.
#pragma once

#include <string>

#include "content/painter/Canvas.h"

namespace painter {

/// Draws a thing that points up. The hand holds it at (0, 0). `thing` is a name from the list in Weapons.cpp,
/// or an emoji.
void drawHeldThing(Canvas& c, const std::string& thing);

/// The right half of a tall shield with two shoulders and a flat foot. It is 84 wide and 134 high.
inline const char* const TALL_SHIELD =
    "M 0 -68 C 6 -60 14 -57 25 -56 C 25 -46 32 -40 42 -40 C 38 -8 36 20 38 66 L 0 66";

}  // namespace painter
