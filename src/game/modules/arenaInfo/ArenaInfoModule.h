// A window with the player's results in the encounter arena, and his reward for this week.
#pragma once

#include "game/base/Module.h"

namespace game::arenaInfo {

class ArenaInfoModule : public Module {
public:
    static constexpr const char* NAME = "arenaInfo";

    ArenaInfoModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::arenaInfo
