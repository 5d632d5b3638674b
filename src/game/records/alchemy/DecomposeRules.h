// Rules that limit how many copies of a card the player can decompose.
#pragma once

#include <algorithm>

#include "game/records/card/CardItemData.h"
#include "game/records/generated/CardsAndItems.h"

namespace game {

/// Returns whether the card is only a material for awakening. Such cards can't be decomposed.
inline bool isMaterialCard(int id) {
    return id >= 19001 && id <= 19099;
}

/// Returns whether the card is a book of war. Such cards have only one use: players decompose them to get
/// experience for other cards.
inline bool isWarBook(int id) {
    return id >= Card::BASIC_WAR_BOOK && id <= 20024;
}

/// The filters of card lists treat all cards from this id on as books of war.
constexpr int FIRST_EXPERIENCE_CARD = Card::BASIC_WAR_BOOK;

/// The largest number of different cards that one request can decompose. The page has a slot for each.
constexpr int MAX_DECOMPOSED_CARDS = 6;

/// Returns how many copies of a card the player must keep when he decomposes it. The rule is for the cards in
/// his deck. In a fast decomposition, it is for all cards.
inline int copiesToKeep(const CardData& card) {
    return card.lv <= 2 ? 2 : 1;
}

/// Returns the largest number of copies that the player can decompose. Other rules can lower it, for example
/// if he has locked the card: see DecomposeModel::decomposableCopiesOf().
inline int maxCopiesToDecompose(const CardItemData& card) {
    return std::max(0, card.num - (card.isInKit ? copiesToKeep(card) : 0));
}

/// A fast decomposition takes all spare copies of many cards at once: of the qualities 1 and 2 (Common), or 3
/// to 5 (Rare). The values are the `type` of the request.
enum class FastDecomposeType { Common = 2, Rare = 3 };

/// Returns whether a fast decomposition of this type takes cards of this quality.
inline bool takesQuality(FastDecomposeType type, int quality) {
    return type == FastDecomposeType::Common ? quality <= 2 : quality >= 3 && quality <= 5;
}

/// Returns how many copies of the card the server takes in a fast decomposition of this type.
inline int copiesToFastDecompose(const CardItemData& card, FastDecomposeType type) {
    if (!takesQuality(type, card.lv) || card.isSkill || card.grade != 1 || card.isLock ||
        isMaterialCard(card.id))
        return 0;
    return std::max(0, card.num - copiesToKeep(card));
}

}  // namespace game
