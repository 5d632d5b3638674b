// The reward strip for the wishing well and the gem mine. It shows what the player has paid, an arrow, and
// what he got for it.
//
//     WishingWellRewardLsitTip::show(500, "S", {.redDiamond = 20});
#pragma once

#include "game/controls/cards/GoodsCardItremRenderer.h"
#include "game/controls/items/RewardListTip.h"

namespace game {

class WishingWellRewardLsitTip : public RewardListTip {
public:
    /// Shows the strip, unless the player got nothing. `consume` is the amount that was paid, in `currency`.
    /// `rewards` are additional rewards, as in every strip.
    static void show(int consume, std::string_view currency, const RewardAmounts& gained,
                     const Value& rewards = {});

protected:
    void initialize() override;
    CellFactory itemRendererFactory() override;

private:
    const Ref<GoodsCardItremRenderer> paidCell = make<GoodsCardItremRenderer>();
};

}  // namespace game
