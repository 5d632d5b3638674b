// Joins the dice board and its requests.
#pragma once

#include "game/base/Controller.h"

namespace game::passFuns {

class PassFunsController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::passFuns
