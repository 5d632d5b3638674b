// The cells of the page with the VIP levels.
#pragma once

#include "game/controls/vip/VipRewardItemRender.h"

namespace game::vip {

/// Shows the privileges of a VIP level as a text, which scrolls if it is long. Its data is a VipData.
class VipSpetialItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 461, HEIGHT = 282;

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> heading, body;
    Ref<ScrollContainer> scroller;
};

/// Shows a reward for a VIP level. `style` sets the size: "card" or "item".
class VipRewardItemRenderer : public VipRewardItemRender {
public:
    explicit VipRewardItemRenderer(std::string_view style);
};

}  // namespace game::vip
