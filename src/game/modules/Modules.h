// All features of the game by name.
#pragma once

#include <vector>

namespace game {

/// Makes every feature known to the registry, so that it can be opened by name.
void offerModules();

/// Built when the city opens and kept to the end, in the order in which they get pushes.
std::vector<const char*> residentModules();

}  // namespace game
