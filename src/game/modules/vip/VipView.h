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
    Ref<VipRechargeView> levels;
    /// The player's VIP level at the time when the page last chose the level to show. -1 if the page must
    /// choose again.
    int levelOfLastChoice = -1;
};

}  // namespace game::vip
