/*
 * Builds the model, the view and the controller of the death game together when the module is
 * initialized.
 */
#include "game/modules/deathGame/DeathGameModule.h"

#include "game/modules/deathGame/DeathGameController.h"
#include "game/modules/deathGame/DeathGameModel.h"
#include "game/modules/deathGame/DeathGameView.h"

namespace game::deathGame {

void DeathGameModule::initialize() {
    build<DeathGameModel, DeathGameView, DeathGameController>();
}

}  // namespace game::deathGame
