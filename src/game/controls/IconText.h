// Functions for texts that contain small pictures, such as the picture of a currency after a price.
//
//     cost = add(iconText({.size = 22}, text("lantern_cost") + priceText(50, "G")), 60, 300);
//     add(iconText({.align = Align::Centre}, "每次 20#!g#"), 40, 340, 400);       // wraps and centres in 400
#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/Create.h"

namespace game {

/// Creates a text with markup, in which "#!key#" stands for a picture. In each line, words and pictures are
/// centred vertically.
Ref<AddImageLabel> iconText(const FontOptions& options, std::string_view text = {});

/// Returns an amount for use in an iconText(), with the small picture of its currency if there is one:
/// "50#!g#".
std::string priceText(int amount, std::string_view currency);
/// Returns the small picture of a currency. If there is only a large picture, it is scaled down. If there is
/// no such currency, the image is empty.
Ref<Image> currencyIcon(std::string_view currency);

}  // namespace game
