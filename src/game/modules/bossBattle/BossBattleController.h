// Connects the window of the world boss with its model.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/bossBattle/BossBattleModel.h"
#include "game/modules/bossBattle/BossBattleView.h"

namespace game::bossBattle {

class BossBattleController : public ControllerOf<BossBattleModel, BossBattleView> {
protected:
    void initialize() override;
};

}  // namespace game::bossBattle
