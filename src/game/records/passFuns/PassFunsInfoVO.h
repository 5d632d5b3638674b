// The dice board as the server tells it, whole and after a throw.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct PassFunsInfoVO : engine::Record {
    static constexpr int SQUARES = 20, ROUNDS = 6;
    /// Of `task_fnsh_st`
    enum Task { NO_TASK, UNDER_WAY, DONE };

    int throw_time = 0;
    /// 1 to 20; 1 is the start
    int cur_pos = 1;
    int cur_round = 0;
    int task_id = 0;
    int task_fnsh_st = NO_TASK;
    // By numbers from 1 on: the boxes that are open, and of each square its quality and its kind.
    engine::Value get_round_award_record;
    engine::Value pos_quality;
    engine::Value pos_icon_type;
    int award_get_flag = 0;
    RECORD(PassFunsInfoVO, (engine::Record),
           (throw_time, cur_pos, cur_round, task_id, task_fnsh_st, get_round_award_record, pos_quality,
            pos_icon_type, award_get_flag))
};

struct PassFunsThrowInfoVO : engine::Record {
    int rand_num = 0;
    int throw_time = 0;
    int cur_pos = 1;
    int cur_round = 0;
    engine::Value get_round_award_record;
    /// What passing the start has brought
    engine::Value award_list;
    RECORD(PassFunsThrowInfoVO, (engine::Record),
           (rand_num, throw_time, cur_pos, cur_round, get_round_award_record, award_list))
};

}  // namespace game
