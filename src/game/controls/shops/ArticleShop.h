// What the pages share that sell articles from a grid: the list, the purse, the row and the purchase.
#pragma once

#include "game/base/Controller.h"
#include "game/base/Model.h"
#include "game/controls/IconText.h"
#include "game/controls/shops/Balance.h"
#include "game/controls/shops/ShopItemRenderer.h"
#include "game/controls/shops/TowerShopWin.h"

namespace game {

/// Raises "closeComfirm" when a purchase is answered.
class ArticleShopModel : public Model {
public:
    /// Asks for a purchase by a service that takes one at a time, and keeps its total for the answer.
    void buy(std::string_view service, const Value& purchase, std::int64_t total);

    const Ref<ListCollection> allShopItemCollection = make<ListCollection>();

protected:
    using Reader = Ref<TowerShopItemData> (*)(const Value& entry);

    /// A reply without a list changes nothing.
    void showArticles(const Value& entries, Reader read);
    /// Done or not, the player reads what the server says.
    void onBought(const Reply& reply);

    /// What the purchase costs that is being answered, where the server does not tell what is left.
    std::int64_t itemPrice = 0;
};

/// Makes an article stand for an item, or for a card.
void offerItem(TowerShopItemData& article, int id);
void offerCard(TowerShopItemData& article, int id);

class ArticleShopView : public TowerShopWin {
protected:
    /// By its field in the player's record, such as "medal".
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
    /// `purchase` has item_id, num, shop_type and sid, and goes out as it is.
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
};

}  // namespace game
