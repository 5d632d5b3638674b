// One row of the ladder.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct DefianterInfoVO : engine::Record {
    int userid = 0;
    /// The rank. 0 for the line that separates the best players from the possible opponents.
    int order_num = 0;
    std::string nickname;
    int career_id = 0;
    /// The power of the player's deck.
    int battle_num = 0;
    /// In percent.
    int win_rate = 0;
    /// The honour that the rank brings every ten minutes.
    int score = 0;
    /// 1 for one of the best players.
    int top_flag = 0;
    /// Whether this is the row of the player at this device.
    bool is_user = false;
    RECORD(DefianterInfoVO, (engine::Record),
           (userid, order_num, nickname, career_id, battle_num, win_rate, score, top_flag, is_user))

    bool isSeparator() const { return order_num == 0; }
};

}  // namespace game
