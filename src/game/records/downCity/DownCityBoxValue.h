// One square on a floor of the underground city.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct DownCityBoxValue : engine::Record {
    /// The size of a floor, in squares.
    static constexpr int COLUMNS = 12, ROWS = 7;

    enum Status {
        CLOSED = -2,
        /// A square under a large stone. Only the upper left square of the stone has the status of the stone.
        COVERED = -1,
        EMPTY = 0,
        BOX = 1,
        KEY = 2,
        TREASURE = 3,
        STONE = 4,
        /// The upper left square of a stone that covers 2 by 2 squares (MIDDLE_STONE) or 3 by 3 squares
        /// (BIG_STONE).
        MIDDLE_STONE = 5,
        BIG_STONE = 6
    };

    /// The number of the square, row by row from 0. The server counts from 1.
    int id = 0;
    int status = CLOSED;
    /// The kind of treasure: "item", "S" for silver, or "G" for gold.
    std::string type;
    int item_id = 0;
    /// Whether the player has dug this square last.
    bool isLight = false;
    RECORD(DownCityBoxValue, (engine::Record), (id, status, type, item_id, isLight))
};

}  // namespace game
