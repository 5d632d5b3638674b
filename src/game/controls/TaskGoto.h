// Ways from a task to the feature in which it is done. The tables of tasks write them as a word and, behind a
// "|", what to show there.
//
//     TaskGoto::go("map|160001");
#pragma once

#include <string_view>

namespace game {

struct TaskGoto {
    /// Other words lead nowhere.
    static void go(std::string_view moduleType = "");
    /// Whether the player's level has opened a feature. If not, a toast tells which level will.
    static bool isOpen(std::string_view feature);
};

}  // namespace game
