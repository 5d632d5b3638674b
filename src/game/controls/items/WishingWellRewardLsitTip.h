// The reward strip for a stake that came back larger: what was paid, an arrow, what was gained.
//
//     WishingWellRewardLsitTip::show(500, "S", {.redDiamond = 20});
#pragma once

#include "game/controls/cards/GoodsCardItremRenderer.h"
#include "game/controls/items/RewardListTip.h"

namespace game {

class WishingWellRewardLsitTip : public RewardListTip {
public:
    /// Nothing is shown without a gain. `rewards` are further entries, as for every strip.
    static void show(int consume, std::string_view paidIn, const RewardAmounts& gained,
                     const Value& rewards = {});

protected:
    void initialize() override;
    CellFactory itemRendererFactory() override;

private:
    const Ref<GoodsCardItremRenderer> stake = make<GoodsCardItremRenderer>();
};

}  // namespace game
