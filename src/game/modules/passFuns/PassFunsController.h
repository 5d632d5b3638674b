// Joins the dice board and its requests.
#pragma once

#include "game/controls/RefreshingController.h"

namespace game::passFuns {

class PassFunsController : public RefreshingController {
protected:
    void initialize() override;
};

}  // namespace game::passFuns
