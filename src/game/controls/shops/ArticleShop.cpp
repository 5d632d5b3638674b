/*
 * Carries a shop page from its list of articles to a finished purchase. When the page is shown,
 * the controller requests the articles, and the reply fills the collection that the view's grid
 * displays. A confirmed "buyShopItem" goes to the derived controller's buy, which can pass it on
 * to the model with the whole price. The reply ends in "closeComfirm", and the view answers that
 * with comfirmRemove. A derived shop supplies the requests, the currency and the function that
 * creates an article.
 */
#include "game/controls/shops/ArticleShop.h"

#include "engine/core/Event.h"
#include "game/controls/AmountText.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/records/shop/ActCardItemData.h"

namespace game {

namespace {

constexpr int ITEM_SHOP_TYPE = 2;

}  // namespace

void ArticleShopModel::setArticles(const Value& entries, ArticleFactory createArticle) {
    if (!entries.isArray())
        return;
    // The new list is built completely before it replaces the old one. Entries that are not
    // objects are skipped, so an array without any object empties the shop.
    std::vector<Ref<TowerShopItemData>> articles;
    for (const Value& entry : entries)
        if (entry.isObject())
            articles.push_back(createArticle(entry));
    allShopItemCollection->replaceAll(articles);
}

void ArticleShopModel::buy(std::string_view service, const Value& purchase, std::int64_t total) {
    if (isWaiting(service))
        return;
    // The price is stored only after the check above. A second tap during a pending purchase
    // therefore can't overwrite the price that belongs to the awaited reply.
    itemPrice = total;
    request(service, purchase);
}

void ArticleShopModel::onBought(const Reply& reply) {
    if (!reply.result().msg.empty())
        CustomAlert::show(reply.result().msg);
    // This is raised even when the message is empty, so the confirmation never depends on the
    // server sending a text.
    dispatch("closeComfirm");
}

void setArticleItem(TowerShopItemData& article, int id) {
    article.shop_type = ITEM_SHOP_TYPE;
    article.item_id = id;
    article.equipItemData = DataManager::getItemByID(id);
}

void setArticleCard(TowerShopItemData& article, int id) {
    article.shop_type = TowerShopItemData::CARD;
    article.item_id = id;
    article.cardItemData = DataManager::getCardByID(id);
}

void ArticleShopView::initialize() {
    TowerShopWin::initialize();
    setSize(900, 540);
    // The window around this page already has a frame and a close button.
    setAllVisible(false, closeButton(), border(), lblBalanceTitle, lblPaymentHint, clTowerGold_);
    if (background())
        background()->setVisible(false);
    buyWinState_->setCurrency(currency);
    balance = add(make<Balance>(currency), 720, 492);
    shopItemList_->setDataProvider(model()->allShopItemCollection);
}

// The text has a panel behind it, because the articles of an old sale may still be visible there.
Ref<DisplayObject> ArticleShopView::addNotice(std::string_view key) {
    const auto notice = add(panel(Panel::PANEL_TWENTYONE), 270, 190, 360, 120);
    centreOn(notice->add(label("font48_bold", text(key))), {180, 60});
    notice->setTouchable(false);
    // Without this, the list's own note for an empty list could appear together with the notice.
    shopItemList_->setEmptyNote(nullptr);
    return notice;
}

void ArticleShopController::initialize() {
    callWhenShown([this] { requestArticles(); });
    view()->on("buyShopItem", this, [this](Event& event) { buy(event.data); });
    model()->on("closeComfirm", view(), &TowerShopWin::comfirmRemove);
}

void PricedItemRenderer::initialize() {
    ShopItemRenderer::initialize();
    // The base class still writes its price into this label, but the cell shows the price in
    // `lblPrice`, beside the currency icon.
    lblGoodsPrice->setVisible(false);
    add(label(20, 0xFFFFFF, text("tower_cost") + "："), 122, 58);
    centreOn(add(currencyIcon(currency)), {192, 72});
    lblPrice = add(label(20, 0xFFFFFF), 210, 58, 76);
}

void PricedItemRenderer::commitData() {
    ShopItemRenderer::commitData();
    // The same check in the base class only leaves the base method, so it is needed here again.
    if (!dataVO())
        return;
    lblPrice->setText(priceAmountText(dataVO()->need_money));
    const auto article = data<ActCardItemData>();
    // An article of another type counts as full price. The call is made for it too, because it
    // hides a mark left by the cell's previous article.
    showDiscount(article ? leadingReal(article->discount) : 1);
}

}  // namespace game
