// Connects the two tabs of the divination with their model.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/astrology/AstrologyModel.h"
#include "game/modules/astrology/AstrologyView.h"

namespace game::astrology {

class AstrologyController : public ControllerOf<AstrologyModel, AstrologyView> {
protected:
    void initialize() override;
};

}  // namespace game::astrology
