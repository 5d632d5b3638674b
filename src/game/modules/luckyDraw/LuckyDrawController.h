// Connects the window of the card lottery with its model, and tells the city whether the player has free
// draws.
#pragma once

#include "game/base/Controller.h"

namespace game::luckyDraw {

class LuckyDrawController : public Controller {
protected:
    void initialize() override;

private:
    void onCards();
};

}  // namespace game::luckyDraw
