// Five floors of the tower, which fill a page of the climb.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct TowerFloorItemData : engine::Record {
    static constexpr int FLOORS = 5;
    static constexpr int PARTS = 10;

    /// From 0, the lowest
    int floorPart = 0;
    /// So many are won, from below
    int floorClearNum = 0;
    /// The next fight waits here
    bool isNext = false;
    RECORD(TowerFloorItemData, (engine::Record), (floorPart, floorClearNum, isNext))
};

}  // namespace game
