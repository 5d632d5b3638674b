// The player's VIP level and his way to the next, above the packs.
#pragma once

#include "game/controls/vip/VipProgress.h"

namespace game::pay {

/// Raises "Refresh", which bubbles.
class PayVipPanel : public Control {
public:
    void setVipData(Ref<VipInfoData> standing);

protected:
    void initialize() override;

private:
    void showLevel();

    Ref<Image> level;
    Ref<VipProgress> progress;
};

}  // namespace game::pay
