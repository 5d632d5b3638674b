// The player's progress, and below it the levels one by one.
#pragma once

#include "game/controls/EventPage.h"
#include "game/controls/vip/VipProgress.h"
#include "game/modules/vip/VipRechargeView.h"

namespace game::vip {

class VipView : public EventPage {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> level;
    Ref<VipProgress> progress;
    Ref<VipRechargeView> levels;
    /// The level after which the pages opened last.
    int turnedFor = -1;
};

}  // namespace game::vip
