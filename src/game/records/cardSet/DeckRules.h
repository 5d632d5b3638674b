// What a deck may hold and what it is worth. Pure functions, for every editor and for the server.
#pragma once

#include "game/records/card/CardItemData.h"
#include "game/records/cardSet/CardSetKitData.h"

namespace game {

/// The records of a deck: `num` is the copies in it.
using DeckCards = std::vector<engine::Ref<CardItemData>>;

/// Spells are counted differently on each of these occasions.
enum class DeckChange { ByHand, Loading, FromStore };

/// What an entry {cid, num} of a deck says, within reason: many of them can be added up.
int copiesIn(const engine::Value& entry);
/// How many of the card's family, all grades together, a deck may hold.
int copiesAllowed(const CardData& card, DeckChange occasion);
/// The same for a deck of the death game, where no spell counts twice.
int copiesInRound(const CardData& card);
/// Spells serve one calling only.
bool suitsCareer(const CardData& card, int career);

/// The points that one copy adds to a deck's power.
int powerOf(const CardItemData& card);

/// How a deck is saved: "17,2|5,1" is two copies of holding 17 and one of holding 5. Another field than the
/// holding may name the cards.
std::string kitText(const DeckCards& cards, int CardItemData::*key = &CardItemData::tid);
CardSetKitDetailData statisticsOf(const DeckCards& cards, int power);

}  // namespace game
