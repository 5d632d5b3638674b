// Loads the fund whenever the window is opened, and sends the purchase and the claims.
#pragma once

#include "game/base/Controller.h"

namespace game::fund {

class FundController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::fund
