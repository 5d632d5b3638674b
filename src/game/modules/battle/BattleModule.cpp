/*
 * Ties a battle to the rest of the program. The server's opening push reaches begin(), which
 * registers the module and passes the push to its model; while the battle runs, events for the
 * guide are handed to the view. finish() stores the outcome and removes the module, and
 * onDispose() then raises the closing events from that outcome. The settings behind info() are
 * static in BattleModel, so they are reached without looking up a module.
 */
#include "game/modules/battle/BattleModule.h"

#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/battle/BattleController.h"
#include "game/modules/battle/BattleModel.h"
#include "game/modules/battle/BattleView.h"
#include "game/modules/battle/board/BattleFormation.h"
#include "game/modules/battle/hand/BattleCardList.h"
#include "game/modules/battle/hand/BattleCardTip.h"
#include "game/net/SocketConnection.h"
#include "game/net/SocketManager.h"
#include "game/net/cmd/BattlePushCmd.h"
#include "game/records/common/UserData.h"

namespace game::battle {

namespace {

void fillHooks() {
    // Looks the model up at each call, so the answer is false when there is no battle model.
    hooks().isInBattle = [] {
        const auto* battle = ModuleManager::model<BattleModel>();
        return battle && battle->hasBattle();
    };
    hooks().autoFinishBattle = [] { BattleModel::infoData->isAutoFinish = true; };
}

void announceReturn() {
    gameEvents().dispatch("BackFromBattle");
}

// Raises "BackFromBattle", unless the server returns the player to a battle. Then the end of that battle
// raises the event.
void announceReturnUnlessFighting() {
    if (DataManager::userData->fight_flag <= 0)
        announceReturn();
}

}  // namespace

BattleModule::BattleModule() : Module(NAME) {
}

void BattleModule::initialize() {
    fillHooks();
    build<BattleModel, BattleView, BattleController>();
    listenToGuide();
}

void BattleModule::listenToGuide() {
    // The view tests this flag only between actions, so a running action still finishes. Clearing
    // the flag starts nothing by itself, hence the call of onDoAction().
    on("Pause", this, [this](Event& event) {
        view<BattleView>()->isStopping = event.data.toBool();
        if (!event.data.toBool())
            view<BattleView>()->onDoAction();
    });
    on("AllowCell", this, [this](Event& event) {
        // The board is null until "BattleStart", so an earlier request has no effect.
        if (const auto& board = view<BattleView>()->formation)
            board->allowedCell = event.data.isText() ? event.data.text() : "";
    });
    on("PulseRounds", this, [this] {
        constexpr Colour GREEN = 0x00FF00;
        const auto& hand = view<BattleView>()->cardList;
        for (const int index : {0, 1})
            if (BattleCard* card = hand ? hand->getCardByIndex(index) : nullptr)
                card->zoom(GREEN);
    });
    on("CloseCardTip", this, [] { BattleCardTip::close(); });
}

BattleInfoData& BattleModule::info() {
    return *BattleModel::infoData;
}

Rect BattleModule::cellAt(int row, int column) {
    // getPos() gives the middle of the cell. With a middle at x = 250 and a width of 100, the area
    // would begin at x = 200.
    const Point middle = BattleFormation::getPos(row, column);
    return {middle.x - BattleFormation::CELL_WIDTH / 2, middle.y - BattleFormation::CELL_HEIGHT / 2,
            BattleFormation::CELL_WIDTH, BattleFormation::CELL_HEIGHT};
}

Rect BattleModule::nearestSoldier(int row, int column) {
    const auto* screen = ModuleManager::view<BattleView>();
    // Without a board, the requested cell itself is the answer.
    const Cell cell =
        screen && screen->formation ? screen->formation->nearestSoldier({row, column}) : Cell{row, column};
    return cellAt(cell.row, cell.column);
}

void BattleModule::listenForBattles(Object* owner) {
    SocketManager::registerCallback(BattlePushCmd::BATTLE_INIT,
                                    {owner, [](const Value& opening) { begin(opening); }});
}

void BattleModule::begin(const Value& opening) {
    ModuleManager::registerModule<BattleModule>()->model<BattleModel>()->handleFirstPush(opening);
}

void BattleModule::finish(Value result) {
    if (std::exchange(isFinished, true))
        return;
    outcome = std::move(result);
    ModuleManager::removeModule(NAME);
}

void BattleModule::onDispose() {
    // A module that is removed without finish() raises none of these events.
    if (isFinished) {
        dispatch("BattleFinish", outcome);
        // The waiting listener belongs to gameEvents(), not to this module, because the module is
        // gone by the time the player is back.
        if (SocketConnection::instance().isConnected())
            announceReturn();
        else
            gameEvents().once("BackInGame", &gameEvents(), announceReturnUnlessFighting);
    }
    Module::onDispose();
}

}  // namespace game::battle
