// How far the player is with an achievement, and the classes that they are sorted into.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct AchieveInfoVO : engine::Record {
    enum Flag { REACHED = 1, UNDER_WAY, REWARDED };
    /// The grade that grants a title.
    static constexpr int GOLD = 903;

    /// In the table of achievements; 0 for one that nobody knows yet.
    int ach_id = 0;
    /// In claims
    int ach_type_id = 0;
    std::string ach_type_name;
    int ach_class_id = 0;
    std::string ach_class_name;
    int ach_quality = 0;
    /// What the player has, and what he needs
    int ach_my_data = 0;
    int ach_st_data = 0;
    int ach_exp = 0;
    int ach_silver = 0;
    int ach_gold = 0;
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
    /// Whether a reward waits in it
    int ach_class_status = 0;
    RECORD(AchieveClassInfoVO, (engine::Record),
           (ach_class_name, ach_class_id, ach_class_data, ach_class_status))
};

}  // namespace game
