// Which copies may be dissolved. The client's preview and the local server reckon alike.
#pragma once

#include <algorithm>

#include "game/records/card/CardItemData.h"

namespace game {

/// Awakening needs them.
inline bool isMaterialCard(int id) {
    return id >= 19001 && id <= 19099;
}

/// So many stay of a card that is in the deck, and of any card when all are dissolved at a stroke.
inline int copiesKept(const CardData& card) {
    return card.lv <= 2 ? 2 : 1;
}

/// How many of its copies the player may lay into the slots.
inline int copiesToSpare(const CardItemData& card) {
    return std::max(0, card.num - (card.isInKit ? copiesKept(card) : 0));
}

/// The `type` of a request to dissolve at a stroke.
enum class Sweep { Common = 2, Rare = 3 };

inline int copiesSwept(const CardItemData& card, Sweep sweep) {
    const bool isOfQuality = sweep == Sweep::Common ? card.lv <= 2 : card.lv >= 3 && card.lv <= 5;
    if (!isOfQuality || card.isSkill || card.grade != 1 || card.isLock || isMaterialCard(card.id))
        return 0;
    return std::max(0, card.num - copiesKept(card));
}

}  // namespace game
