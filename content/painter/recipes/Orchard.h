// The money tree, as it is drawn on small pictures.
#pragma once

#include "content/painter/Canvas.h"

namespace painter {

/// Draws the money tree with a few large coins on a canvas of 400 by 400 pixels.
void drawSmallMoneyTree(Canvas& c);

}  // namespace painter
