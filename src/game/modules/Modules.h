// The list of all features of the game.
#pragma once

#include <vector>

namespace game {

/// Tells ModuleManager about all features, so that they can be opened by their names.
void makeModulesAvailable();

/// Returns the names of the features that are created when the city opens, and not only when they are needed.
/// They are created in this order. If several of them are registered for the same push, only the first one
/// gets it.
std::vector<const char*> permanentModules();

}  // namespace game
