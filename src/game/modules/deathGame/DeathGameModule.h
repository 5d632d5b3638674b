// The death game: a round of fifteen fights. The player keeps his remaining life and his surviving cards for
// the next fight, and gets the cards of each enemy that he defeats.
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
