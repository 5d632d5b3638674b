// Connects the dice board with its model.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/passFuns/PassFunsModel.h"
#include "game/modules/passFuns/PassFunsView.h"

namespace game::passFuns {

class PassFunsController : public ControllerOf<PassFunsModel, PassFunsView> {
protected:
    void initialize() override;
};

}  // namespace game::passFuns
