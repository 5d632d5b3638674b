// The controller of the page on which the player makes a card of his choice out of materials.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/alchemy/assignSmelting/AssignSmeltingModel.h"
#include "game/modules/alchemy/assignSmelting/AssignSmeltingView.h"

namespace game::alchemy {

class AssignSmeltingController : public ControllerOf<AssignSmeltingModel, AssignSmeltingView> {
protected:
    void initialize() override;
};

}  // namespace game::alchemy
