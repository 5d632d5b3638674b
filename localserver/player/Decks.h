// A player's decks.
//
//     for (const Value& entry : deckInUse(player)["kit_card"]) ...     // `cid` and `num`
//
// A deck is an object. The functions return decks that are up to date: they only contain cards that the
// player still has, and no more copies than the rules allow.
#pragma once

#include "game/records/common/CardData.h"
#include "localserver/player/Player.h"

namespace localserver {

/// Returns all cards of the player, in the order in which he got them: entries with `tid`, `cid`, `num` and
/// `status`. In the entries of cards that he has locked, `locked` is 1.
Value ownedCards(Player& player);
/// Refuses the request if the player has fewer copies of the card.
void refuseUnlessOwned(Player& player, int card, int copies = 1);
/// Returns the maximum number of cards in this deck.
int maxCardsOf(const Player& player, const Value& deck);

/// Returns the decks in the player's list. If the list is empty, it gets a first deck of his best cards. One
/// of the decks is always in use.
Value listedDecks(Player& player);
Value deckInUse(Player& player);
/// Returns the ids of the cards in this deck that the player can use in a battle. An id appears once for each
/// copy. Spells of a former career are left out.
std::vector<int> battleCardsIn(Player& player, const Value& deck);
std::vector<int> battleCardsInUse(Player& player);
/// Returns the player's deck for one purpose, such as "defence". The first call creates it from his best
/// cards. The player can load and save this deck like the others, but it is not in his list, and can never be
/// the deck in use. Decks.cpp lists the purposes.
Value deckForPurpose(Player& player, std::string_view purpose);
/// Returns none if the player has no deck with this id.
Value deckById(Player& player, int kid);

/// Creates an empty deck. Returns none if the player already has the maximum number of decks.
Value addDeck(Player& player, std::string_view name);
void removeDeck(Player& player, int kid);
void useDeck(Player& player, const Value& deck);

/// Saves a deck as the deck editor requests it, and returns the reply. The request is {kid, str}. For
/// example, "17,2|5,1" in `str` means two copies of the card with the `tid` 17, and one copy of that with the
/// `tid` 5.
void saveDeck(Player& player, const Value& request);
/// Replaces the cards of a deck by the wanted cards, but leaves out those that the rules forbid. Also sets
/// the deck's career. `wantedCards` contains entries with `cid` and `num`. If there are too many, the first
/// ones stay.
void fillDeck(Player& player, Value deck, const Value& wantedCards);
/// Replaces one copy of a card by another card. In every deck that contains the old card, one copy is
/// replaced too. If the old card was locked, the new one is locked.
void exchangeCard(Player& player, int oldCard, int newCard);
/// Returns how useful a card is in a battle. The quality of the card does not count.
int battleValueOf(const game::CardData& card);
/// Returns the player's cards for fillDeck(), the strongest first, with only a few spells.
Value strongestCards(Player& player);

}  // namespace localserver
