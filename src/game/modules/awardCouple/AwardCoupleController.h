#pragma once

#include "game/controls/EventPage.h"

namespace game::awardCouple {

class AwardCoupleController : public ActivityPageController {
protected:
    void initialize() override;
};

}  // namespace game::awardCouple
