// Connects the window of the money tree with its model.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/amining/AminingModel.h"
#include "game/modules/amining/AminingView.h"

namespace game::amining {

class AminingController : public ControllerOf<AminingModel, AminingView> {
protected:
    void initialize() override;
};

}  // namespace game::amining
