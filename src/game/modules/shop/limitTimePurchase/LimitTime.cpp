/*
 * Runs the limited-time sale from the server's reply to the page. The model loads the articles and
 * raises events, and the view answers them by switching between the sale and a notice. A row's
 * purchase event goes through the controller to the model, which then loads the sale again.
 */
#include "game/modules/shop/limitTimePurchase/LimitTime.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/modules/shop/limitTimePurchase/items/LimitTimeItemRenderer.h"
#include "game/net/cmd/SmithyCmd.h"

namespace game::shop {

namespace {

Ref<TowerShopItemData> readArticle(const Value& entry) {
    const auto article = make<LimitTimeItemData>();
    article->fill(entry);
    setArticleItem(*article, article->item_id);
    // The buyer pays the new price, `np`; the old one is only shown.
    article->need_money = article->np;
    return article;
}

}  // namespace

void LimitTimeModel::initialize() {
    addService("limitShop", SmithyCmd::OPEN_LIMIT_SHOP, &LimitTimeModel::onSaleLoaded);
    addRequest("limitBuyShop", SmithyCmd::BUY_LIMIT_SHOP, &LimitTimeModel::onBuy,
               {.result = ResultAt::TopLevel,
                .dropsRepeats = true,
                .unansweredNotice = UnansweredNotice::MaybePaid,
                .reloadService = "limitShop"});
}

// An empty reply, or an accepted one without a list, leaves the page as it is. A refusal hides the
// sale. The articles are set before "setTime" makes the sale visible.
void LimitTimeModel::onSaleLoaded(const Reply& reply) {
    if (reply.value.isNone())
        return;
    if (!reply.acceptedOrShowRefusal())
        return dispatch("hideChilders");
    if (!reply.value["listVO"].isArray())
        return;
    setArticles(reply.value["listVO"], readArticle);
    dispatch("setTime", reply.value["ltime"]);
}

void LimitTimeModel::onBuy() {
    // Load the sale again, because a purchase changes the stock and the player's limit.
    request("limitShop");
    CustomAlert::show(text("smithy_goumaichenggong"));
}

void LimitTimeView::initialize() {
    ArticleShopView::initialize();
    timePanel = add(panel(Panel::PANEL_EIGHTTEEN), 10, 492, 250, 36);
    const auto time = timePanel->add(label({.size = 20, .align = Align::Centre}), 0, 5, 250);
    saleCountdown->on("change", time.get(), [this, time = time.get()] {
        time->setText(text("shop_subTimes") + saleCountdown->text());
    });
    noSaleNotice = addNotice("shop_qidai");
    // Until a sale arrives, the page shows the notice. This call needs both the panel and the
    // notice, so it comes after their creation.
    showSaleState(false);
    model()->on("setTime", this, &LimitTimeView::updateTime);
    model()->on("hideChilders", this, [this] { showSaleState(false); });
}

CellFactory LimitTimeView::itemRendererFactory() {
    return cells<LimitTimeItemRenderer>();
}

void LimitTimeView::showSaleState(bool isOn) {
    setAllVisible(isOn, balance, timePanel);
    noSaleNotice->setVisible(!isOn);
}

void LimitTimeView::updateTime(Event& event) {
    showSaleState(true);
    saleCountdown->start(event.data.toInt());
}

void LimitTimeController::initialize() {
    requestWhenShown("limitShop");
    requestOn("buyRewardResquset", "limitBuyShop");
}

}  // namespace game::shop
