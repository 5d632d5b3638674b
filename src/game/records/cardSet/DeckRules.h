// The rules for decks: which cards a deck may hold, and how much power it has. All deck editors and the local
// server use them.
#pragma once

#include "game/records/card/CardItemData.h"
#include "game/records/cardSet/CardSetKitData.h"

namespace game {

/// The cards of a deck. `num` is the number of copies in the deck.
using DeckCards = std::vector<engine::Ref<CardItemData>>;

/// What changes a deck: the player puts a card in, a saved deck is loaded, or the player now owns another
/// number of copies. For spells, maxCopies() depends on this.
enum class DeckChange { ByHand, Loading, OwnedCopiesChanged };

/// Returns the number of copies in an entry {cid, num} of a deck, limited so that sums can't overflow.
int copyCount(const engine::Value& entry);
/// Returns how many copies of the card a deck may hold. All grades of a card count together.
int maxCopies(const CardData& card, DeckChange change);
/// Like maxCopies(), but for a deck of the death game, which may hold each spell only once.
int maxCopiesInDeathGame(const CardData& card);
/// Returns whether a player of this career can use the card. Every player can use all units, but each spell
/// belongs to one career.
bool suitsCareer(const CardData& card, int career);

/// Returns how much one copy of the card adds to the power of a deck.
int powerOf(const CardItemData& card);

/// Returns the deck as text, as it is saved. "17,2|5,1" means two copies of the card with the `tid` 17 and
/// one of the card with the `tid` 5. `idField` is the field whose value identifies the cards in the text.
std::string deckText(const DeckCards& cards, int CardItemData::*idField = &CardItemData::tid);
CardSetKitDetailData deckStatistics(const DeckCards& cards, int power);

}  // namespace game
