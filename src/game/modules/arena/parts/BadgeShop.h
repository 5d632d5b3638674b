// The page of the points window on which the player buys cards and items with medals. The names of these
// classes call the medals badges.
#pragma once

#include "game/controls/shops/ArticleShop.h"

namespace game::arena {

class BadgeShopModel : public ArticleShopModel {
public:
    void initialize() override;

private:
    void onOpened(const Reply& reply);
};

class BadgeShopItemRenderer : public PricedItemRenderer {
public:
    BadgeShopItemRenderer() : PricedItemRenderer("medal") {}
};

class BadgeShopWin : public ArticleShopView {
public:
    BadgeShopWin() : ArticleShopView("medal") {}

protected:
    CellFactory itemRendererFactory() override { return cells<BadgeShopItemRenderer>(); }
};

class BadgeShopController : public ArticleShopController {
protected:
    void requestArticles() override;
    void buy(const Value& purchase) override;
};

}  // namespace game::arena
