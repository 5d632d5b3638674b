// Draws weapons and other things that characters hold.
#pragma once

#include <string>

#include "content/painter/Canvas.h"

namespace painter {

/// Draws a thing that points up. The hand holds it at (0, 0). `thing` is a name from the list in Weapons.cpp,
/// or an emoji.
void drawHeldThing(Canvas& c, const std::string& thing);

}  // namespace painter
