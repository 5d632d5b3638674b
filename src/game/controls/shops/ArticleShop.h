// The base classes for a page with a shop that shows its articles in a grid: the model, the view, the
// controller and the cell of an article.
#pragma once

#include "game/base/Controller.h"
#include "game/base/Model.h"
#include "game/controls/IconText.h"
#include "game/controls/shops/Balance.h"
#include "game/controls/shops/ShopItemRenderer.h"
#include "game/controls/shops/TowerShopWin.h"

namespace game {

/// Raises "closeComfirm" when a purchase has succeeded or failed.
class ArticleShopModel : public Model {
public:
    /// Requests a purchase, unless an earlier one is still unanswered. `total` is the whole price.
    void buy(std::string_view service, const Value& purchase, std::int64_t total);

    const Ref<ListCollection> allShopItemCollection = make<ListCollection>();

protected:
    using ArticleFactory = Ref<TowerShopItemData> (*)(const Value& entry);

    /// Shows the articles of a reply. `createArticle` is called for each entry. If `entries` is not a list,
    /// nothing changes.
    void setArticles(const Value& entries, ArticleFactory createArticle);
    /// Shows the server's message, and raises "closeComfirm". Call this whether the purchase has succeeded or
    /// not.
    void onBought(const Reply& reply);

    /// The whole price of the last purchase. Some shops subtract it from the player's balance themselves,
    /// because the reply does not contain the new balance.
    std::int64_t itemPrice = 0;
};

/// Fills the fields of an article that sells this item.
void setArticleItem(TowerShopItemData& article, int id);
/// Fills the fields of an article that sells this card.
void setArticleCard(TowerShopItemData& article, int id);

class ArticleShopView : public ViewOf<ArticleShopModel, TowerShopWin> {
protected:
    /// `currency` is the name of the currency's field in UserData, for example "medal".
    explicit ArticleShopView(std::string currency) : currency(std::move(currency)) {}

    void initialize() override;
    /// Adds a large text in the middle, for a page without articles. `key` is the key of the text.
    Ref<DisplayObject> addNotice(std::string_view key);

    Ref<Balance> balance;

private:
    const std::string currency;
};

/// Requests the articles whenever the page is shown, and sends the purchases that the player has confirmed.
class ArticleShopController : public ControllerOf<ArticleShopModel, TowerShopWin> {
protected:
    void initialize() override;

    virtual void requestArticles() = 0;
    /// Sends a purchase. `purchase` has the fields item_id, num, shop_type and sid, and can be sent
    /// unchanged.
    virtual void buy(const Value& purchase) = 0;
};

/// An article with the icon of its currency, and with a mark if there is a discount.
class PricedItemRenderer : public ShopItemRenderer {
protected:
    explicit PricedItemRenderer(std::string currency) : currency(std::move(currency)) {}

    void initialize() override;
    void commitData() override;

private:
    const std::string currency;
    Ref<CustomLabel> lblPrice;
};

}  // namespace game
