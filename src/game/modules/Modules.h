// The list of all features of the game.
#pragma once

#include <vector>

namespace game {

/// Tells ModuleManager about all features, so that they can be opened by their names.
void makeModulesAvailable();

/// Returns the names of the features that are created when the city opens, and exist until the game ends.
/// They receive the server's pushes in this order.
std::vector<const char*> permanentModules();

}  // namespace game
