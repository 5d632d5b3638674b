// What the pages share that sell articles from a grid: the list, the purse, the row and the purchase.
#pragma once

#include "game/base/Controller.h"
#include "game/base/Model.h"
#include "game/controls/IconText.h"
#include "game/controls/items/ShopItemRenderer.h"
#include "game/controls/windows/TowerShopWin.h"
#include "game/modules/shop/parts/Balance.h"

namespace game::shop {

/// Raises "actCardShopResult" when there are new articles, and "closeComfirm" when a purchase is answered.
class ArticleShopModel : public Model {
public:
    const Ref<ListCollection> allShopItemCollection = make<ListCollection>();

protected:
    using Reader = Ref<TowerShopItemData> (*)(const Value& entry);

    /// A reply without a list changes nothing.
    void showArticles(const Value& entries, Reader read);
    /// Done or not, the player reads what the server says.
    void onBought(const Reply& reply);
};

/// Makes an article stand for an item, or for a card.
void offerItem(TowerShopItemData& article, int id);
void offerCard(TowerShopItemData& article, int id);

class ArticleShopView : public TowerShopWin {
protected:
    /// By its field in the player's record.
    explicit ArticleShopView(std::string currency) : currency(std::move(currency)) {}

    void initialize() override;
    /// Large words in the middle, for a page without articles.
    Ref<DisplayObject> addNotice(std::string_view key);

    Ref<Balance> balance;

private:
    const std::string currency;
};

/// Asks for the articles whenever its page is shown, and sends what the player confirms.
class ArticleShopController : public Controller {
protected:
    void initialize() override;

    virtual void open() = 0;
    /// `purchase` has item_id, num, shop_type and sid.
    virtual void buy(const Value& purchase) = 0;
};

/// A row with the icon of its currency, and a badge where the article has a discount.
class PricedItemRenderer : public ShopItemRenderer {
protected:
    explicit PricedItemRenderer(std::string currency) : currency(std::move(currency)) {}

    void initialize() override;
    void commitData() override;

private:
    const std::string currency;
    Ref<CustomLabel> price;
    Ref<Image> badge;
};

}  // namespace game::shop
