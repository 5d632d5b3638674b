/*
 * Puts the model, the view and the controller of the dice board together when the module is
 * initialized.
 */
#include "game/modules/passFuns/PassFunsModule.h"

#include "game/modules/passFuns/PassFunsController.h"
#include "game/modules/passFuns/PassFunsModel.h"
#include "game/modules/passFuns/PassFunsView.h"

namespace game::passFuns {

void PassFunsModule::initialize() {
    build<PassFunsModel, PassFunsView, PassFunsController>();
}

}  // namespace game::passFuns
