// An achievement, as the table of achievements describes it.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct AchievementData : engine::Record {
    /// The id of the achievement.
    int ach_type_id = 0;
    /// The class in which it is listed.
    int ach_class_id = 0;
    /// The kind of goal: 1 for a number, 2 for a quality, 3 for a chapter, 4 for a floor of the tower, 5 for
    /// the level of a dungeon.
    int ach_type_mode_id = 0;
    std::string ach_info;
    /// The goal as text. If the goal is a number, "{0}" stands for the progress, such as "3/10". Otherwise
    /// the words between "{0}" and "{1}" are shown in green.
    std::string ach_target;
    std::string ach_title;
    std::string ach_type_name;
    RECORD(AchievementData, (engine::Record),
           (ach_type_id, ach_class_id, ach_type_mode_id, ach_info, ach_target, ach_title, ach_type_name))
};

}  // namespace game
