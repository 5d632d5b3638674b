// Connects the window of the card lottery with its model, and tells the city whether the player can turn over
// cards for free.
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
