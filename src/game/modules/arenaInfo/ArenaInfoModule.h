// The player's own sheet of the encounter arena: what he has won there, and what the week will bring him.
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
