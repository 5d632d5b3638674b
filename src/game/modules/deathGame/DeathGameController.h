// Connects the window of the death game with its model.
#pragma once

#include "game/base/Controller.h"

namespace game::deathGame {

class DeathGameController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::deathGame
