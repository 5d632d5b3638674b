/*
 * Passes events between the module, the window and the model, and holds hardly any state itself.
 * Events of the view become requests to the model, and the model's result events update the view
 * or start a follow-up request. The reports and the ladder also decide together whether the button
 * for a lost defence stands in front of the city.
 */
#include "game/modules/rankArena/RankArenaController.h"

#include "engine/core/Event.h"
#include "game/base/Module.h"
#include "game/manager/GameConfig.h"
#include "game/manager/LayerManager.h"
#include "game/manager/ModuleManager.h"

namespace game::rankArena {

void RankArenaController::initialize() {
    owner()->on("Open", this, &RankArenaController::onOpen);
    owner()->on("battlefieid_see", this, [this] { model()->request("battlefieid_see"); });
    // The reply raises "setRankArenaData" like the normal ladder request, so onLadderLoaded() runs
    // even while the window is closed.
    owner()->on("openRankArena", this, [this] { model()->request("watchRankArena"); });
    listenToView();
    listenToModel();
    onGameEventWhileShown("DayBegan", [this] { loadLadder(); });
    btnLostDefence->setName("defenceLost");
    btnLostDefence->onTap(this, &RankArenaController::showReports);
}

void RankArenaController::onOpen(Event& event) {
    // Stored before the request or the opening, so it is already set when the reply arrives.
    RankArenaModel::open_type = event.data.toInt();
    // The reply to this request says whether the encounters are open, and the view then shows the right page.
    // If the view is not open yet, opening it sends this request (see listenToView()).
    if (view()->isOnStage())
        model()->request("openNormalArena");
    else
        ModuleManager::openByView(view(), false);
}

void RankArenaController::listenToView() {
    view()->on("addedToStage", this, [this] { model()->request("openNormalArena"); });
    // The page is a static value. Without this reset, the page of the last "Open" would still be
    // set when the window is next opened in another way, as in showReports().
    view()->on("removedFromStage", this, [] { RankArenaModel::open_type = RankArenaModel::CHOICE; });
    view()->on("enterRankArena", this, [this] { owner()->dispatch("enterRankArena"); });
    view()->on("openRankArenaRequest", this, &RankArenaController::loadLadder);
    requestOn("openNormalArena", "openNormalArena");
    requestOn("goChallengeClick", "goChallenge");
    requestOn("athleticsBuyVipNumRequest", "athletics_buy_vip_num");
    requestOn("athleticSeeCardRequest", "athletics_see_card");
    requestOn("battlefieidSeeRequest", "battlefieid_see");
    view()->on("readReportRequest", this, [this](Event& event) { model()->replayReport(event.data); });
    // The shop raises "getShopItemPrice" with the total price, and directly after it "buyShopItem".
    view()->on("getShopItemPrice", this, [this](Event& event) { purchasePrice = event.data.toInt64(); });
    // Uses the price stored by the event before. Without that event, the price of an earlier
    // purchase or the initial 0 would be passed.
    view()->on("buyShopItem", this,
               [this](Event& event) { model()->buy("buyShopItem", event.data, purchasePrice); });
    requestOn("openDefendKitRequest", "open_defend_kit");
    requestOn("openDefendListRequest", "open_defend_list");
    requestOn("addBuffTimeRequest", "add_buff_time");
    requestOn("openSoldierListRequest", "open_soldier_list");
    requestOn("addSoldierPosRequest", "add_soldier_pos");
    requestOn("saveBattleSoldierRequest", "save_battle_soldier");
    requestOn("getSoldierDataRequest", "get_soldier_data");
    requestOn("upHireSoldierRequest", "up_hire_soldier");
    requestOn("getHireConsumeRequest", "get_hire_consume");
}

void RankArenaController::listenToModel() {
    model()->on("openNormalArena", view(), &RankArenaView::onEncounterStatus);
    for (const char* eventName : {"athleticsBuyVipNumResult", "updateSumScore"})
        model()->on(eventName, view(), &RankArenaView::showOwnRank);
    for (const char* eventName : {"openDefendListResult", "addBuffTimeResult"})
        model()->on(eventName, view(), &RankArenaView::onBlessings);
    model()->on("setRankArenaData", this, &RankArenaController::onLadderLoaded);
    model()->on("athleticsFightNoticeResult", this, &RankArenaController::onFightAllowed);
    // The model only passes this event on and stores nothing, so the board and the price of the
    // next slot have to be loaded again.
    model()->on("addSoldierPosResult", this, [this] { model()->request("open_soldier_list"); });
    // Hiring does not change any list in the model. This request brings the new one, which arrives
    // as "getSoldierDataResult".
    model()->on("upHireSoldierResult", this, [this] { model()->request("get_soldier_data"); });
}

void RankArenaController::loadLadder() {
    model()->request("openRankArena");
    model()->request("openRankArenaShop");
}

// Runs once onChallengeChecked() lets the fight begin, at once or after the player has confirmed
// the warning. The event carries the data of the original "goChallenge" request, which is handed
// on to the fight.
void RankArenaController::onFightAllowed(Event& event) {
    model()->fight->start({.music = "arenaBattle"}, *model(), "athletics_fight_notice", event.data);
}

// Shows the player's rank, and the button in front of the city if he has lost a defence. The city requests
// the reports before the ladder, so the reports have already arrived.
void RankArenaController::onLadderLoaded() {
    view()->showOwnRank();
    // isDefLost keeps its value until reports are loaded again, so the count of new reports is
    // checked first: with a count of 0 the button goes, even if isDefLost is still true. With new
    // reports but no lost defence, the button stays as it is.
    if (!model()->hasNewReports())
        btnLostDefence->hide();
    else if (model()->isDefLost)
        btnLostDefence->showOn(*LayerManager::ui(), {138, GameConfig::gameHeight - 80.0});
}

void RankArenaController::showReports() {
    btnLostDefence->hide();
    ModuleManager::openByView(view(), false);
    view()->openReports(RankArenaView::DEFENCES_TAB);
}

}  // namespace game::rankArena
