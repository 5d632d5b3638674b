// Connects the page with its model. Also claims the reward when the player taps the claim button in the
// top-up window.
#pragma once

#include "game/controls/ActivityPage.h"
#include "game/modules/awardCouple/AwardCoupleModel.h"
#include "game/modules/awardCouple/AwardCoupleView.h"

namespace game::awardCouple {

class AwardCoupleController : public ControllerOf<AwardCoupleModel, AwardCoupleView, ActivityPageController> {
protected:
    void initialize() override;
};

}  // namespace game::awardCouple
