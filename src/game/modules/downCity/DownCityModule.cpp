/*
 * Hands the three classes of the feature to build(), which connects model, window and controller.
 */
#include "game/modules/downCity/DownCityModule.h"

#include "game/modules/downCity/DownCityController.h"
#include "game/modules/downCity/DownCityModel.h"
#include "game/modules/downCity/DownCityView.h"

namespace game::downCity {

void DownCityModule::initialize() {
    build<DownCityModel, DownCityView, DownCityController>();
}

}  // namespace game::downCity
