// One player's cards at a turn of the battle.
#pragma once

#include "engine/core/Record.h"

namespace game {

/// A card in the hand or in the graveyard.
struct BattleCardState : engine::Record {
    int id = 0;
    /// Tells it from the other cards and units of this battle
    int tid = 0;
    /// Rounds until it can be played
    int round = 0;
    RECORD(BattleCardState, (engine::Record), (id, tid, round))
};

struct BattleStatusData : engine::Record {
    static constexpr int ATTACKERS = 1;
    static constexpr int DEFENDERS = 2;

    /// The player
    int id = 0;
    std::vector<engine::Ref<BattleCardState>> ready_list;
    std::vector<engine::Ref<BattleCardState>> dead_list;
    /// Cards left in the deck
    int left_card = 0;
    /// Whose turn begins
    int side = 0;
    int sn_battle = 0;
    /// Each side's turn counts one: players read half of it, rounded up
    int round_num = 0;
    RECORD(BattleStatusData, (engine::Record),
           (id, ready_list, dead_list, left_card, side, sn_battle, round_num))
};

}  // namespace game
