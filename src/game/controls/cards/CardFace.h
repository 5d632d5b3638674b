// Functions for the small and the large picture of a card.
#pragma once

#include <array>

#include "engine/display/Image.h"
#include "engine/text/Text.h"
#include "game/records/common/CardData.h"
#include "game/utils/Basics.h"

namespace game {

/// Returns whether the card is the awakened form of a hero or elite.
bool isAwakened(const CardData& card);
/// Returns whether the card is the demon of a hero.
bool isDemonized(const CardData& card);
/// Returns the texture of the flames on an awakened or demonized card, or "" for all other cards. Its name is the
/// same in the atlas "cardSmall", for small pictures, and in "cardParts", for large ones.
std::string flamesOf(const CardData& card);

/// Returns the files of a large picture: the background and the figure.
std::array<std::string, 2> largePictureFiles(const CardData& card);

/// Creates a text for a number, in the font of the cards.
Ref<Text> numberText(int size);
/// Writes a number to the right of its icon. If the number would go beyond `right`, it becomes smaller.
void writeNumberBeside(Text& text, int number, const Image& icon, double gap, double right);

/// Sets another texture, and gives the image the size of this texture. An empty name removes the texture.
void setPicture(Image& image, std::string_view name, std::string_view atlas = "cardParts");

}  // namespace game
