// Loads the daily rewards for all VIP levels, and claims the reward for the player's level.
#pragma once

#include "game/controls/ActivityPage.h"

namespace game::vipDayReward {

/// Values of `is_get` in the server's reply: the player has no VIP level, or he can claim today's reward. Any
/// other value means that he has already claimed it.
constexpr int NO_VIP = 0, CAN_GET = 1;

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
