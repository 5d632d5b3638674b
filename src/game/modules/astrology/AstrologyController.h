// Connects the two tabs of the divination with their model.
#pragma once

#include "game/base/Controller.h"

namespace game::astrology {

class AstrologyController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::astrology
