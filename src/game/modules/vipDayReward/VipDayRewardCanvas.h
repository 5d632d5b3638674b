// The daily silver of every VIP level, with the player's own in gold.
#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/BaseListItemRenderer.h"

namespace game::vipDayReward {

class VipDayRewardCanvas : public Control {
public:
    /// The server's rows, from level 1 on.
    void setData(const Value& rows, int ownLevel);

protected:
    void initialize() override;

private:
    Ref<List> list;
};

class VipDayRewardItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<NineSlice> plate;
    Ref<CustomLabel> words, silver;
};

}  // namespace game::vipDayReward
