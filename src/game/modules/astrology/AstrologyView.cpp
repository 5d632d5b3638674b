/*
 * Creates the two tabs and decides which data to load. The tabs need the model, so settle()
 * creates them, and initialize() places them and adds the tab bar. From then on, a change of tab
 * or the appearance of the window leads to requestTabData().
 */
#include "game/modules/astrology/AstrologyView.h"

#include "game/controls/Create.h"
#include "game/manager/Atlases.h"
#include "game/modules/astrology/parts/AstrologyWin.h"
#include "game/modules/astrology/parts/ChipShopWin.h"

namespace game::astrology {

// Defined here and not in the header, because the header only declares the types of the two tabs.
AstrologyView::AstrologyView() = default;
AstrologyView::~AstrologyView() = default;

void AstrologyView::settle(Model* newModel, IAssetFactory* assets) {
    TabWindow::settle(newModel, assets);
    astrologyWin_ = make<AstrologyWin>(model());
    chipShopWin_ = make<ChipShopWin>(model());
}

void AstrologyView::initialize() {
    Atlases::loadForWindow(this, "divination");
    Atlases::loadForWindow(this, "lights");
    TabWindow::initialize();
    astrologyWin_->place(13, 84);
    chipShopWin_->place(30, 90);
    setChildren({astrologyWin_, chipShopWin_});
    setTabBarDataProvider({text("astrology_zhanxing"), text("astrology_zhanxingshop")});
    // Listen only now, after the first tab was selected. Its data is requested when the window appears.
    tabBar()->on("change", this, &AstrologyView::requestTabData);
    on("addedToStage", this, &AstrologyView::requestTabData);
}

void AstrologyView::requestTabData() {
    // The controller also calls this on "BackInGame", when the window may be closed. Then nothing
    // is requested.
    if (isOnStage())
        dispatch(lastSelectedIndex() == 0 ? "openDivineListRequest" : "getSkillStoreRequest");
}

}  // namespace game::astrology
