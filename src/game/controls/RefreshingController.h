// For a window that shows what the server has right now.
//
//     void LanternController::initialize() { requestWhenShown("openLanterns"); }
#pragma once

#include "game/base/Controller.h"

namespace game {

class RefreshingController : public Controller {
protected:
    /// Asks each time the view comes on stage, and when the player is back in the game while it is there.
    void requestWhenShown(const std::string& service) {
        const auto ask = [this, service] {
            if (view()->isOnStage())
                model()->request(service);
        };
        view()->on("addedToStage", this, ask);
        gameEvents().on("BackInGame", this, ask);
    }
};

}  // namespace game
