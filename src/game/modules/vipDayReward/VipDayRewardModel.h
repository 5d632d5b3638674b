// The daily chest of every VIP level, and whether the player's own is still full.
#pragma once

#include "game/controls/EventPage.h"

namespace game::vipDayReward {

/// What a page's reply says in is_get; anything else means that it was opened today.
constexpr int NO_VIP = 0, CAN_GET = 1;

/// What the chest of the player's level holds, silver first; none where the reply has no such row.
Value ownReward(const Value& page);

class VipDayRewardModel : public EventPageModel {
public:
    void initialize() override;
    void refresh() override { request("dayVipInfo"); }

private:
    void onDayVipInfoCallback(const Reply& reply);
    void onDayRewardCallback();

    Value reward;
};

}  // namespace game::vipDayReward
