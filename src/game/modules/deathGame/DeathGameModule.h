// The death game: fifteen fights with one life, and a deck that only the beaten can refill.
#pragma once

#include "game/base/Module.h"

namespace game::deathGame {

class DeathGameModule : public Module {
public:
    static constexpr const char* NAME = "deathGame";

    DeathGameModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::deathGame
