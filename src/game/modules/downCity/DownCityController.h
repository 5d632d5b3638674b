// Connects the window of the underground city with its model.
#pragma once

#include "game/base/Controller.h"

namespace game::downCity {

class DownCityController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::downCity
