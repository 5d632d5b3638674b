// Joins the mysterious shop and its game with the model.
#pragma once

#include "game/base/Controller.h"

namespace game::alchemy {

class SmeltingController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::alchemy
