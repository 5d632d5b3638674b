/*
 * Sells items and cards for blue diamonds. The controller requests the list and passes on
 * purchases, and the model turns the server's entries into articles. The view adds a help button
 * to the common shop page, and the help can lead to the online activity.
 */
#include "game/modules/shop/blueDiamond/BlueDiamond.h"

#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/shops/Prices.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/net/cmd/CardSetCmd.h"

namespace game::shop {

namespace {

// The price of a card is rounded down, and that of an item is rounded up.
Ref<TowerShopItemData> readArticle(const Value& entry) {
    const auto article = make<TowerShopItemData>();
    // The two kinds round differently: a price of 12.5 becomes 12 for a card and 13 for an item.
    // Only items take their type and required level from the entry.
    if (entry["shop_type"].toInt() == TowerShopItemData::CARD) {
        setArticleCard(*article, entry["item_id"].toInt());
        article->need_money = entry["need_money"].toInt();
    } else {
        setArticleItem(*article, entry["item_id"].toInt());
        article->shop_type = entry["shop_type"].toInt();
        article->need_money = roundedUp(entry["need_money"].toReal());
        article->need_lv = entry["need_lv"].toInt();
    }
    return article;
}

}  // namespace

void BlueDiamondModel::initialize() {
    addService("buleOpenShop", CardSetCmd::BLUE_OPEN_SHOP,
               [this](const Reply& reply) { setArticles(reply.value["shopListVO"], readArticle); },
               {.result = ResultAt::None});
    // Repeats are dropped because a second request would be a second purchase. The list is named
    // as the service to reload.
    addService("buleBuyShop", CardSetCmd::BLUE_BUY_SHOP, &BlueDiamondModel::onBought,
               {.result = ResultAt::TopLevel,
                .dropsRepeats = true,
                .unansweredNotice = UnansweredNotice::MaybePaid,
                .reloadService = "buleOpenShop"});
}

void BlueDiamondView::initialize() {
    ArticleShopView::initialize();
    const auto btnHelp = add(pictureButton("question", {}, {}, "sceneIcons"), 668, 488);
    btnHelp->onTap(this, &BlueDiamondView::showBlueDiamondHelp)->setName("blueDiamondHelp");
}

void BlueDiamondView::showBlueDiamondHelp() {
    const auto onAnswer = [](unsigned answer) {
        // Any answer other than OK leaves the player on this page.
        if (answer == CustomAlert::OK)
            openFeature("onlineActivity");
    };
    CustomAlert::show(text("bluediamond_alert"), true, {this, onAnswer}, text("provisions_state1"));
}

void BlueDiamondController::requestArticles() {
    model()->request("buleOpenShop");
}

void BlueDiamondController::buy(const Value& purchase) {
    // The purchase goes out unchanged, so its field names are the server's parameters. A field
    // renamed where the purchase is put together would change the request.
    model()->request("buleBuyShop", purchase);
}

}  // namespace game::shop
