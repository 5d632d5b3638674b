// Connects the page of the mysterious shop with its model.
#pragma once

#include "game/base/Controller.h"

namespace game::alchemy {

class SmeltingController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::alchemy
