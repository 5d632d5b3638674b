/*
 * Connects the item tab to the server. The controller passes page openings and confirmed purchases
 * to the model as named requests, and the model turns each entry of the reply into a priced
 * article for the grid.
 */
#include "game/modules/shop/itemShop/ItemShop.h"

#include "game/controls/shops/Prices.h"
#include "game/net/cmd/SmithyCmd.h"
#include "game/records/shop/ActCardItemData.h"

namespace game::shop {

namespace {

Ref<TowerShopItemData> readArticle(const Value& entry) {
    const auto article = make<ActCardItemData>();
    setArticleItem(*article, entry["item_id"].toInt());
    // The price to pay is the product rounded up: a price of 15 with a discount of 0.5 gives 7.5,
    // so 8.
    article->need_money = roundedUp(decimalProduct(entry["price"].toReal(), entry["discount"].toReal()));
    article->discount = entry["discount"].toText();
    article->need_lv = entry["need_lv"].toInt();
    return article;
}

}  // namespace

void ItemShopModel::initialize() {
    addRequest("itemShop", SmithyCmd::GET_ITEM_LIST,
               [this](const Reply& reply) { setArticles(reply.value["stoneListVO"], readArticle); });
    addService("itemBuyShop", SmithyCmd::BUY_ITEM, &ItemShopModel::onBought,
               {.result = ResultAt::TopLevel,
                .dropsRepeats = true,
                .unansweredNotice = UnansweredNotice::MaybePaid,
                .reloadService = "itemShop"});
}

void ItemShopController::requestArticles() {
    model()->request("itemShop");
}

void ItemShopController::buy(const Value& purchase) {
    // Only these two fields are sent; `shop_type` and `sid` of the purchase are not used here.
    model()->request("itemBuyShop", {{"item_id", purchase["item_id"]}, {"num", purchase["num"]}});
}

}  // namespace game::shop
