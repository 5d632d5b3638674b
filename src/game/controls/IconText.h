// Texts with small pictures among their words, in one line each.
//
//     cost = add(iconText({.size = 22}, text("lantern_cost") + priceText(50, "G")), 60, 300);
//     add(iconText({.align = Align::Centre}, "每次 20#!g#"), 40, 340, 400);       // wraps and centres in 400
#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/Create.h"

namespace game {

/// Markup, and "#!key#" for a picture. Words and pictures of a row are centred on one another.
Ref<AddImageLabel> iconText(const FontLook& look, std::string_view text = {});

/// An amount and the picture of its currency, for such a text: "50#!g#".
std::string priceText(int amount, std::string_view currency);
/// The picture by itself, as large as among words. Empty for what is no currency.
Ref<Image> currencyIcon(std::string_view currency);

}  // namespace game
