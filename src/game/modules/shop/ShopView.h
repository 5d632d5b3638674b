// The window of the shop. Two of its seven pages have a tab only if areHiddenFeaturesShown() is true.
#pragma once

#include "game/controls/windows/TabWindow.h"
#include "game/modules/shop/activityCard/ActivityCard.h"
#include "game/modules/shop/blueDiamond/BlueDiamond.h"
#include "game/modules/shop/creditsExchange/CreditsExchangeView.h"
#include "game/modules/shop/itemShop/ItemShop.h"
#include "game/modules/shop/limitTimePurchase/LimitTime.h"
#include "game/modules/shop/tearPackage/TearPackageView.h"
#include "game/modules/shop/vipPurchase/VipPurchase.h"

namespace game::shop {

// Holds the pages from its construction on, so that ShopController and ShopModule can connect them
// whether or not initialize() has built the tabs yet.
class ShopView : public TabWindow {
public:
    // The indexes of the tabs, from 0 to 4. They must match the order of the pages in
    // initialize(). The two hidden pages follow as 5 and 6 and have no names here.
    enum Tab { PACKS, ITEMS, BLUE_DIAMONDS, VIP_PACKS, SALE };

    ShopView();

    // May only be called after initialize() has created the bar.
    void setBottumVisible(bool isVisible) { bottomBar->setVisible(isVisible); }

    const Ref<TearPackageView> tearPackageView = adopt(make<TearPackageView>());
    const Ref<ActivityCardView> activityView = adopt(make<ActivityCardView>());
    const Ref<ItemShopView> itemShopView = adopt(make<ItemShopView>());
    const Ref<BlueDiamondView> blueDiamondView = adopt(make<BlueDiamondView>());
    const Ref<CreditsExchangeView> creditsExchangeView = adopt(make<CreditsExchangeView>());
    const Ref<VipPurchaseView> vipPurchaseView = adopt(make<VipPurchaseView>());
    const Ref<LimitTimeView> limitTimeView = adopt(make<LimitTimeView>());

protected:
    void initialize() override;
    void changeChild(int index) override;

private:
    // Null until initialize() runs.
    Ref<Container> bottomBar;
};

}  // namespace game::shop
