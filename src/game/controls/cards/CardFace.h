// What the small and the large face of a card have in common.
#pragma once

#include <array>

#include "engine/display/Image.h"
#include "engine/text/Text.h"
#include "game/base/Basics.h"
#include "game/records/common/CardData.h"

namespace game {

/// Awakened cards look like cards that are three qualities higher.
bool isAwakened(const CardData& card);

/// The files of a large face: what stands behind the figure, and the figure.
std::array<std::string, 2> largePictures(const CardData& card);

/// A number in the letters of the cards.
Ref<Text> cardNumber(int size);
/// Writes a number beside its icon, and smaller where it would not end before `right`.
void writeBeside(Text& text, int number, const Image& icon, double gap, double right);

/// Another picture, in its own size.
void showPicture(Image& image, std::string_view name, std::string_view atlas = "cardParts");

}  // namespace game
