// The menu that the city's button "历练" opens. The server and the player's level decide which adventures it
// contains.
//
// Raises "openAdventureResult" with the flags of all adventures, or "openAdventureFailed". Each button has
// the name of its adventure.
#pragma once

#include "game/base/Module.h"

namespace game::adventure {

class AdventureModule : public Module {
public:
    static constexpr const char* NAME = "adventure";
    AdventureModule() : Module(NAME) {}

    void initialize() override;
};

}  // namespace game::adventure
