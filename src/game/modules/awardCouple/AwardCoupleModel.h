// Loads the reward that the player can claim, and claims it.
#pragma once

#include "game/controls/ActivityPage.h"

namespace game::awardCouple {

/// Raises "GetPayAwardRequest" with the server's reply when the player has received the reward.
class AwardCoupleModel : public ActivityPageModel {
public:
    AwardCoupleModel() : ActivityPageModel("openPayAwardRequest") {}
    void initialize() override;
};

}  // namespace game::awardCouple
