// The tab that sells items for gold.
#pragma once

#include "game/controls/shops/ArticleShop.h"

namespace game::shop {

// Builds the item tab on the shared article shop: the model registers the list and purchase
// requests, the controller triggers them, and the view supplies the rows.
class ItemShopModel : public ArticleShopModel {
public:
    void initialize() override;
};

class ItemShopItemRenderer : public PricedItemRenderer {
public:
    ItemShopItemRenderer() : PricedItemRenderer("gold") {}
};

class ItemShopView : public ArticleShopView {
public:
    // The rows name their currency separately, so a change must be made in both places.
    ItemShopView() : ArticleShopView("gold") {}

protected:
    CellFactory itemRendererFactory() override { return cells<ItemShopItemRenderer>(); }
};

class ItemShopController : public ArticleShopController {
protected:
    void requestArticles() override;
    void buy(const Value& purchase) override;
};

}  // namespace game::shop
