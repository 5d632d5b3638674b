#include "game/modules/shop/activityCard/ActivityCard.h"

#include "game/controls/Create.h"
#include "game/controls/shops/Prices.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/shop/ActCardItemData.h"

namespace game::shop {

namespace {

constexpr int ACTIVITY_CARDS = 1200;
constexpr int FOR_GOLD = 2;

Ref<TowerShopItemData> readArticle(const Value& entry) {
    const auto article = make<ActCardItemData>();
    offerCard(*article, entry["id"].toInt());
    article->need_money = roundedUp(entry["gold"].toReal());
    article->discount = entry["discount"].toText();
    return article;
}

}  // namespace

void ActivityCardModel::initialize() {
    addService("actCardShop", CardSetCmd::DEST, CardSetCmd::ACTIVITY_CARD_SHOP, [this](const Reply& reply) {
        if (!reply.acceptedOrTold())
            return;
        showArticles(reply.value["shopPackageListVO"], readArticle);
        dispatch("actCardShopResult");
    });
    addService("actCardBuyShop", CardSetCmd::DEST, CardSetCmd::ACTIVITY_CARD_BUY,
               &ActivityCardModel::onBought,
               {.once = true, .unanswered = Unanswered::MaybePaid, .asksAgain = "actCardShop"});
}

void ActivityCardView::initialize() {
    ArticleShopView::initialize();
    nothingToSell = addNotice("shop_zanwu");
    nothingToSell->setVisible(false);
    model()->on("actCardShopResult", this, &ActivityCardView::onfinashCreateList);
}

void ActivityCardView::onfinashCreateList() {
    const bool isEmpty = articles->dataProvider()->isEmpty();
    nothingToSell->setVisible(isEmpty);
    setAllVisible(!isEmpty, balance, pnlPage, lblPage);
}

void ActivityCardController::open() {
    model()->request("actCardShop", {{"m_type", ACTIVITY_CARDS}});
}

void ActivityCardController::buy(const Value& purchase) {
    model()->request("actCardBuyShop", {{"p_type", ACTIVITY_CARDS},
                                        {"p_id", purchase["item_id"]},
                                        {"b_type", FOR_GOLD},
                                        {"num", purchase["num"]}});
}

}  // namespace game::shop
