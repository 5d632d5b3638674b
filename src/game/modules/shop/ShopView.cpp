/*
 * Builds the shop's window: the constructor places the pages, and initialize() adds the frame, the
 * bottom bar and the tabs. On a change of tab, changeChild() shows or hides the shared bottom bar.
 */
#include "game/modules/shop/ShopView.h"

#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/manager/GameConfig.h"
#include "game/modules/shop/parts/BottomBar.h"

namespace game::shop {

namespace {

/// With this width, all seven tabs fit beside the close button.
constexpr double NARROW_TAB_WIDTH = 118;

}  // namespace

ShopView::ShopView() {
    tearPackageView->place(20, 70, 920, 560);
    creditsExchangeView->place(20, 70, 920, 560);
    vipPurchaseView->place(10, 80, 940, 550);
    for (View* page : std::initializer_list<View*>{activityView.get(), itemShopView.get(),
                                                   blueDiamondView.get(), limitTimeView.get()})
        page->place(30, 88);
}

void ShopView::initialize() {
    setSize(GameConfig::winWidth, GameConfig::winHeight);
    createTabBackground();
    bottomBar = add(createBottomBar(100), 9, 531);
    createImgBorder();
    createBorder();
    // `pages` and `labels` must keep the same order, since a label belongs to the page at its
    // index. The first five must also follow the enum Tab: blueDiamondView is at 2, which is
    // BLUE_DIAMONDS.
    std::vector<Ref<DisplayObject>> pages{tearPackageView, itemShopView, blueDiamondView, vipPurchaseView,
                                          limitTimeView};
    std::vector<std::string> labels{text("shop_cardPackage"), text("shop_item"), text("shop_blueDiamond"),
                                    text("shop_vipPurchase"), text("shop_limitTimePurchase")};
    // These two pages are added at the end. So the other tabs keep the indexes by which other features open
    // them.
    if (areHiddenFeaturesShown()) {
        pages.insert(pages.end(), {activityView, creditsExchangeView});
        labels.insert(labels.end(), {text("shop_activityCard"), text("shop_creditsExchange")});
    }
    setChildren(std::move(pages));
    setTabBarDataProvider(labels);
    // The seven tabs take 7 * 118 = 826 in width, not counting gaps.
    if (areHiddenFeaturesShown())
        for (int tab = 0; tab < tabBar()->count(); ++tab)
            tabBar()->tab(tab)->setWidth(NARROW_TAB_WIDTH);
}

void ShopView::changeChild(int index) {
    TabWindow::changeChild(index);
    // Only tabs 0 and 3 use the shared bar. The slot machine, at index 6, adds a bar of its own.
    setBottumVisible(index == PACKS || index == VIP_PACKS);
}

}  // namespace game::shop
