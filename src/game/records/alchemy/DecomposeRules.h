// Which copies of a card may be decomposed. The client uses these rules, and the local server most of them.
#pragma once

#include <algorithm>

#include "game/records/card/CardItemData.h"

namespace game {

/// Returns whether the card is only a material for awakening. Such cards can't be decomposed.
inline bool isMaterialCard(int id) {
    return id >= 19001 && id <= 19099;
}

/// Returns how many copies of the card the player must keep if the card is in his deck. In a fast
/// decomposition, he keeps as many copies of every card.
inline int copiesToKeep(const CardData& card) {
    return card.lv <= 2 ? 2 : 1;
}

/// Returns how many copies of the card the player may decompose.
inline int maxCopiesToDecompose(const CardItemData& card) {
    return std::max(0, card.num - (card.isInKit ? copiesToKeep(card) : 0));
}

/// A fast decomposition takes all spare copies of the cards of some qualities at once. The values are the
/// `type` of its request.
enum class FastDecomposeType { Common = 2, Rare = 3 };

/// Returns how many copies of the card a fast decomposition of this type takes.
inline int copiesToFastDecompose(const CardItemData& card, FastDecomposeType type) {
    const bool isOfQuality = type == FastDecomposeType::Common ? card.lv <= 2 : card.lv >= 3 && card.lv <= 5;
    if (!isOfQuality || card.isSkill || card.grade != 1 || card.isLock || isMaterialCard(card.id))
        return 0;
    return std::max(0, card.num - copiesToKeep(card));
}

}  // namespace game
