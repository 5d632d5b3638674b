// The columns of the battle's board. The generals of side 1 stand in the first, those of side 2 in the last.
#pragma once

namespace localserver {

inline constexpr int COLUMNS = 10;

/// Converts a column that is counted from the side's own general into a column of the board. The same formula
/// converts it back.
constexpr int columnFromHome(int side, int column) {
    return side == 1 ? column : COLUMNS - 1 - column;
}

}  // namespace localserver
