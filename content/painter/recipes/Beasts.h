// Draws animals that walk on four legs: the horses of riders, and the animals that pull carts.
#pragma once

#include <string>

#include "content/painter/recipes/Style.h"

namespace painter {

/// Draws an animal that stands on (0, 0) and looks to the right. Its head is from the list of characters. A
/// blanket in these colours lies on its back, with the middle at (-28, -96). When it gallops, `stride` moves
/// its front legs forwards and its back legs backwards.
void drawBeast(Canvas& c, const std::string& animal, const Shades& blanket, double stride = 0,
               double headSize = 0.47);

}  // namespace painter
