// Draws pieces of equipment. Each kind has one shape; the material shows the quality.
#pragma once

#include <string>

#include "content/painter/Canvas.h"

namespace painter {

/// Returns whether drawGear() can draw this piece: helmet, armour, cape, mace, legs, gauntlet, boot, ring,
/// necklace, "shard" followed by the emoji of a card, or "hat-" followed by the name of a hero's hat.
bool isGear(const std::string& piece);
/// `quality` is between 1 and 6.
void drawGear(Canvas& canvas, const Box& target, const std::string& piece, double quality);

}  // namespace painter
