// Opens the feature in which the player can do a task. The tables of tasks contain the name of the feature,
// optionally followed by "|" and a number that says what to show there.
//
//     TaskGoto::go("map|160001");
#pragma once

#include <string_view>

namespace game {

struct TaskGoto {
    /// Opens the feature. Does nothing for an unknown name. If the player's level is too low, the player
    /// reads which level is needed.
    static void go(std::string_view moduleType = "");
    /// Returns true if the player's level is high enough for a feature. If not, the player reads which level
    /// is needed.
    static bool isOpenOrShowLevel(std::string_view feature);
};

}  // namespace game
