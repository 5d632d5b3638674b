// One row of the ladder.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct DefianterInfoVO : engine::Record {
    int userid = 0;
    /// 0 only for the line between the best and those whom the player may challenge
    int order_num = 0;
    std::string nickname;
    int career_id = 0;
    int battle_num = 0;
    /// In percent
    int win_rate = 0;
    /// Honour points that the rank pays
    int score = 0;
    /// 1 for one of the best
    int top_flag = 0;
    /// The player's own
    bool is_user = false;
    RECORD(DefianterInfoVO, (engine::Record),
           (userid, order_num, nickname, career_id, battle_num, win_rate, score, top_flag, is_user))

    bool isSeparator() const { return order_num == 0; }
};

}  // namespace game
