// Five floors of the tower, which the player sees on one page.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct TowerFloorItemData : engine::Record {
    /// The number of floors on a page, and the number of pages.
    static constexpr int FLOORS_PER_PAGE = 5;
    static constexpr int PAGE_COUNT = 10;

    /// The number of the page, from 0 for the lowest floors.
    int floorPart = 0;
    /// How many of these floors the player has won.
    int floorClearNum = 0;
    /// Whether the player fights next on this page.
    bool isNext = false;
    RECORD(TowerFloorItemData, (engine::Record), (floorPart, floorClearNum, isNext))
};

}  // namespace game
