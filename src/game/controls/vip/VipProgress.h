// How far the next VIP level is: in a sentence, and as a bar with its numbers.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/CustomLabel.h"
#include "game/records/vip/VipInfoData.h"

namespace game {

/// The word art "VIP3". Beyond the levels that exist it is the nearest one.
Ref<Texture> vipLevelTexture(int level);

class VipProgress : public Control {
public:
    static constexpr double WIDTH = 444;

    /// It is empty until it is given a record.
    void setVipData(Ref<VipInfoData> standing) { update(this, vipData, std::move(standing), Flag::Data); }

protected:
    void initialize() override;
    void draw() override;

private:
    Ref<VipInfoData> vipData;
    Ref<CustomLabel> tip, points;
    Ref<NineSlice> fill;
};

}  // namespace game
