// The offer to draw the first hand anew.
#include "engine/core/Event.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/modules/battle/BattleView.h"
#include "game/modules/battle/dialogs/BattleShuffleCardConfirm.h"
#include "game/modules/battle/hand/BattleCardList.h"

namespace game::battle {

void BattleView::followShuffle() {
    model()->on("ReturnUserShuffle", this, [this](Event& event) {
        shuffleData = event.data.as<BattleUserShuffle>();
        showShuffleOffer();
    });
    model()->on("ReturnShuffleCard", this, &BattleView::onShuffled);
    model()->on("ShuffleFail", this, [this] {
        if (shuffleCardConfirm)
            shuffleCardConfirm->setEndabled(true);
    });
    model()->on("EndShuffle", this, &BattleView::removeShuffleOffer);
}

void BattleView::addShuffleOffer() {
    if (!battle().shuffleFlag || battle().isReportPlaying)
        return;
    shuffleCardConfirm = make<BattleShuffleCardConfirm>();
    shuffleCardConfirm->on("Confirm", this, [this] { answerShuffle(true); });
    shuffleCardConfirm->on("Cancel", this, [this] { answerShuffle(false); });
    shuffleCardConfirm->on("complete", this, [this] {
        dispatch("CompleteShuffle", Value::object({{"a1", battle().ownerID}}));
        removeShuffleOffer();
    });
    showShuffleOffer();
}

void BattleView::showShuffleOffer() {
    if (!shuffleCardConfirm || !shuffleData)
        return;
    shuffleCardConfirm->setData(shuffleData);
    if (!CustomPopUpManager::isPopUp(shuffleCardConfirm.get()))
        CustomPopUpManager::addPopUp(shuffleCardConfirm.get(), this, true);
}

void BattleView::answerShuffle(bool isWanted) {
    if (isWanted)
        shuffleCardConfirm->setEndabled(false);
    else
        shuffleCardConfirm->removeFromParent();
    dispatch("UserShuffle", Value::object({{"a1", battle().ownerID}, {"a2", isWanted}}));
}

void BattleView::onShuffled(Event& event) {
    if (const auto next = event.data["user_shuffle"].to<BattleUserShuffle>())
        shuffleData = next;
    if (shuffleCardConfirm && shuffleCardConfirm->isOffering()) {
        showShuffleOffer();
        after(paced(0.4), shuffleCardConfirm.get(),
              [offer = shuffleCardConfirm.get()] { offer->setEndabled(true); });
    }
    if (const auto hand = event.data["cardlist"].to<BattleStatusData>(); hand && !hand->ready_list.empty()) {
        cardList->removeAllCard();
        cardList->updateStatus(*hand);
    }
}

void BattleView::removeShuffleOffer() {
    if (const auto offer = std::exchange(shuffleCardConfirm, nullptr))
        offer->dispose();
}

}  // namespace game::battle
