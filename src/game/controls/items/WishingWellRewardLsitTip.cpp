/*
 * Shows a payment beside its gain: it adds a cell for the paid currency to the usual strip and
 * moves the list to the right of an arrow. show fills that cell first and leaves the rest to
 * openWith.
 */
#include "game/controls/items/WishingWellRewardLsitTip.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/SharedInstance.h"
#include "game/controls/items/Rewards.h"

namespace game {

namespace {

class GainCell : public GoodsCardItremRenderer {
public:
    GainCell() { setTextFormat(20, 0x90EE90); }
};

}  // namespace

void WishingWellRewardLsitTip::show(int consume, std::string_view currency, const RewardAmounts& gained,
                                    const Value& rewards) {
    auto& tip = sharedInstance<WishingWellRewardLsitTip>();
    const Currency* paid = currencyOf(currency);
    // An unknown currency empties the cell, so that the shared strip doesn't keep an earlier
    // payment.
    tip.paidCell->setData(paid ? Value(currencyItem(paid->item, consume)) : Value());
    tip.openWith(rewards, gained);
}

void WishingWellRewardLsitTip::initialize() {
    RewardListTip::initialize();
    add(paidCell, 221, 50);
    centreOn(add(picture("alchemy/arrow", "modulesUI")), {width() / 2, 121});
    list->place(425, 50, 104, 142);
}

CellFactory WishingWellRewardLsitTip::itemRendererFactory() {
    return cells<GainCell>();
}

}  // namespace game
