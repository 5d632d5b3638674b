// The page that sells single cards for gold.
#pragma once

#include "game/controls/shops/ArticleShop.h"

namespace game::shop {

/// Raises "actCardShopResult" when the articles have been loaded.
class ActivityCardModel : public ArticleShopModel {
public:
    void initialize() override;
};

class ActivityCardItemRenderer : public PricedItemRenderer {
public:
    ActivityCardItemRenderer() : PricedItemRenderer("gold") {}
};

class ActivityCardView : public ArticleShopView {
public:
    ActivityCardView() : ArticleShopView("gold") {}

protected:
    void initialize() override;
    CellFactory itemRendererFactory() override { return cells<ActivityCardItemRenderer>(); }

private:
    void onfinashCreateList();

    Ref<DisplayObject> emptyNotice;
};

class ActivityCardController : public ArticleShopController {
protected:
    void requestArticles() override;
    void buy(const Value& purchase) override;
};

}  // namespace game::shop
