// Own drawings for some emoji, whose pictures in the font do not fit ancient China.
#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "content/painter/Canvas.h"

namespace painter {

/// Draws an emoji on a canvas of 400 by 400 pixels.
using EmojiDrawing = void (*)(Canvas&);
using EmojiDrawings = std::vector<std::pair<std::string_view, EmojiDrawing>>;
/// The things on the buttons of the city, its menus and the activities, and some that stand in landscapes.
const EmojiDrawings& cityDrawings();
/// The things in the player's bag, in shops, among rewards and on spell cards. Those for which there is no
/// fitting emoji have a name.
const EmojiDrawings& itemDrawings();

/// Returns null for an emoji that the font shows well enough.
EmojiDrawing findEmojiDrawing(std::string_view emoji);

/// Adds a natural skin colour to emoji that show people. Without it, the font paints them yellow.
std::string withNaturalSkin(std::string_view emoji);

}  // namespace painter
