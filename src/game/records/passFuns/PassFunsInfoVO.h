// The state of the dice board, and the result of a throw, as the server sends them.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct PassFunsInfoVO : engine::Record {
    /// The number of squares on the board, and the number of rounds in a day for which the player gets a box.
    static constexpr int SQUARES = 20, REWARDED_ROUNDS = 6;
    /// The values of `task_fnsh_st`.
    enum TaskState { NO_TASK, UNDER_WAY, DONE };

    /// The number of throws that are left.
    int throw_time = 0;
    /// The player's square, from 1 to 20. 1 is the start.
    int cur_pos = 1;
    /// The number of rounds that the player has finished today.
    int cur_round = 0;
    /// The task on the player's square; 0 for none.
    int task_id = 0;
    int task_fnsh_st = NO_TASK;
    // The boxes that the player has opened, by their numbers from 1.
    engine::Value get_round_award_record;
    // The quality and the kind of each square, by its number from 1.
    engine::Value pos_quality;
    engine::Value pos_icon_type;
    /// See PassFunsTaskVO::RewardState.
    int award_get_flag = 0;
    RECORD(PassFunsInfoVO, (engine::Record),
           (throw_time, cur_pos, cur_round, task_id, task_fnsh_st, get_round_award_record, pos_quality,
            pos_icon_type, award_get_flag))
};

/// The result of a throw.
struct PassFunsThrowInfoVO : engine::Record {
    /// The number on the die.
    int rand_num = 0;
    int throw_time = 0;
    int cur_pos = 1;
    int cur_round = 0;
    engine::Value get_round_award_record;
    /// The rewards for passing the start.
    engine::Value award_list;
    RECORD(PassFunsThrowInfoVO, (engine::Record),
           (rand_num, throw_time, cur_pos, cur_round, get_round_award_record, award_list))
};

}  // namespace game
