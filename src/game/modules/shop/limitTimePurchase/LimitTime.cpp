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
    offerItem(*article, article->item_id);
    article->need_money = article->np;
    return article;
}

}  // namespace

void LimitTimeModel::initialize() {
    addService("limitShop", SmithyCmd::DEST, SmithyCmd::OPEN_LIMIT_SHOP, &LimitTimeModel::onSale);
    addService("limitBuyShop", SmithyCmd::DEST, SmithyCmd::BUY_LIMIT_SHOP, &LimitTimeModel::onBuy,
               {.result = ResultAt::TopLevel,
                .once = true,
                .unanswered = Unanswered::MaybePaid,
                .asksAgain = "limitShop"});
}

void LimitTimeModel::onSale(const Reply& reply) {
    if (reply.value.isNone())
        return;
    if (!reply.acceptedOrTold())
        return dispatch("hideChilders");
    if (!reply.value["listVO"].isArray())
        return;
    showArticles(reply.value["listVO"], readArticle);
    dispatch("setTime", reply.value["ltime"]);
}

void LimitTimeModel::onBuy(const Reply& reply) {
    if (!reply.acceptedOrTold())
        return;
    request("limitShop");
    CustomAlert::show(text("smithy_goumaichenggong"));
}

void LimitTimeView::initialize() {
    ArticleShopView::initialize();
    clock = add(panel(Panel::PANEL_EIGHTTEEN), 10, 492, 250, 36);
    const auto time = clock->add(label({.size = 20, .align = Align::Centre}), 0, 5, 250);
    remaining->on("change", time.get(),
                  [this, time = time.get()] { time->setText(text("shop_subTimes") + remaining->text()); });
    comingSoon = addNotice("shop_qidai");
    setSaleOn(false);
    model()->on("setTime", this, &LimitTimeView::updateTime);
    model()->on("hideChilders", this, [this] { setSaleOn(false); });
}

CellFactory LimitTimeView::itemRendererFactory() {
    return cells<LimitTimeItemRenderer>();
}

void LimitTimeView::setSaleOn(bool isOn) {
    setAllVisible(isOn, balance, clock);
    comingSoon->setVisible(!isOn);
}

void LimitTimeView::updateTime(Event& event) {
    setSaleOn(true);
    remaining->start(event.data.toInt());
}

void LimitTimeController::initialize() {
    requestWhenShown("limitShop");
    requestOn("buyRewardResquset", "limitBuyShop");
}

}  // namespace game::shop
