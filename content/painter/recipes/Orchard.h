// The money tree, as it is drawn on small pictures.
#pragma once

#include "content/painter/Canvas.h"

namespace painter {

/// Draws the money tree with a few large coins around (0, 0), like the things in things/.
void drawSmallMoneyTree(Canvas& c);

}  // namespace painter
