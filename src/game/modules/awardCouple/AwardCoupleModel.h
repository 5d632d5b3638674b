// What the event pays back, and the one claim.
#pragma once

#include "game/controls/EventPage.h"

namespace game::awardCouple {

/// Raises "GetPayAwardRequest" with the whole reply once the award is the player's.
class AwardCoupleModel : public EventPageModel {
public:
    AwardCoupleModel() : EventPageModel("openPayAwardRequest") {}
    void initialize() override;
};

}  // namespace game::awardCouple
