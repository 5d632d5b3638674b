// An achievement.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct AchievementData : engine::Record {
    int ach_type_id = 0;
    int ach_class_id = 0;
    /// 1 a number to reach, 2 a quality, 3 a chapter, 4 a tier, 5 a dungeon level
    int ach_type_mode_id = 0;
    std::string ach_info;
    std::string ach_target;
    std::string ach_title;
    std::string ach_type_name;
    RECORD(AchievementData, (engine::Record),
           (ach_type_id, ach_class_id, ach_type_mode_id, ach_info, ach_target, ach_title, ach_type_name))
};

}  // namespace game
