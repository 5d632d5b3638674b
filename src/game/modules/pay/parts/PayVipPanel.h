// The panel at the top of the top-up window, above the packs of gold. It shows the player's VIP level, and
// how much he has to top up for the next one.
#pragma once

#include "game/controls/vip/VipProgress.h"

namespace game::pay {

/// Raises "Refresh" when the player taps the refresh button. The event bubbles.
class PayVipPanel : public Control {
public:
    void setVipData(Ref<VipInfoData> vipInfo);

protected:
    void initialize() override;

private:
    void showLevel();

    Ref<Image> levelPicture;
    Ref<VipProgress> progress;
};

}  // namespace game::pay
