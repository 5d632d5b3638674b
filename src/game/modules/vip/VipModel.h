// Loads the player's VIP data.
#pragma once

#include "game/controls/ActivityPage.h"

namespace game::vip {

class VipModel : public ActivityPageModel {
public:
    void initialize() override;
    void refresh() override { request("openVip"); }
};

}  // namespace game::vip
