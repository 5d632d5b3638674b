// The cells of the VIP levels' page.
#pragma once

#include "game/controls/vip/VipRewardItemRender.h"

namespace game::vip {

/// The privileges of one level, a VipData. They scroll when there are too many.
class VipSpetialItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 461, HEIGHT = 282;

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> heading, body;
    Ref<ScrollContainer> sheet;
};

/// A gift in the size of a "card" or of an "item".
class VipRewardItemRenderer : public VipRewardItemRender {
public:
    explicit VipRewardItemRenderer(std::string_view style);
};

}  // namespace game::vip
