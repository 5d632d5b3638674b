// The stars and chips of the divination, and what its shop sells.
#pragma once

#include <array>

#include "game/records/shop/ActCardItemData.h"

namespace game {

struct StarLevel {
    /// Names its pictures.
    const char* colour;
    /// A drawn sum of this size is shown with this star.
    int silver;
};
inline constexpr std::array<StarLevel, 5> STAR_LEVELS{
    {{"white", 300}, {"green", 900}, {"blue", 2200}, {"purple", 4500}, {"yellow", 8000}}};

struct ChipKind {
    /// What the server calls it.
    std::string_view type;
    int item;
    /// The names of the first two are crossed.
    const char* picture;
};
inline constexpr std::array<ChipKind, 3> CHIP_KINDS{{{"piece1", 2222225, "divination/piece2"},
                                                     {"piece2", 2222226, "divination/piece1"},
                                                     {"piece3", 2222227, "divination/piece3"}}};
/// So many of each kind.
using ChipCounts = std::array<int, CHIP_KINDS.size()>;

struct AstrologyItemData : ActCardItemData {
    static constexpr int ITEM = 2;

    /// The kind of chip that pays
    std::string type;
    RECORD(AstrologyItemData, (ActCardItemData), (type))
};

}  // namespace game
