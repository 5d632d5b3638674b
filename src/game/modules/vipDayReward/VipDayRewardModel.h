// Loads the daily rewards for all VIP levels, and claims the reward for the player's level.
#pragma once

#include "game/controls/ActivityPage.h"

namespace game::vipDayReward {

/// Returns the reward for the player's VIP level. Its first entry is the silver. Returns none if the reply
/// contains no reward for this level.
Value playerReward(const Value& reply);

class VipDayRewardModel : public ActivityPageModel {
public:
    void initialize() override;
    void refresh() override { request("dayVipInfo"); }

private:
    void onDayVipInfoCallback(const Reply& reply);
    void onDayRewardCallback();

    /// The reward for the player's VIP level.
    Value reward;
};

}  // namespace game::vipDayReward
