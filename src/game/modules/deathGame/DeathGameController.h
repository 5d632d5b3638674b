// Joins the screen of the death game and its model.
#pragma once

#include "game/base/Controller.h"

namespace game::deathGame {

class DeathGameController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::deathGame
