/*
 * Passes the requests of the window to the services of the model, and the results of the model to
 * the tab that shows them. The two sides know each other's events only through the names that are
 * paired here.
 */
#include "game/modules/astrology/AstrologyController.h"

#include "engine/core/Event.h"
#include "game/modules/astrology/parts/AstrologyWin.h"
#include "game/modules/astrology/parts/ChipShopWin.h"

namespace game::astrology {

void AstrologyController::initialize() {
    requestOn("openDivineListRequest", "OPEN_DIVINE_LIST");
    requestOn("divineDealRequest", "DIVINE_DEAL");
    requestOn("upTopRequest", "UP_TOP");
    requestOn("getSkillStoreRequest", "GET_SKILL_STORE");
    requestOn("buyStoreSkillRequest", "BUY_STORE_SKILL");
    requestOn("getDivineAwardRequest", "GET_DIVINE_AWARD");
    gameEvents().on("BackInGame", view(), &AstrologyView::requestTabData);

    // AstrologyView::settle() creates both tabs, so it must have run before this point.
    AstrologyWin* astrologyWin = view()->astrologyWin();
    ChipShopWin* chipShopWin = view()->chipShopWin();
    model()->on("openDivineListResult", astrologyWin,
                [astrologyWin](Event& event) { astrologyWin->setData(event.data); });
    model()->on("divineDealResult", astrologyWin,
                [astrologyWin](Event& event) { astrologyWin->showDivination(event.data); });
    model()->on("removeFcResult", astrologyWin, &AstrologyWin::removeFc);
    model()->on("getSkillStoreResult", chipShopWin, &ChipShopWin::onfinashCreateList);
    model()->on("closeComfirm", chipShopWin, [chipShopWin] { chipShopWin->comfirmRemove(); });
    // Loading the shop again after a purchase also refreshes the chip counts, because onShop()
    // stores them.
    model()->on("buyStoreSkillResult", this, [this] { model()->request("GET_SKILL_STORE"); });
}

}  // namespace game::astrology
