// The cards of one player, for example at the beginning of a turn.
#pragma once

#include "engine/core/Record.h"

namespace game {

/// A card in the hand or in the graveyard. In the graveyard, only its `id` is known.
struct BattleCardState : engine::Record {
    int id = 0;
    /// The id of this card, which is unique within the battle.
    int tid = 0;
    /// The rounds until the card can be played.
    int round = 0;
    RECORD(BattleCardState, (engine::Record), (id, tid, round))
};

struct BattleStatusData : engine::Record {
    /// The values of `side`.
    static constexpr int ATTACKERS = 1;
    static constexpr int DEFENDERS = 2;

    /// The id of the player.
    int id = 0;
    /// The cards in the hand.
    std::vector<engine::Ref<BattleCardState>> ready_list;
    /// The cards in the graveyard.
    std::vector<engine::Ref<BattleCardState>> dead_list;
    /// The number of cards that are still in the deck.
    int left_card = 0;
    /// The side whose turn begins.
    int side = 0;
    /// The number of the push that brought this record. The server numbers its pushes in a battle.
    int sn_battle = 0;
    /// The number of the turn. It counts the turns of both sides. The screen shows half of it, rounded up.
    int round_num = 0;
    RECORD(BattleStatusData, (engine::Record),
           (id, ready_list, dead_list, left_card, side, sn_battle, round_num))
};

}  // namespace game
