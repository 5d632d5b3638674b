// The controller of the page on which the player makes a card of his choice out of materials.
#pragma once

#include "game/base/Controller.h"

namespace game::alchemy {

class AssignSmeltingController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::alchemy
