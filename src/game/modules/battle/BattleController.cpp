/*
 * Links the battle screen with its model and the server from the start of a battle to its end.
 * initialize() connects what replays need too, while the handlers for the player's own moves are
 * added by onStart(), and only for a real battle. onStart() also takes the layers, the music and
 * the broadcasts over from the city, and onFinish() gives them back. An open question to the
 * player is remembered, so that it can be withdrawn when events overtake it.
 */
#include "game/modules/battle/BattleController.h"

#include "engine/core/Event.h"
#include "game/base/Notices.h"
#include "game/controls/Create.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/manager/LayerManager.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/SoundManager.h"
#include "game/modules/battle/BattleModule.h"
#include "game/modules/battle/board/BattleFormation.h"
#include "game/modules/battle/dialogs/BattleDestroyControl.h"
#include "game/modules/battle/dialogs/BattleMenuList.h"
#include "game/modules/battle/hand/BattleCardList.h"
#include "game/net/SocketConnection.h"
#include "game/records/battle/DropTipType.h"
#include "game/records/common/ActiveSkillData.h"
#include "game/records/common/UserData.h"

namespace game::battle {

namespace {

// The levels from which a player without VIP can use double and triple speed.
constexpr int DOUBLE_SPEED_LEVEL = 30, TRIPLE_SPEED_LEVEL = 50;

// The cells to which a card can be dragged. `kind` is a value of DropTipType. `area` is the size of the area
// in which the card has an effect, in columns and rows, such as "3,3".
struct DropTargets {
    std::string area;
    int kind;
};

// Decides which cells light up for a card. A card that is no skill covers one cell, and the
// sub_career "999" selects the wall cells. A skill without data, or with an area other than "1,1",
// is unlimited, whatever its target says. A one-cell skill with target 1 gives ENEMY_ARMY if its
// target_type is 1, otherwise ENEMY_USER.
DropTargets targetsOf(const CardData& card) {
    if (!card.isSkill)
        return {"1,1", card.sub_career == "999" ? DropTipType::SEND_WALL_CARD : DropTipType::SEND_CARD};
    const auto spell = DataManager::getActiveSkillDataByID(card.id);
    if (!spell || spell->area != "1,1")
        return {spell ? spell->area : "1,1", DropTipType::UNLIMIT};
    const bool isForUnits = spell->target_type == 1;
    switch (spell->target) {
        case 1:
            return {"1,1", isForUnits ? DropTipType::ENEMY_ARMY : DropTipType::ENEMY_USER};
        case 2:
            return {"1,1", isForUnits ? DropTipType::FRIEND_ARMY : DropTipType::FRIEND_USER};
        default:
            // Target 3 ignores target_type, and values other than 1 to 3 are unlimited.
            return {"1,1", spell->target == 3 ? DropTipType::ALL_ARMY : DropTipType::UNLIMIT};
    }
}

int playerId() {
    return DataManager::userData->id;
}

// While isNewer is set, neither the battle's music nor the change back to "scene" is started.
void playMusic(std::string_view name) {
    if (!BattleModel::infoData->isNewer)
        SoundManager::playMusic(name);
}

/// Moves the broadcasts from the city to this screen, or back to the city if `target` is null.
void moveBroadcasts(BattleView* target) {
    ModuleManager::tellIfBuilt("scene", "LendBroadcast", target);
}

}  // namespace

void BattleController::initialize() {
    owner()->on("Report", this, &BattleController::onReport);
    owner()->on("Reload", this, [this](Event& event) {
        // Stored first, so that the flag is in place before onReload() sends its request.
        model()->isBattleUncertain = event.data.toBool();
        onReload();
    });
    owner()->on("Close", this, &BattleController::close);
    model()->on("NothingToReload", this, &BattleController::onNothingToReload);
    model()->on("ReloadFailed", this, &BattleController::onReloadFailed);
    model()->on("InitView", this, &BattleController::closeQuestion);
    model()->on("NextBattle", this, &BattleController::onNextBattle);
    view()->on("BattleStart", this, &BattleController::onStart);
    view()->on("BattleFinish", this, &BattleController::onFinish);
    view()->on("ShowReward", this, &BattleController::closeQuestion);
    view()->on("SaveReport", this,
               [this] { ModuleManager::tell("Report", "SaveReport", model()->battleKey); });
}

// A report cannot replace a battle that is already loaded. The player gets a notice instead, and
// no request is sent.
void BattleController::onReport(Event& event) {
    if (model()->hasBattle())
        return showNotice("chat-report-tip");
    model()->requestReport(event.data.toText());
}

// Asks the server only if no battle is loaded. Otherwise the present one is closed first, and the
// module receives a new "Reload" that starts from the beginning.
void BattleController::onReload() {
    if (!model()->hasBattle())
        return model()->request("reload", {{"a1", playerId()}});
    close();
    ModuleManager::tell(BattleModule::NAME, "Reload");
}

void BattleController::onNothingToReload() {
    // Listeners hear of this before the screen is closed.
    owner()->dispatch("NothingToReload");
    close();
}

// Lets the player try again or surrender, because the battle may still be running on the server. Without a
// connection, only closes the screen.
void BattleController::onReloadFailed() {
    if (!SocketConnection::instance().isConnected())
        return close();
    const auto choose = [this](unsigned answer) {
        if (answer == CustomAlert::OK)
            return onReload();
        model()->request("giveup");
        // After surrendering there is no battle to reconnect to, so the flag is cleared and the
        // rest runs as if the server had found none.
        DataManager::reConectFight_flag = 0;
        onNothingToReload();
    };
    question = CustomAlert::show(text("battle-not-resumed"), true, {this, choose}, text("battle-retry"),
                                 text("battle-give-up"));
    // The Escape key must not close this question: it would choose the second button, which surrenders.
    question->keepOnTop();
}

void BattleController::onNextBattle(Event& event) {
    // The old battle is closed before the next one begins, so that the two do not overlap.
    close();
    BattleModule::begin(event.data);
}

void BattleController::close() {
    view()->onClose();
}

void BattleController::onStart() {
    playMusic(BattleModel::infoData->music);
    LayerManager::onlyShowLayer(LayerManager::battle());
    moveBroadcasts(view());
    view()->menuList->setSpeedUpEnable(model()->isSpeenUpEnable);
    view()->menuList->btnSpeenUp->onTap(this, &BattleController::onSpeed);
    BattleModel::infoData->isInBattle = true;
    // For a report, no moves are listened to and "loadEnd" is not sent. In a real battle the
    // handlers come first, so they are ready when the server learns that loading has ended.
    if (!model()->isReportPlaying) {
        listenToPlayer();
        model()->request("loadEnd", {{"a1", model()->ownerID}});
    }
    owner()->dispatch("BattleStart");
}

void BattleController::onFinish(Event& event) {
    closeQuestion();
    // Reads and clears the flag in one step. The city is restored only if onStart() has run, so an
    // end before the start, or a second end, leaves music, broadcasts and layers alone.
    if (std::exchange(BattleModel::infoData->isInBattle, false)) {
        playMusic("scene");
        moveBroadcasts(nullptr);
        LayerManager::showAllLayer();
    }
    BattleModel::infoData->isAutoFinish = false;
    // The cast requires that the owner of this controller is a BattleModule.
    static_cast<BattleModule*>(owner())->finish(event.data);
}

// Must not run for a report, since these handlers send the player's moves to the server. It needs
// the view's formation, cardList, menuList and destroyControl to exist.
void BattleController::listenToPlayer() {
    requestOn("BeginCount", "beginCount");
    requestOn("UserShuffle", "userShuffle");
    requestOn("CompleteShuffle", "shuffleEnd");
    view()->on("OwnRound", this, [this] { model()->request("ownRound", {{"a1", playerId()}}); });
    view()->formation->on("AddRole", this, &BattleController::onAddRole);
    view()->formation->on("DestroyArmy", this, &BattleController::onDestroyArmy);
    view()->cardList->on("SelectedCard", this, &BattleController::onSelectCard);
    view()->cardList->on("UnselectedCard", this, [this] { view()->formation->hideDropTips(); });
    view()->btnEndRound->onTap(this, &BattleController::onEndRound);
    view()->btnManualOrAuto->onTap(this, &BattleController::onManualOrAuto);
    view()->menuList->btnDestroy->onTap(this, &BattleController::onDestroyMode);
    view()->menuList->btnSurrender->onTap(this, &BattleController::onSurrender);
    view()->menuList->btnAutoEnd->onTap(this, &BattleController::onAutoEnd);
    view()->destroyControl->on("Tap", this, [this] { view()->setDestroyMode(false); });
}

// Remembers the card for onAddRole(), which sends it once a cell is chosen. Destroy mode is
// switched off, so that the board serves for placing a card and not for removing a unit.
// "UnselectedCard" only hides the tips and leaves selectedCard as it is.
void BattleController::onSelectCard(Event& event) {
    selectedCard = event.data.as<BattleCardData>();
    view()->setDestroyMode(false);
    const DropTargets targets = targetsOf(*selectedCard);
    view()->formation->setFramedArea(targets.area);
    view()->formation->showDropTips(targets.kind);
}

// The board gives the row first, the server expects the column first.
void BattleController::onAddRole(Event& cell) {
    if (!selectedCard)
        return;
    // Locks the hand before sending, so that the player cannot play a second card while this one
    // is under way. A cell in row 2 and column 5 is sent with a3 = 5 and a4 = 2.
    view()->cardList->setLock(true);
    model()->request("sendCard", {{"a1", playerId()},
                                  {"a2", selectedCard->tid},
                                  {"a3", cell.data[1].toText()},
                                  {"a4", cell.data[0].toText()},
                                  {"a5", selectedCard->id}});
}

void BattleController::onDestroyArmy(Event& cell) {
    model()->request("removeArmy",
                     {{"a1", playerId()}, {"a2", cell.data[1].toText()}, {"a3", cell.data[0].toText()}});
}

void BattleController::onEndRound() {
    // Disabled before the request, so that a second tap cannot end the round twice.
    view()->btnEndRound->setEnabled(false);
    model()->endRound();
}

// Only asks for the switch: isAutoFight is read here but not changed. The disabled button prevents
// a second request based on the same old value.
void BattleController::onManualOrAuto() {
    view()->btnManualOrAuto->setEnabled(false);
    model()->request(model()->isAutoFight ? "setManual" : "setAuto",
                     {{"a1", playerId()}, {"a2", model()->curRound}});
}

void BattleController::onDestroyMode() {
    view()->setDestroyMode(!view()->formation->isDestroy);
    view()->menuList->close();
}

// Steps through the speeds from 1 to maxRate and then starts again at 1. With maxRate 2, a choice
// of 1 becomes 1 % 2 + 1 = 2, and 2 becomes 2 % 2 + 1 = 1. Going past a limit below 3 also shows a
// notice. With maxRate 1 the result is 1 each time.
void BattleController::onSpeed() {
    const UserData& user = *DataManager::userData;
    const int maxRate = user.vip_lv > 0 || user.level >= TRIPLE_SPEED_LEVEL ? 3
                        : user.level >= DOUBLE_SPEED_LEVEL                  ? 2
                                                                            : 1;
    int& chosen = BattleModel::selectPlayRate;
    if (chosen >= maxRate && maxRate < 3)
        showNotice(maxRate == 1 ? "battle-speed-up-tips1" : "battle-speed-up-tips2");
    chosen = chosen % maxRate + 1;
    // The choice is stored even if this battle cannot be sped up, but then playRate and the board
    // stay unchanged.
    if (!model()->isSpeenUpEnable)
        return;
    BattleModel::playRate = chosen;
    view()->formation->setSpeend();
    view()->menuList->updateButton();
}

// Nothing is sent until the player confirms. The alert is kept in `question`, so that
// closeQuestion() can withdraw it if the battle ends first.
void BattleController::onSurrender() {
    question = CustomAlert::confirm(text("battle-touxiang"), this, [this] {
        model()->surrender();
        view()->menuList->close();
    });
}

void BattleController::closeQuestion() {
    // Empties `question` at once. The reference is weak, so lock() gives null if the alert is
    // already gone, and one that is off the stage needs no closing.
    if (const Ref<CustomAlert> alert = std::exchange(question, {}).lock(); alert && alert->isOnStage()) {
        // Closing the question must not count as an answer.
        alert->setCallback({});
        alert->hide();
    }
}

void BattleController::onAutoEnd() {
    view()->menuList->close();
    // Asks for the opposite of the present state: 2 while automatic ending is on, 1 while it is
    // off.
    model()->request("autoEnd", {{"a1", playerId()}, {"a2", model()->isAutoEnd ? 2 : 1}});
}

}  // namespace game::battle
