// Connects the dice board with its model.
#pragma once

#include "game/base/Controller.h"

namespace game::passFuns {

class PassFunsController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::passFuns
