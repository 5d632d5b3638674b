// The player's progress, the gifts level by level, and the ways on.
#pragma once

#include "game/controls/vip/VipProgress.h"
#include "game/controls/windows/Window.h"
#include "game/modules/vipReward/VipRewardPanel.h"

namespace game::vipReward {

class VipRewardView : public Window {
public:
    void onInitView(Ref<VipInfoData> standing);

protected:
    void initialize() override;

private:
    Ref<VipProgress> progress;
    Ref<VipRewardPanel> gifts;
};

}  // namespace game::vipReward
