// A deck, which the server calls a kit: with its cards, as an entry of the list of decks, and in figures.
#pragma once

#include <array>

#include "engine/core/Record.h"

namespace game {

struct CardSetKitData : engine::Record {
    int kid = 0;
    std::string kit_name;
    /// Entries with `cid` and `num`
    engine::Value kit_card;
    /// Above 50 the deck bears the flag of a calling
    int career_id = 0;
    /// Its power
    int battle_num = 0;
    RECORD(CardSetKitData, (engine::Record), (kid, kit_name, kit_card, career_id, battle_num))
};

struct CardSetKitInfoData : engine::Record {
    /// The `kid` of the deck
    int tid = 0;
    int career_id = 0;
    std::string kit_name;
    /// 1 for the deck in use
    int is_on = 0;
    /// 0 when it holds too few cards
    int flag = 0;
    /// 0 when it was made for another calling
    int career_flag = 0;
    int battle_num = 0;
    RECORD(CardSetKitInfoData, (engine::Record),
           (tid, career_id, kit_name, is_on, flag, career_flag, battle_num))

    void copy(const CardSetKitInfoData& from) { *this = from; }
};

struct CardSetKitDetailData {
    int cardKitPower = 0;
    int sumCards = 0;
    /// Copies of quality 1 to 6
    std::array<int, 6> quality{};
    /// Copies that wait 1 to 5 rounds, and longer
    std::array<int, 6> round{};
};

}  // namespace game
