// The materials and the gold that smelting a chosen card needs. The client shows them, and the local server
// takes them.
#pragma once

#include <algorithm>

#include "game/records/generated/CardsAndItems.h"
#include "game/records/smelting/ItemMeltingVO.h"

namespace game {

/// Returns the part of each material, in percent, that the player's VIP level saves. `ownedMaterials` is the
/// list that the server sends. Without such a number in it, the player needs as much as the tables say.
inline int savedPercentOf(const engine::Value& ownedMaterials) {
    return std::clamp(ownedMaterials[0]["saved_percent"].toInt(), 0, 100);
}

/// Returns how many pieces of the material the player needs. `savedPercent` is the part that his VIP level
/// saves.
inline int piecesNeeded(const ItemMeltingVO& material, int savedPercent) {
    return material.cur_num * (100 - savedPercent) / 100;
}

/// Returns the price in gold of the pieces that the player doesn't have. Soul dust costs one gold for
/// ten pieces.
inline int priceOfMissingPieces(int itemId, int missingPieces) {
    return itemId == Item::SOUL_DUST ? (missingPieces + 9) / 10
                                     : missingPieces * (itemId == Item::SOUL_CORE ? 15 : 3);
}

}  // namespace game
