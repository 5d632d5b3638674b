#include "game/modules/astrology/AstrologyController.h"

#include "engine/core/Event.h"
#include "game/modules/astrology/AstrologyView.h"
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
    gameEvents().on("BackInGame", view<AstrologyView>(), &AstrologyView::askForTab);

    AstrologyWin* wheel = view<AstrologyView>()->astrologyWin();
    ChipShopWin* shop = view<AstrologyView>()->chipShopWin();
    model()->on("openDivineListResult", wheel, [wheel](Event& event) { wheel->setData(event.data); });
    model()->on("divineDealResult", wheel, [wheel](Event& event) { wheel->showDraw(event.data); });
    model()->on("removeFcResult", wheel, &AstrologyWin::removeFc);
    model()->on("getSkillStoreResult", shop, &ChipShopWin::onfinashCreateList);
    model()->on("closeComfirm", shop, [shop] { shop->comfirmRemove(); });
    model()->on("buyStoreSkillResult", this, [this] { model()->request("GET_SKILL_STORE"); });
}

}  // namespace game::astrology
