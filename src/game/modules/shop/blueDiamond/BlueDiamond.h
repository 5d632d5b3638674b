// The tab that sells items and cards for blue diamonds.
#pragma once

#include "game/controls/shops/ArticleShop.h"

namespace game::shop {

// Registers the two services that BlueDiamondController requests by name. It raises no event of
// its own when the list arrives.
class BlueDiamondModel : public ArticleShopModel {
public:
    void initialize() override;
};

// Names the same currency as BlueDiamondView, so that prices and balance agree.
class BlueShopItemRenderer : public PricedItemRenderer {
public:
    BlueShopItemRenderer() : PricedItemRenderer("gold_ticket") {}
};

class BlueDiamondView : public ArticleShopView {
public:
    BlueDiamondView() : ArticleShopView("gold_ticket") {}

protected:
    void initialize() override;
    CellFactory itemRendererFactory() override { return cells<BlueShopItemRenderer>(); }

private:
    void showBlueDiamondHelp();
};

// Its service names must match those registered in BlueDiamondModel::initialize().
class BlueDiamondController : public ArticleShopController {
protected:
    void requestArticles() override;
    void buy(const Value& purchase) override;
};

}  // namespace game::shop
