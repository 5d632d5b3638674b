// A list with the daily silver for each VIP level. The row of the player's own level is golden.
#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/BaseListItemRenderer.h"

namespace game::vipDayReward {

class VipDayRewardCanvas : public Control {
public:
    /// Shows these rows from the server, one for each VIP level from level 1 on.
    void setData(const Value& rows, int playerVipLevel);

protected:
    void initialize() override;

private:
    Ref<List> list;
};

/// One row. The data is {vip_lv, silver, isVip}: a VIP level, its silver, and whether it is the player's own
/// VIP level.
class VipDayRewardItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<NineSlice> background;
    Ref<CustomLabel> caption, silverLabel;
};

}  // namespace game::vipDayReward
