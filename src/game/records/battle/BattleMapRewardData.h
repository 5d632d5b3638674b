// The reward for a mission of the campaign or for a dungeon.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BattleMapRewardData : engine::Record {
    /// The cards: objects with `cid`.
    engine::Value card_info;
    int exp = 0;
    int silver = 0;
    int cardExp = 0;
    /// The items: objects with `equip_id` and `num`.
    engine::Value item_info;
    /// The additional silver for playing in a team.
    int silver_extra = 0;
    /// 1 after a victory.
    int win_flag = 0;
    /// The client doesn't use the next seven fields.
    int first_prestige = 0;
    std::string msg;
    int orders = 0;
    engine::Value prestige;
    int up_flag = 0;
    int win_id = 0;
    int badge_num = 0;
    RECORD(BattleMapRewardData, (engine::Record),
           (card_info, exp, silver, cardExp, item_info, silver_extra, win_flag, first_prestige, msg, orders,
            prestige, up_flag, win_id, badge_num))
};

}  // namespace game
