#pragma once

#include "game/controls/ActivityPage.h"

namespace game::awardCouple {

class AwardCoupleController : public ActivityPageController {
protected:
    void initialize() override;
};

}  // namespace game::awardCouple
