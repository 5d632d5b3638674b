// The board's columns: the generals stand in the first and in the last.
#pragma once

namespace localserver {

inline constexpr int COLUMNS = 10;

/// A side's column, counted from its generals; and back.
constexpr int columnFromHome(int side, int column) {
    return side == 1 ? column : COLUMNS - 1 - column;
}

}  // namespace localserver
