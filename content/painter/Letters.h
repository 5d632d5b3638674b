// The pictured letters of the game.
#pragma once

#include "content/painter/Catalogue.h"

namespace painter {

/// All letters of one size on one picture, from which the game writes numbers and short words fast.
/// letters SIZE white|gold
void paintLetters(Canvas& canvas, const Arguments& arguments);
/// Where each letter lies on that picture, as the game reads it.
std::string describeLetters(const Picture& picture);

}  // namespace painter
