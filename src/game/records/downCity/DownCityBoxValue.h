// One of the cells of a floor below the ground.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct DownCityBoxValue : engine::Record {
    /// Of a floor.
    static constexpr int COLUMNS = 12, ROWS = 7;

    enum Status {
        CLOSED = -2,
        /// Below a large stone whose corner is another cell
        COVERED = -1,
        EMPTY = 0,
        BOX = 1,
        KEY = 2,
        TREASURE = 3,
        STONE = 4,
        /// The upper left corner of a stone of 2 by 2, and of 3 by 3 cells
        MIDDLE_STONE = 5,
        BIG_STONE = 6
    };

    /// From 0, row by row; the server counts from 1
    int id = 0;
    int status = CLOSED;
    /// Of a treasure: "item", "S" or "G"
    std::string type;
    int item_id = 0;
    /// The cell that was dug last
    bool isLight = false;
    RECORD(DownCityBoxValue, (engine::Record), (id, status, type, item_id, isLight))
};

}  // namespace game
