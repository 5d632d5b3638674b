// Connects the page on which the player smelts a card of his choice with its model.
#pragma once

#include "game/base/Controller.h"

namespace game::alchemy {

class AssignSmeltingController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::alchemy
