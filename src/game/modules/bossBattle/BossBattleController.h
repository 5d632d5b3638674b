// Joins the boss's window and its model.
#pragma once

#include "game/base/Controller.h"

namespace game::bossBattle {

class BossBattleController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::bossBattle
