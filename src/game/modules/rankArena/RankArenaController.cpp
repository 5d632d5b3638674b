#include "game/modules/rankArena/RankArenaController.h"

#include "engine/core/Event.h"
#include "game/base/Module.h"
#include "game/manager/GameConfig.h"
#include "game/manager/LayerManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/rankArena/RankArenaModel.h"
#include "game/modules/rankArena/RankArenaView.h"

namespace game::rankArena {

RankArenaModel& RankArenaController::arena() const {
    return *model<RankArenaModel>();
}

RankArenaView& RankArenaController::window() const {
    return *view<RankArenaView>();
}

void RankArenaController::initialize() {
    owner()->on("Open", this, &RankArenaController::onOpen);
    for (const char* service : {"battlefieid_see", "openRankArena"})
        owner()->on(service, this, [this, service] { model()->request(service); });
    listenToWindow();
    listenToModel();
    whileShown("DayBegan", [this] { loadLadder(); });
    newReports->setName("defenceLost");
    newReports->onTap(this, &RankArenaController::showReports);
}

void RankArenaController::onDispose() {
    newReports->dispose();
    Controller::onDispose();
}

void RankArenaController::onOpen(Event& event) {
    RankArenaModel::open_type = event.data.toInt();
    // The reply says whether the encounters are open, and the view then shows the right page.
    if (view()->isOnStage())
        model()->request("openNormalArena");
    else
        ModuleManager::openByView(view(), false);
}

void RankArenaController::listenToWindow() {
    view()->on("addedToStage", this, [this] { model()->request("openNormalArena"); });
    view()->on("removedFromStage", this, [] { RankArenaModel::open_type = RankArenaModel::CHOICE; });
    view()->on("enterRankArena", this, [this] { owner()->dispatch("enterRankArena"); });
    view()->on("openRankArenaRequest", this, &RankArenaController::loadLadder);
    requestOn("openNormalArena", "openNormalArena");
    requestOn("goChallengeClick", "goChallenge");
    requestOn("athleticsBuyVipNumRequest", "athletics_buy_vip_num");
    requestOn("athleticSeeCardRequest", "athletics_see_card");
    requestOn("battlefieidSeeRequest", "battlefieid_see");
    view()->on("readReportRequest", this, [this](Event& event) { arena().showAgain(event.data); });
    // The shop raises the total price before the request to buy.
    view()->on("getShopItemPrice", this, [this](Event& event) { purchaseTotal = event.data.toInt64(); });
    view()->on("buyShopItem", this,
               [this](Event& event) { arena().buy("buyShopItem", event.data, purchaseTotal); });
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
    model()->on("openNormalArena", &window(), &RankArenaView::onGate);
    model()->on("athleticsBuyVipNumResult", &window(), &RankArenaView::showStanding);
    for (const char* told : {"openDefendListResult", "addBuffTimeResult"})
        model()->on(told, &window(), &RankArenaView::onBlessings);
    model()->on("setRankArenaData", this, &RankArenaController::onLadder);
    model()->on("athleticsFightNoticeResult", this, &RankArenaController::onFightAllowed);
    model()->on("addSoldierPosResult", this, [this] { model()->request("open_soldier_list"); });
    model()->on("upHireSoldierResult", this, [this] { model()->request("get_soldier_data"); });
}

void RankArenaController::loadLadder() {
    model()->request("openRankArena");
    model()->request("openRankArenaShop");
}

void RankArenaController::onFightAllowed(Event& event) {
    arena().fight->start({.music = "arenaBattle"}, arena(), "athletics_fight_notice", event.data);
}

// The city requests the reports before the ladder, so both have arrived here. The button is covered by all
// windows and by the chat. It appears below the envelope for invitations, where there is no building.
void RankArenaController::onLadder() {
    window().showStanding();
    if (!arena().hasNewReports())
        newReports->hide();
    else if (arena().isDefLost)
        newReports->showOn(*LayerManager::ui(), {138, GameConfig::gameHeight - 80.0});
}

void RankArenaController::showReports() {
    newReports->hide();
    ModuleManager::openByView(view(), false);
    window().openReports(RankArenaView::DEFENCES);
}

}  // namespace game::rankArena
