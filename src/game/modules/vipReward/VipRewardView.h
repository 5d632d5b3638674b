// The window shows the player's VIP progress and the rewards for the levels. Its buttons open the list of
// privileges and the top-up window.
#pragma once

#include "game/controls/vip/VipProgress.h"
#include "game/controls/windows/Window.h"
#include "game/modules/vipReward/VipRewardPanel.h"

namespace game::vipReward {

class VipRewardView : public Window {
public:
    void onInitView(Ref<VipInfoData> vipInfo);

protected:
    void initialize() override;

private:
    Ref<VipProgress> progress;
    Ref<VipRewardPanel> rewardPanel;
};

}  // namespace game::vipReward
