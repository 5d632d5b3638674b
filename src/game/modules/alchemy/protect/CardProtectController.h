// Connects the window of protected cards with its model.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/alchemy/protect/CardProtectModel.h"
#include "game/modules/alchemy/protect/CardProtectView.h"

namespace game::alchemy {

class CardProtectController : public ControllerOf<CardProtectModel, CardProtectView> {
protected:
    void initialize() override;
};

}  // namespace game::alchemy
