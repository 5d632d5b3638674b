// For a window that shows what the server has right now.
//
//     void LanternController::initialize() { requestWhenShown("openLanterns"); }
#pragma once

#include "game/base/Controller.h"

namespace game {

class RefreshingController : public Controller {
protected:
    /// Asks each time the view comes on stage, and while it is there when the player is back in the game or a new
    /// day begins.
    void requestWhenShown(const std::string& service) {
        const auto ask = [this, service] {
            if (view()->isOnStage())
                model()->request(service);
        };
        view()->on("addedToStage", this, ask);
        for (const char* news : {"BackInGame", "DayBegan"})
            gameEvents().on(news, this, ask);
    }
};

}  // namespace game
