// Joins the floor and its model.
#pragma once

#include "game/controls/RefreshingController.h"

namespace game::downCity {

class DownCityController : public RefreshingController {
protected:
    void initialize() override;
};

}  // namespace game::downCity
