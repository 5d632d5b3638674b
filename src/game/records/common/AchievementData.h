// An achievement, as the table of achievements describes it.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct AchievementData : engine::Record {
    /// The id of the achievement.
    int ach_type_id = 0;
    /// The class in which it is listed.
    int ach_class_id = 0;
    /// What the goal counts: 1 a plain number, 2 a quality, 3 a chapter, 4 a tier, 5 the level of a dungeon.
    int ach_type_mode_id = 0;
    std::string ach_info;
    /// The goal. If it counts a plain number, "{0}" stands for the player's number and the number to reach.
    /// Otherwise "{0}" and "{1}" enclose the words that are shown in green.
    std::string ach_target;
    std::string ach_title;
    std::string ach_type_name;
    RECORD(AchievementData, (engine::Record),
           (ach_type_id, ach_class_id, ach_type_mode_id, ach_info, ach_target, ach_title, ach_type_name))
};

}  // namespace game
