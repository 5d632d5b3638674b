/*
 * Lays out one sale article and keeps its buy button in step with the waiting time. commitData()
 * fills in the article and starts the countdown if needed; each change of the countdown then calls
 * showLimit(), which sets the button and the lower label together.
 */
#include "game/modules/shop/limitTimePurchase/items/LimitTimeItemRenderer.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/IconText.h"
#include "game/controls/Ink.h"
#include "game/manager/DataManager.h"
#include "game/records/common/ReStoreData.h"
#include "game/utils/StringTranslator.h"

namespace game::shop {

void LimitTimeItemRenderer::initialize() {
    ShopItemRenderer::initialize();
    setSize(295, 230);
    cellPanel->setHeight(230);
    // The two prices added below replace the single price of the base class.
    lblGoodsPrice->setVisible(false);
    oldPrice = addPrice("tower_oldCost", 62);
    // Added after the old price, so it lies across that figure.
    add(picture("vipPurchase/dead-icon", "modulesUI2"), 208, 65, 52, 24);
    newPrice = addPrice("tower_newCost", 106);
    newPrice->setFormat(textFormat(24, Ink::ACCENT, true));
    newPrice->setY(103);
    add(panel(Panel::PANEL_EIGHTTEEN), 8, 158, 174, 62);
    stockLabel = add(label(18, 0xFFFFFF), 12, 164);
    limitLabel = add(label(18, 0xFFFFFF), 12, 190);
    limitLabel->setMarkup(true);
    btnGoodsBuy->place(186, 164);
    coolDown->on("change", this, &LimitTimeItemRenderer::showLimit);
}

Ref<CustomLabel> LimitTimeItemRenderer::addPrice(std::string_view key, double y) {
    add(label(20, 0xFFFFFF, text(key) + "："), 122, y);
    centreOn(add(currencyIcon("gold")), {196, y + 14});
    return add(label(20, 0xFFFFFF), 216, y, 72);
}

// The waiting time counts from the arrival of the data. With a `coldtime` of 30 and 12 seconds
// passed, 18 remain: the countdown starts at 19, and the label shows 18.
void LimitTimeItemRenderer::commitData() {
    ShopItemRenderer::commitData();
    // The row may have shown another article before, whose countdown must not go on.
    coolDown->stop();
    const auto article = data<LimitTimeItemData>();
    if (!article)
        return;
    if (const auto itemData = DataManager::getReStoreDataByItemID(article->item_id))
        lblGoodsName->setText(itemData->item_name);
    oldPrice->setText(std::to_string(article->op));
    newPrice->setText(std::to_string(article->np));
    stockLabel->setText(text("tower_leaveTime") + std::to_string(article->all_lim));
    // Enable the button one second later than necessary, so that the server certainly accepts the purchase.
    // During this second, the countdown shows 0.
    if (const double secondsToWait = article->coldtime - article->secondsSinceReceived();
        article->coldtime > 0 && secondsToWait > -1)
        coolDown->start(secondsToWait + 1);
    // Needed even without a countdown, since then no "change" event would set the button and the
    // label.
    showLimit();
}

void LimitTimeItemRenderer::showLimit() {
    const auto article = data<LimitTimeItemData>();
    if (!article)
        return;
    const int secondsLeft = coolDown->secondsLeft();
    // Both conditions must hold: the wait is over, and the stock is not 0.
    btnGoodsBuy->setEnabled(secondsLeft == 0 && article->all_lim != 0);
    limitLabel->setText(secondsLeft > 0
                            ? text("shop_coolDown") +
                                  coloured("#ff5040", StringTranslator::formatTime(secondsLeft - 1))
                            : text("tower_personLimit") + std::to_string(article->per_cur) + "/" +
                                  std::to_string(article->per_max));
}

void LimitTimeItemRenderer::confirmBuyItemHandler(Event&) {
    if (const auto article = data<LimitTimeItemData>())
        bubble("buyRewardResquset", {{"sid", article->sid}, {"num", 1}});
}

}  // namespace game::shop
