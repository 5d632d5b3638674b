// What smelting a card on demand takes: the page shows it, and the server holds the player to it.
#pragma once

#include "game/records/smelting/ItemMeltingVO.h"

namespace game {

/// `spared`: the percentage that his VIP level saves him.
inline int piecesNeeded(const ItemMeltingVO& material, int spared) {
    return material.cur_num * (100 - spared) / 100;
}

/// In red diamonds. One pays for ten of the smallest pieces.
inline int priceOfMissing(int item, int pieces) {
    constexpr int DUST = 1111061, CORE = 1111063;
    return item == DUST ? (pieces + 9) / 10 : pieces * (item == CORE ? 15 : 3);
}

}  // namespace game
