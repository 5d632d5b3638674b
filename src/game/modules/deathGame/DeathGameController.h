// Joins the screen of the death game and its model.
#pragma once

#include "game/controls/RefreshingController.h"

namespace game::deathGame {

class DeathGameController : public RefreshingController {
protected:
    void initialize() override;
};

}  // namespace game::deathGame
