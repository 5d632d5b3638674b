/*
 * Loads the articles that are sold for medals, and buys them. Opening the shop stores the player's
 * medals and turns the server's offers into articles. An accepted purchase requests the shop
 * again, so the medals and the articles are both renewed from the server. The controller only
 * passes the view's wishes on to these two requests.
 */
#include "game/modules/arena/parts/BadgeShop.h"

#include "game/manager/DataManager.h"
#include "game/net/cmd/ArenaCmd.h"
#include "game/records/common/UserData.h"

namespace game::arena {

namespace {

Ref<TowerShopItemData> readArticle(const Value& offer) {
    const auto article = make<TowerShopItemData>();
    const bool isCard = offer["shop_type"].toInt() == TowerShopItemData::CARD;
    (isCard ? setArticleCard : setArticleItem)(*article, offer["item_id"].toInt());
    article->need_money = offer["need_money"].toInt();
    // Cards have no level requirement here, so a need_lv in a card's offer is ignored.
    article->need_lv = isCard ? 0 : offer["need_lv"].toInt();
    article->enable = article->need_money < DataManager::userData->medal;
    return article;
}

}  // namespace

void BadgeShopModel::initialize() {
    addRequest("openMedalShop", ArenaCmd::OPEN_MEDAL_SHOP, &BadgeShopModel::onOpened);
    const auto onAnswered = [this](const Reply& reply) {
        onBought(reply);
        if (reply.accepted())
            request("openMedalShop");
    };
    addService("buyMedalShop", ArenaCmd::BUY_MEDAL_ITEM, onAnswered,
               {.dropsRepeats = true,
                .unansweredNotice = UnansweredNotice::MaybePaid,
                .reloadService = "openMedalShop"});
}

void BadgeShopModel::onOpened(const Reply& reply) {
    // The medals must be stored before the articles are read, because readArticle() compares each
    // price with them.
    DataManager::userData->updateValue("medal", reply.value["medal"].toInt());
    setArticles(reply.value["shopListVO"], readArticle);
}

void BadgeShopController::requestArticles() {
    model()->request("openMedalShop");
}

void BadgeShopController::buy(const Value& purchase) {
    model()->request("buyMedalShop", purchase);
}

}  // namespace game::arena
