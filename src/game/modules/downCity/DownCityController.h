// Connects the window of the underground city with its model.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/downCity/DownCityModel.h"
#include "game/modules/downCity/DownCityView.h"

namespace game::downCity {

class DownCityController : public ControllerOf<DownCityModel, DownCityView> {
protected:
    void initialize() override;
};

}  // namespace game::downCity
