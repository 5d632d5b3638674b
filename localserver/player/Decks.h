// A player's decks, for every feature that fights with one or makes one.
//
//     for (const Value& entry : deckInUse(player)["kit_card"]) ...     // `cid` and `num`
//
// A deck is an object that serves both as the client's deck and as the entry of its list of decks. What is
// given out here is up to date: it holds only cards that the player still has, in the allowed numbers.
#pragma once

#include "game/records/common/CardData.h"
#include "localserver/player/Player.h"

namespace localserver {

/// What he holds: entries with `tid`, `cid`, `num` and `status`, in the order he got them.
Value holdings(Player& player);
/// The most cards that this deck of his may hold.
int deckLimit(const Player& player, const Value& deck);

/// Those that he chooses from. His first one is made of his best cards.
Value ownDecks(Player& player);
Value deckInUse(Player& player);
/// What he fights with: a card's id for each copy. Spells of a calling that he has left stay at home.
std::vector<int> cardsIn(Player& player, const Value& deck);
std::vector<int> cardsInUse(Player& player);
/// His deck for one purpose, such as "defence", made of his best cards when first asked for. It can be loaded
/// and saved like the others, but is not listed with them and never is the deck in use. The purposes, with the
/// size and the kinds of cards of each, stand in Decks.cpp.
Value deckFor(Player& player, std::string_view purpose);
/// None when he has no such deck.
Value deckById(Player& player, int kid);

/// A new empty deck; none when he has as many as one may have.
Value addDeck(Player& player, std::string_view name);
void removeDeck(Player& player, int kid);
void useDeck(Player& player, const Value& deck);

/// What an editor sends: {kid, str}, where "17,2|5,1" is two copies of holding 17 and one of holding 5. The
/// value is the reply.
Value saveDeck(Player& player, const Value& request);
/// Puts in what the rules allow of the wishes, first come first served: entries with `cid` and `num`.
void fillDeck(Player& player, Value deck, const Value& wishes);
/// One copy of a card becomes one of another, in his hands and in every deck that holds it.
void exchangeCard(Player& player, int from, int to);
/// What a card is worth in a fight, whatever its quality: a soldier strikes until his life is gone.
int strengthOf(const game::CardData& card);
/// All his cards as such wishes, the strongest first: every automatic deck begins with them.
Value strongestCards(Player& player);

}  // namespace localserver
