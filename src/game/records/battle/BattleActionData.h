// One step of a battle: what a unit does, or what happens to it.
#pragma once

#include <memory>

#include "game/records/battle/BattleResultData.h"
#include "game/records/battle/BattleStatusData.h"

namespace game {

struct BattleActionData;
using BattleActions = std::vector<engine::Ref<BattleActionData>>;

struct BattleActionData : engine::Record {
    /// The card id of the unit, the spell, or the card in the hand.
    int id = 0;
    /// The id of the unit or the card in the hand. It is unique within the battle.
    int tid = 0;
    /// The player to whom the unit belongs.
    int userid = 0;
    /// One of the codes in ActionStatus.
    int action = 0;
    /// The unit's attack and life after the step.
    int ak_demage = 0;
    int hp = 0;
    /// The id and the name of a buff.
    int status_id = 0;
    std::string status_name;
    /// The number of rounds that the buff lasts. For a card in the hand: the rounds until it can be played.
    int status_round = 0;
    /// The column and the row on the board.
    int pos_x = 0;
    int pos_y = 0;
    /// Whether the hit was critical.
    bool cr_flag = false;
    /// Whether the hit was blocked.
    bool bk_flag = false;
    /// The skills that cause the step.
    std::vector<int> skill_id;
    /// Whether the unit stays on the board after its life has changed.
    bool stay_flag = false;
    /// One of the values in CardType.
    int card_type = 0;

    /// 1 for units of the attackers, who face right, and -1 for units of the defenders.
    int direction = 1;
    /// The card id of the unit that has caused this step, such as the attacker. Only steps in a `df_list`
    /// have it.
    int ak_id = 0;
    /// The steps of the targets, such as their hits. Never null. Steps that the server has sent together
    /// share one list.
    std::shared_ptr<BattleActions> df_list = std::make_shared<BattleActions>();
    /// The cards of a player, in steps with the code SWAP or CARD_LIST_INFO.
    engine::Ref<BattleStatusData> status;
    /// The result, in the step with the code RESULT.
    engine::Ref<BattleResultData> result;

    // The server fills only these fields. The client itself sets the others.
    RECORD(BattleActionData, (engine::Record),
           (id, tid, userid, action, ak_demage, hp, status_id, status_name, status_round, pos_x, pos_y,
            cr_flag, bk_flag, skill_id, stay_flag, card_type))
};

}  // namespace game
