// What a general wears: one shape for each place of the body, in the metal of its quality.
#pragma once

#include <string>

#include "content/painter/Canvas.h"

namespace painter {

/// helmet, armour, cape, mace, legs, gauntlet, boot, ring, necklace, or "shard" with the emoji of a card.
bool isGear(const std::string& piece);
void drawGear(Canvas& canvas, const Box& place, const std::string& piece, double quality);

}  // namespace painter
