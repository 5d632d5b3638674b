// The question whether the player wants another first hand.
#include "engine/core/Event.h"
#include "engine/display/Motion.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/modules/battle/BattleView.h"
#include "game/modules/battle/board/BattleFormation.h"
#include "game/modules/battle/dialogs/BattleShuffleCardConfirm.h"
#include "game/modules/battle/hand/BattleCardList.h"

namespace game::battle {

void BattleView::listenToShuffle() {
    model()->on("ReturnUserShuffle", this, [this](Event& event) {
        shuffleData = event.data.as<BattleUserShuffle>();
        showShuffleQuestion();
    });
    model()->on("ReturnShuffleCard", this, &BattleView::onShuffled);
    model()->on("ShuffleFail", this, [this] {
        if (shuffleCardConfirm)
            shuffleCardConfirm->setEndabled(true);
    });
    model()->on("EndShuffle", this, &BattleView::removeShuffleQuestion);
}

void BattleView::addShuffleQuestion() {
    if (!model()->shuffleFlag || model()->isReportPlaying)
        return;
    shuffleCardConfirm = make<BattleShuffleCardConfirm>();
    shuffleCardConfirm->on("Confirm", this, [this] { answerShuffle(true); });
    shuffleCardConfirm->on("Cancel", this, [this] { answerShuffle(false); });
    shuffleCardConfirm->on("complete", this, [this] {
        dispatch("CompleteShuffle", {{"a1", model()->ownerID}});
        removeShuffleQuestion();
        showWaitingSign();
    });
    showShuffleQuestion();
}

void BattleView::showShuffleQuestion() {
    if (!shuffleCardConfirm || !shuffleData)
        return;
    shuffleCardConfirm->setData(shuffleData);
    if (CustomPopUpManager::isPopUp(shuffleCardConfirm.get()))
        return;
    // The player has only ten seconds to answer. Close the details of cards and units, which would cover the
    // question.
    formation->closeOverlays();
    CustomPopUpManager::addPopUp(shuffleCardConfirm.get(), this, true);
}

void BattleView::answerShuffle(bool isWanted) {
    acceptedShuffle = isWanted ? shuffleData : nullptr;
    if (isWanted) {
        shuffleCardConfirm->setEndabled(false);
    } else {
        shuffleCardConfirm->removeFromParent();
        showWaitingSign();
    }
    dispatch("UserShuffle", {{"a1", model()->ownerID}, {"a2", isWanted}});
}

// The reply need not contain a new offer. Then the old one still holds, with one free exchange less.
void BattleView::onShuffled(Event& event) {
    if (const auto next = event.data["user_shuffle"].to<BattleUserShuffle>())
        shuffleData = next;
    else if (shuffleData && shuffleData == acceptedShuffle && shuffleData->free_time > 0)
        --shuffleData->free_time;
    if (shuffleCardConfirm && shuffleCardConfirm->canAnswer()) {
        showShuffleQuestion();
        after(atBattleSpeed(0.4), shuffleCardConfirm.get(),
              [question = shuffleCardConfirm.get()] { question->setEndabled(true); });
    }
    if (const auto hand = event.data["cardlist"].to<BattleStatusData>(); hand && !hand->ready_list.empty()) {
        cardList->removeAllCard();
        cardList->updateStatus(*hand);
    }
}

void BattleView::removeShuffleQuestion() {
    if (const auto question = std::exchange(shuffleCardConfirm, nullptr))
        question->dispose();
    if (const auto sign = std::exchange(waitingSign, nullptr))
        sign->dispose();
}

// Tells the player that the first hands are still being chosen. It does not say by whom, because a server may
// also let the time run out in a battle against the computer. The sign appears after a moment, so that it is
// not seen if the turn begins at once.
void BattleView::showWaitingSign() {
    if (waitingSign)
        return;
    const auto sign = add(panel(Panel::PANEL_EIGHTTEEN), 0, 0, 420, 50);
    centreIn(sign->add(label({.size = 20, .bold = true}, text("battle-waits-for-others"))), {0, 0, 420, 50});
    centreOn(sign, {width() / 2, height() / 2 - 130})->setTouchable(false);
    sign->setAlpha(0);
    fadeTo(sign.get(), 1, 0.3)->setDelay(0.7);
    waitingSign = sign;
}

}  // namespace game::battle
