// Draws the heads of characters. Most of them are animals.
#pragma once

#include <string>

#include "content/painter/Canvas.h"

namespace painter {

/// Returns the colour of a character's fur, feathers or skin.
Colour furOf(const std::string& name);
/// Returns how much lower than usual a hat sits on a character's head.
double hatOffsetOf(const std::string& name);
/// Draws a head that looks a little to the right. Its middle is (0, 0), it is about 210 wide, and its chin is
/// at y = 86. `mood` is one of brave, bold, happy, calm, proud, fierce, roaring, sad, old and sweet.
void drawHead(Canvas& c, const std::string& name, const std::string& mood);

}  // namespace painter
