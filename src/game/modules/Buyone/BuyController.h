// Sends an exchange for every tap.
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
