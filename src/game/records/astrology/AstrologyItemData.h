// The stars and chips that a divination brings, and the articles that the player buys with the chips.
#pragma once

#include <array>

#include "game/records/generated/CardsAndItems.h"
#include "game/records/shop/ActCardItemData.h"

namespace game {

/// One of the stars that a divination can show.
struct StarLevel {
    /// The colour in the name of the star's pictures.
    const char* colour;
    /// The silver that a divination with this star brings, if it brings silver.
    int silver;
};
inline constexpr std::array<StarLevel, 5> STAR_LEVELS{
    {{"white", 300}, {"green", 900}, {"blue", 2200}, {"purple", 4500}, {"yellow", 8000}}};

/// One of the three kinds of chips.
struct ChipKind {
    /// The server's name for this kind.
    std::string_view type;
    /// The id of the item in the bag.
    int itemId;
    /// The picture in the atlas "divination". The numbers of the first two pictures are exchanged: "piece1"
    /// has the picture "piece2".
    const char* picture;
};
inline constexpr std::array<ChipKind, 3> CHIP_KINDS{{{"piece1", Item::GREEN_CHIPS, "divination/piece2"},
                                                     {"piece2", Item::BLUE_CHIPS, "divination/piece1"},
                                                     {"piece3", Item::PURPLE_CHIPS, "divination/piece3"}}};
/// The number of chips of each kind, in the order of CHIP_KINDS.
using ChipCounts = std::array<int, CHIP_KINDS.size()>;

/// One article of the chip shop.
struct AstrologyItemData : ActCardItemData {
    /// The value of `shop_type` for an item.
    static constexpr int ITEM = 2;

    /// The kind of chip that pays for the article, as in ChipKind::type.
    std::string type;
    RECORD(AstrologyItemData, (ActCardItemData), (type))
};

}  // namespace game
