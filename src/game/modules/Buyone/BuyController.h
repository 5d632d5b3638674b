// Sends the request for the exchange when the player taps the exchange button.
#pragma once

#include "game/controls/ActivityPage.h"

namespace game::buyone {

class BuyController : public ActivityPageController {
protected:
    void initialize() override {
        ActivityPageController::initialize();
        requestOn("ChangeBuyone", "ChangeBuyone");
    }
};

}  // namespace game::buyone
