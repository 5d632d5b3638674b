// A deck, which the server calls a kit: its cards, its entry in the list of decks, and its statistics.
#pragma once

#include <array>

#include "engine/core/Record.h"

namespace game {

/// A deck with its cards.
struct CardSetKitData : engine::Record {
    /// The id of the deck.
    int kid = 0;
    std::string kit_name;
    /// The cards: objects with `cid` and `num`.
    engine::Value kit_card;
    /// The career for which the deck was made, from 51; 50 or less for none.
    int career_id = 0;
    /// The power of the deck.
    int battle_num = 0;
    RECORD(CardSetKitData, (engine::Record), (kid, kit_name, kit_card, career_id, battle_num))
};

/// An entry in the list of decks.
struct CardSetKitInfoData : engine::Record {
    /// The id of the deck: the same as CardSetKitData::kid.
    int tid = 0;
    int career_id = 0;
    std::string kit_name;
    /// 1 for the deck in use.
    int is_on = 0;
    /// 0 while the deck holds too few cards.
    int flag = 0;
    /// 0 when the deck contains spells of another career than the player's.
    int career_flag = 0;
    /// The power of the deck.
    int battle_num = 0;
    RECORD(CardSetKitInfoData, (engine::Record),
           (tid, career_id, kit_name, is_on, flag, career_flag, battle_num))

    void copy(const CardSetKitInfoData& from) { *this = from; }
};

/// The statistics of a deck.
struct CardSetKitDetailData {
    int cardKitPower = 0;
    int sumCards = 0;
    /// The number of copies of each quality, from 1 to 6.
    std::array<int, 6> quality{};
    /// The number of copies that wait 1, 2, 3, 4, 5, and 6 or more rounds in the hand.
    std::array<int, 6> round{};
};

}  // namespace game
