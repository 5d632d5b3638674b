// Loads the player's VIP data.
#pragma once

#include "game/controls/EventPage.h"

namespace game::vip {

class VipModel : public ActivityPageModel {
public:
    void initialize() override;
    void refresh() override { request("openVip"); }
};

}  // namespace game::vip
