// Connects the page of the mysterious shop with its model.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/alchemy/smelting/SmeltingModel.h"
#include "game/modules/alchemy/smelting/SmeltingView.h"

namespace game::alchemy {

class SmeltingController : public ControllerOf<SmeltingModel, SmeltingView> {
protected:
    void initialize() override;
};

}  // namespace game::alchemy
