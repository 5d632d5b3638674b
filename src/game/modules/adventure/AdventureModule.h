// The adventures behind the city's "历练": which are open depends on the server and on the player's level.
//
// Raises "openAdventureResult" with the flags of all adventures, or "openAdventureFailed". Its buttons are named
// after them.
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
