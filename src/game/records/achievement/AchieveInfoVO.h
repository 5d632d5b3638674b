// The player's progress in one achievement, and the classes into which the achievements are sorted.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct AchieveInfoVO : engine::Record {
    /// The values of `award_flag`.
    enum Flag { REACHED = 1, UNDER_WAY, REWARDED };
    /// The `ach_quality` of the last and hardest grade of an achievement. This grade brings the player a
    /// title.
    static constexpr int GOLD_QUALITY = 903;

    /// The id in the table of achievements; 0 for an achievement that this client doesn't know.
    int ach_id = 0;
    /// The id that the client sends to claim the reward.
    int ach_type_id = 0;
    std::string ach_type_name;
    int ach_class_id = 0;
    std::string ach_class_name;
    int ach_quality = 0;
    /// How much the player has reached.
    int ach_my_data = 0;
    /// The goal: the number that `ach_my_data` has to reach.
    int ach_st_data = 0;
    int ach_exp = 0;
    int ach_silver = 0;
    int ach_gold = 0;
    /// The other rewards: a list of objects with `award_type`, `award_id` and `award_num`.
    engine::Value award_list;
    int award_flag = UNDER_WAY;
    RECORD(AchieveInfoVO, (engine::Record),
           (ach_id, ach_type_id, ach_type_name, ach_class_id, ach_class_name, ach_quality, ach_my_data,
            ach_st_data, ach_exp, ach_silver, ach_gold, award_list, award_flag))
};

struct AchieveClassInfoVO : engine::Record {
    std::string ach_class_name;
    int ach_class_id = 0;
    std::vector<engine::Ref<AchieveInfoVO>> ach_class_data;
    /// 1 when a reward of this class can be claimed.
    int ach_class_status = 0;
    RECORD(AchieveClassInfoVO, (engine::Record),
           (ach_class_name, ach_class_id, ach_class_data, ach_class_status))
};

}  // namespace game
