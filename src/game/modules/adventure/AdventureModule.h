// The menu that the city's button "历练" opens. The server and the player's level decide which adventures it
// contains.
//
// Raises "openAdventureResult" with the flags of all adventures, or "openAdventureFailed". Each button has
// the name of its adventure.
//
// The city raises "watch" on this module when the badges may have changed. The module then requests the flags,
// which does not cover the screen.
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
