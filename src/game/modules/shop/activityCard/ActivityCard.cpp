/*
 * Loads single cards, shows them and sends the purchases. The controller requests the list, the
 * model turns the reply into articles and raises "actCardShopResult", and the view then shows
 * either the articles or a notice that there are none.
 */
#include "game/modules/shop/activityCard/ActivityCard.h"

#include "game/controls/Create.h"
#include "game/controls/shops/Prices.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/shop/ActCardItemData.h"

namespace game::shop {

namespace {

// Sent as `m_type` when the list is loaded and as `p_type` when a card is bought, so that both
// requests concern the same shop.
constexpr int ACTIVITY_CARD_TYPE = 1200;
constexpr int PAYMENT_IN_GOLD = 2;

Ref<TowerShopItemData> readArticle(const Value& entry) {
    const auto article = make<ActCardItemData>();
    setArticleCard(*article, entry["id"].toInt());
    // A fraction counts as a whole piece of gold: 9.2 becomes 10.
    article->need_money = roundedUp(entry["gold"].toReal());
    article->discount = entry["discount"].toText();
    return article;
}

}  // namespace

void ActivityCardModel::initialize() {
    addRequest("actCardShop", CardSetCmd::ACTIVITY_CARD_SHOP, [this](const Reply& reply) {
        // The articles must be set before the event, because the view checks on the event whether
        // the list is empty.
        setArticles(reply.value["shopPackageListVO"], readArticle);
        dispatch("actCardShopResult");
    });
    addService("actCardBuyShop", CardSetCmd::ACTIVITY_CARD_BUY, &ActivityCardModel::onBought,
               {.dropsRepeats = true,
                .unansweredNotice = UnansweredNotice::MaybePaid,
                .reloadService = "actCardShop"});
}

void ActivityCardView::initialize() {
    ArticleShopView::initialize();
    emptyNotice = addNotice("shop_zanwu");
    // Stays hidden until the first reply, so that a list that is still loading does not look
    // empty.
    emptyNotice->setVisible(false);
    model()->on("actCardShopResult", this, &ActivityCardView::onfinashCreateList);
}

void ActivityCardView::onfinashCreateList() {
    const bool isEmpty = shopItemList_->dataProvider()->isEmpty();
    emptyNotice->setVisible(isEmpty);
    // The balance and the page numbers are shown exactly when the notice is not.
    setAllVisible(!isEmpty, balance, pageNumberPanel, lblPage);
}

void ActivityCardController::requestArticles() {
    model()->request("actCardShop", {{"m_type", ACTIVITY_CARD_TYPE}});
}

void ActivityCardController::buy(const Value& purchase) {
    model()->request("actCardBuyShop", {{"p_type", ACTIVITY_CARD_TYPE},
                                        {"p_id", purchase["item_id"]},
                                        {"b_type", PAYMENT_IN_GOLD},
                                        {"num", purchase["num"]}});
}

}  // namespace game::shop
