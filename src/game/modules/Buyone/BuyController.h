// Connects the page with its model. Requests the exchange when a player with enough points taps the button.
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
