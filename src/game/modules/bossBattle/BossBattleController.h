// Joins the boss's window and its model.
#pragma once

#include "game/controls/RefreshingController.h"

namespace game::bossBattle {

class BossBattleController : public RefreshingController {
protected:
    void initialize() override;
};

}  // namespace game::bossBattle
