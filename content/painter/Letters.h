// Paints the game's bitmap font: a picture of all letters, and the description that says where each letter
// lies.
#pragma once

#include "content/painter/Catalogue.h"

namespace painter {

/// Paints all letters of one size. The game copies them from this picture to write numbers and short words
/// quickly.
///
///     letters SIZE white|gold
void paintLetters(Canvas& canvas, const Arguments& arguments);
/// Returns an XML text with the position of each letter on that picture.
std::string describeLetters(const Picture& picture);

}  // namespace painter
