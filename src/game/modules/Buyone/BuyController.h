// Sends the exchange when the player taps the button.
#pragma once

#include "game/controls/EventPage.h"

namespace game::buyone {

class BuyController : public EventPageController {
protected:
    void initialize() override {
        EventPageController::initialize();
        requestOn("ChangeBuyone", "ChangeBuyone");
    }
};

}  // namespace game::buyone
