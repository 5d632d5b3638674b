// Loads the cards of the slot machine, and sends a request when the player starts the machine.
#pragma once

#include "game/base/Controller.h"

namespace game::shop {

class CreditsExchangeController : public Controller {
protected:
    void initialize() override {
        requestWhenShown("openChange");
        requestOn("ClickExchange", "changeCard");
    }
};

}  // namespace game::shop
