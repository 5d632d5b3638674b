// Connects the window of the card lottery with its model, and tells the city whether the player can turn over
// cards for free.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/luckyDraw/LuckyDrawModel.h"
#include "game/modules/luckyDraw/LuckyDrawView.h"

namespace game::luckyDraw {

class LuckyDrawController : public ControllerOf<LuckyDrawModel, LuckyDrawView> {
protected:
    void initialize() override;

private:
    void onCards();
};

}  // namespace game::luckyDraw
