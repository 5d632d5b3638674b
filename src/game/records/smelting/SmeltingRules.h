// The materials and the gold that smelting a chosen card needs. The client shows them, and the local server
// takes them.
#pragma once

#include "game/records/smelting/ItemMeltingVO.h"

namespace game {

/// Returns how many pieces of the material the player needs. `savedPercent` is the part that his VIP level
/// saves.
inline int piecesNeeded(const ItemMeltingVO& material, int savedPercent) {
    return material.cur_num * (100 - savedPercent) / 100;
}

/// Returns the price in gold of the pieces that the player doesn't have. The smallest material, DUST, costs
/// one gold for ten pieces.
inline int priceOfMissingPieces(int itemId, int missingPieces) {
    constexpr int DUST = 1111061, CORE = 1111063;
    return itemId == DUST ? (missingPieces + 9) / 10 : missingPieces * (itemId == CORE ? 15 : 3);
}

}  // namespace game
