/*
 * Creates the model, the window and the controller of the world boss together when the module is
 * initialized.
 */
#include "game/modules/bossBattle/BossBattleModule.h"

#include "game/modules/bossBattle/BossBattleController.h"
#include "game/modules/bossBattle/BossBattleModel.h"
#include "game/modules/bossBattle/BossBattleView.h"

namespace game::bossBattle {

void BossBattleModule::initialize() {
    build<BossBattleModel, BossBattleView, BossBattleController>();
}

}  // namespace game::bossBattle
