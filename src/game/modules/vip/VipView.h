// The page shows the player's VIP progress. The lower part shows the privileges and the rewards of one VIP
// level.
#pragma once

#include "game/controls/ActivityPage.h"
#include "game/controls/vip/VipProgress.h"
#include "game/modules/vip/VipRechargeView.h"

namespace game::vip {

class VipView : public ActivityPage {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> levelPicture;
    Ref<VipProgress> progress;
    Ref<VipRechargeView> levelPanel;
    /// The player's VIP level in the last data that the page has received. -1 while the page is closed.
    int lastVipLevel = -1;
};

}  // namespace game::vip
