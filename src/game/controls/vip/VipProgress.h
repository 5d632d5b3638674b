// Shows how much the player still has to top up for the next VIP level, in a sentence and as a bar.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/CustomLabel.h"
#include "game/records/vip/VipInfoData.h"

namespace game {

/// Returns the picture of a text such as "VIP3". If there is no such level, returns the picture of the
/// nearest one.
Ref<Texture> vipLevelTexture(int level);

class VipProgress : public Control {
public:
    static constexpr double WIDTH = 444;

    /// Sets the player's VIP data. Before that, the bar is empty and there is no text.
    void setVipData(Ref<VipInfoData> info) { update(this, vipData, std::move(info), Flag::Data); }

protected:
    void initialize() override;
    void draw() override;

private:
    Ref<VipInfoData> vipData;
    Ref<CustomLabel> lblTip, lblPoints;
    Ref<NineSlice> imgFill;
};

}  // namespace game
