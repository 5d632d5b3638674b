// Shows whose turn it is, counts down its seconds, and locks what the player can't use.
#include "engine/core/Event.h"
#include "engine/display/Motion.h"
#include "game/controls/Create.h"
#include "game/manager/DataManager.h"
#include "game/modules/battle/BattleView.h"
#include "game/modules/battle/board/BattleFormation.h"
#include "game/modules/battle/dialogs/BattleMenuList.h"
#include "game/modules/battle/hand/BattleCardList.h"
#include "game/modules/battle/hud/BattleBloodControls.h"
#include "game/records/common/UserData.h"

namespace game::battle {

void BattleView::listenToTurns() {
    setDeploying(false);
    on("CardPlayed", this, &BattleView::updateHandLock);
    model()->on("EndRound", this, &BattleView::onEndRound);
    model()->on("ReturnSendCard", this, &BattleView::onSendCard);
    model()->on("UpdateCountDown", this, &BattleView::onSecond);
    model()->on("UpdateReadyUser", this, &BattleView::onReadyUser);
    model()->on("ReturnAutoEnd", this, [this] { menuList->btnAutoEnd->setSelected(model()->isAutoEnd); });
    for (const char* answer : {"SetManualFightSucc", "SetAutoFightSucc", "SetManualOrAutoFail"})
        model()->on(answer, this, &BattleView::onAutoSwitched);
}

// At the beginning of a turn, the server sends a status for every player. The viewer's status updates his
// hand. The first status of another player shows the banner and begins the turn.
void BattleView::swapAction(const BattleStatusData& status, Ticket actionTicket) {
    updatePlayerRecord(status);
    if (status.id == model()->ownerID) {
        updateHand(status, status.side == model()->viewerSide());
    } else if (status.side != side) {
        side = status.side;
        model()->curRound = status.round_num;
        model()->isOwnRound = side == model()->viewerSide();
        showTurnBanner(actionTicket);
        return beginTurn();
    }
    finishAction(actionTicket);
}

void BattleView::updatePlayerRecord(const BattleStatusData& status) {
    const Ref<BattleUserData> user = model()->getUserData(status.id);
    if (!user)
        return;
    user->left_card = status.left_card;
    user->ready_card = static_cast<int>(status.ready_list.size());
    if (const auto general = formation->getUserData(status.id))
        user->hp = general->hp;
}

void BattleView::updateHand(const BattleStatusData& status, bool canPlay) {
    const int oldCardCount = cardList->cardCount();
    cardList->checkCardStatus(status);
    // The server may take a played card out of the hand before its unit appears. Then no card flies to the
    // board and unlocks the hand.
    if (cardList->cardCount() < oldCardCount)
        updateHandLock();
    cardList->updateStatus(status);
    if (canPlay)
        cardList->updateCardFlicker();
}

void BattleView::beginTurn() {
    const int round = model()->curRound;
    setDeploying(model()->isOwnRound && !model()->isReportPlaying);
    btnEndRound->setLabel("(" + std::to_string(round / 2 + round % 2) + ")");
    imgDeadRound->setVisible(model()->deadRound > 0 && round >= model()->deadRound);
    startCountDown();
    if (bloodInfo)
        bloodInfo->showLight(side);
    if (model()->isOwnRound)
        dispatch("OwnRound");
    dispatch("BeginCount", {{"a1", DataManager::userData->id}, {"a2", round}});
}

// Removes the question about the first hand. Then moves the banner from the right edge to the middle of the
// screen, and from there:
// - in a turn of the other side, to the left edge, where it disappears;
// - in a turn of the viewer's side, to the upper edge of the hand. There it stays small, behind the units,
//   until the player can play no more cards.
void BattleView::showTurnBanner(Ticket actionTicket) {
    removeShuffleQuestion();
    if (imgRoundFlag)
        imgRoundFlag->dispose();
    const Ref<Image> banner = imgRoundFlag =
        picture(model()->isOwnRound ? "your-round" : "other-round", "battle");
    const double y = (height() - banner->height()) / 2 - 85;
    add(banner, width() - banner->width(), y)->setAlpha(0);
    banner->setName("turnBanner");
    banner->setTouchable(false);
    moveTo(banner.get(), std::trunc((width() - banner->width()) / 2), y, atBattleSpeed(0.2), ease::out);
    fadeTo(banner.get(), 1, atBattleSpeed(0.2));
    Ref<Tween> lastMove;
    if (model()->isOwnRound) {
        constexpr double SMALL_SCALE = 0.4;
        scaleTo(banner.get(), SMALL_SCALE, atBattleSpeed(0.3), ease::inOut)->setDelay(atBattleSpeed(0.6));
        lastMove =
            moveTo(banner.get(), cardList->x() + 100, cardList->y() - banner->height() * SMALL_SCALE + 18,
                   atBattleSpeed(0.3), ease::inOut);
    } else {
        fadeTo(banner.get(), 0, atBattleSpeed(0.2))->setDelay(atBattleSpeed(0.6));
        lastMove = moveTo(banner.get(), 0, y, atBattleSpeed(0.2), ease::in);
    }
    lastMove->setDelay(atBattleSpeed(0.6))->onComplete(this, [this, actionTicket] {
        if (!model()->isOwnRound)
            imgRoundFlag->removeFromParent();
        else if (imgRoundFlag->parent())
            setIndex(imgRoundFlag.get(), indexOf(formation.get()));
        finishAction(actionTicket);
    });
}

void BattleView::startCountDown() {
    if (model()->countNum > 0)
        model()->resetCountDown();
}

void BattleView::onSecond() {
    for (const auto& user : model()->usersOf(side))
        if (!model()->readyUserMap.contains(user->id))
            formation->setUserRoundTime(user->id, model()->curCount);
    if (bloodInfo)
        bloodInfo->updateTimer(model()->curCount);
}

void BattleView::resetCountAction() {
    formation->resetUserRoundTime();
    if (bloodInfo)
        bloodInfo->hideTimer();
}

void BattleView::endSendCardAction() {
    setDeploying(false);
    if (model()->isOwnRound) {
        cardList->reset();
        imgRoundFlag->removeFromParent();
    }
    if (bloodInfo)
        bloodInfo->hideLight();
}

void BattleView::setDeploying(bool isOn) {
    isDeploying = isOn;
    setButtonEnabled(isOn);
    updateHandLock();
    if (isOn)
        return;
    setDestroyMode(false);
    formation->hideDropTips();
}

void BattleView::setButtonEnabled(bool isEnabled) {
    btnEndRound->setEnabled(isEnabled);
    menuList->btnDestroy->setEnabled(isEnabled);
}

void BattleView::updateHandLock() {
    cardList->setLock(!isDeploying || model()->isAutoFight);
}

void BattleView::onEndRound(Event& event) {
    if (event.data["result"].toInt() == 1)
        setDeploying(false);
    else
        setButtonEnabled(isDeploying);
}

// After an accepted card, the hand stays locked until the card has flown to the board.
void BattleView::onSendCard(Event& event) {
    const auto answer = event.data["data"].as<ActionResult>();
    if (answer->result == 1)
        return;
    if (!answer->msg.empty())
        hooks().showMessage(answer->msg);
    updateHandLock();
    dispatch("CardRefused");
}

void BattleView::onReadyUser(Event& event) {
    formation->setUserRoundTime(event.data.toInt(), 0);
    if (event.data.toInt() == model()->ownerID)
        setDeploying(false);
}

void BattleView::onAutoSwitched() {
    btnManualOrAuto->setEnabled(true);
    btnManualOrAuto->setSelected(model()->isAutoFight);
    btnManualOrAuto->setIcon(texture(model()->isAutoFight ? "shoudong" : "auto", "battle"));
    updateHandLock();
}

}  // namespace game::battle
