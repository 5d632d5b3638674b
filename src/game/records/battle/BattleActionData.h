// One step of a battle: what a unit does, or what happens to it.
#pragma once

#include <memory>

#include "game/records/battle/BattleResultData.h"
#include "game/records/battle/BattleStatusData.h"

namespace game {

struct BattleActionData;
using BattleActions = std::vector<engine::Ref<BattleActionData>>;

struct BattleActionData : engine::Record {
    /// The card
    int id = 0;
    /// The unit or the hand card, unique within the battle
    int tid = 0;
    int userid = 0;
    /// See ActionStatus
    int action = 0;
    /// The unit's attack and life after the step
    int ak_demage = 0;
    int hp = 0;
    /// A buff and its rounds. For a card, the rounds until it can be played.
    int status_id = 0;
    std::string status_name;
    int status_round = 0;
    /// Column and row
    int pos_x = 0;
    int pos_y = 0;
    /// The hit was critical, or was blocked
    bool cr_flag = false;
    bool bk_flag = false;
    std::vector<int> skill_id;
    /// The unit lives on after this change of its life
    bool stay_flag = false;
    /// See CardType
    int card_type = 0;

    /// 1 for the attackers, who face right, and -1 for the defenders
    int direction = 1;
    /// In a target: the card of who acts
    int ak_id = 0;
    /// In who acts: the targets. All entries of one element share the list and see each other's changes to it.
    /// Never null.
    std::shared_ptr<BattleActions> df_list = std::make_shared<BattleActions>();
    /// With SWAP and CARD_LIST_INFO
    engine::Ref<BattleStatusData> status;
    /// With RESULT
    engine::Ref<BattleResultData> result;

    // Only what the server may say: the rest is the client's own.
    RECORD(BattleActionData, (engine::Record),
           (id, tid, userid, action, ak_demage, hp, status_id, status_name, status_round, pos_x, pos_y,
            cr_flag, bk_flag, skill_id, stay_flag, card_type))
};

}  // namespace game
