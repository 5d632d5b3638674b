// Connects the window of the death game with its model.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/deathGame/DeathGameModel.h"
#include "game/modules/deathGame/DeathGameView.h"

namespace game::deathGame {

class DeathGameController : public ControllerOf<DeathGameModel, DeathGameView> {
protected:
    void initialize() override;
};

}  // namespace game::deathGame
