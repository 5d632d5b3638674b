/*
 * Builds the model, the view and the controller when the module is initialized; the logic lives in
 * those three classes.
 */
#include "game/modules/boxConsume/BoxConsumeModule.h"

#include "game/modules/boxConsume/BoxConsumeController.h"
#include "game/modules/boxConsume/BoxConsumeModel.h"
#include "game/modules/boxConsume/BoxConsumeView.h"

namespace game::boxConsume {

void BoxConsumeModule::initialize() {
    build<BoxConsumeModel, BoxConsumeView, BoxConsumeController>();
}

}  // namespace game::boxConsume
