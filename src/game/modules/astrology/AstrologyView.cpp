#include "game/modules/astrology/AstrologyView.h"

#include "game/controls/Create.h"
#include "game/manager/Atlases.h"
#include "game/modules/astrology/AstrologyModel.h"
#include "game/modules/astrology/parts/AstrologyWin.h"
#include "game/modules/astrology/parts/ChipShopWin.h"

namespace game::astrology {

AstrologyView::AstrologyView() = default;
AstrologyView::~AstrologyView() = default;

void AstrologyView::settle(Model* settled, IAssetFactory* assets) {
    TabWindow::settle(settled, assets);
    wheel = make<AstrologyWin>(model<AstrologyModel>());
    shop = make<ChipShopWin>(model<AstrologyModel>());
}

void AstrologyView::initialize() {
    Atlases::keepFor(this, "divination");
    Atlases::keepFor(this, "lights");
    TabWindow::initialize();
    wheel->place(13, 84);
    shop->place(30, 90);
    setChildren({wheel, shop});
    setTabBarDataProvider({text("astrology_zhanxing"), text("astrology_zhanxingshop")});
    // Listen only now, after the first tab was selected. Its data is requested when the window appears.
    tabBar()->on("change", this, &AstrologyView::askForTab);
    on("addedToStage", this, &AstrologyView::askForTab);
}

void AstrologyView::askForTab() {
    if (isOnStage())
        dispatch(lastSelectedIndex() == 0 ? "openDivineListRequest" : "getSkillStoreRequest");
}

}  // namespace game::astrology
