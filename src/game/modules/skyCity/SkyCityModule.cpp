/*
 * Builds the model, the view and the controller of the sky city when the module is initialized.
 */
#include "game/modules/skyCity/SkyCityModule.h"

#include "game/modules/skyCity/SkyCityController.h"
#include "game/modules/skyCity/SkyCityModel.h"
#include "game/modules/skyCity/SkyCityView.h"

namespace game::skyCity {

void SkyCityModule::initialize() {
    build<SkyCityModel, SkyCityView, SkyCityController>();
}

}  // namespace game::skyCity
