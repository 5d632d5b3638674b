// All features of the game by name.
#pragma once

#include <vector>

namespace game {

/// Makes every feature known to the registry, so that it can be opened by name.
void offerModules();

/// Those that live from the first sight of the city on, in the order in which they hear the server.
std::vector<const char*> residentModules();

}  // namespace game
