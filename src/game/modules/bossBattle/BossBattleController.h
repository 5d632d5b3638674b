// Connects the window of the world boss with its model.
#pragma once

#include "game/base/Controller.h"

namespace game::bossBattle {

class BossBattleController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::bossBattle
