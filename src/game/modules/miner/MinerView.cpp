/*
 * Feeds the server's state to the canvas and keeps track of whether the activity is over. The end
 * can come from a state without time left or from the countdown running out, and both lead to
 * showActivityEnd(). The flag isActivityOver remembers it, so that the message survives a change
 * of the selected data until a state with time left arrives.
 */
#include "game/modules/miner/MinerView.h"

#include "game/controls/Currency.h"
#include "game/controls/Ink.h"
#include "game/controls/items/WishingWellRewardLsitTip.h"
#include "game/manager/Atlases.h"
#include "game/manager/EffectManager.h"

namespace game::miner {

void MinerView::initialize() {
    // The atlases are requested before the canvas is added, because its cave takes pictures from
    // "miner".
    Atlases::loadForWindow(this, "miner");
    Atlases::loadForWindow(this, "lights");
    add(minerCanvas);
    periodLabel = addPeriod(370, 4);
    activityCountdown->on("complete", this, &MinerView::showActivityEnd);
}

void MinerView::commitSelectedData() {
    if (isActivityOver)
        showActivityEnd();
}

void MinerView::commitData() {
    const auto state = data().to<MinerData>();
    if (!state)
        return;
    // The canvas comes first, since setData() decides anew whether hiring is possible and
    // showActivityEnd() must have the last word. The old countdown is then stopped, so it can't
    // report an end that the new state has overtaken. The reset below runs once per restart,
    // because std::exchange clears the flag as it reads it.
    minerCanvas->setData(*state);
    activityCountdown->stop();
    if (state->act_left_time <= 0)
        showActivityEnd();
    else
        activityCountdown->start(state->act_left_time);
    // The activity has started again. Show its period instead of the message that it is over.
    if (activityCountdown->isRunning() && std::exchange(isActivityOver, false))
        after(0, this, [this] { invalidate(Flag::Selected); });
}

void MinerView::showActivityEnd() {
    isActivityOver = true;
    minerCanvas->stopHiring();
    periodLabel->setText(text("activity_time") + coloured(Ink::BAD, text("miner_jieshu")));
}

void MinerView::effectReward(const MinerData& state) {
    // The currency's rewardAmount points to a member of RewardAmounts, so type "G" with give_gold
    // 50 puts 50 into the field for gold. With a type other than "S" or "G", the amounts stay as
    // they were created.
    RewardAmounts gained;
    if (state.lord_get_type == "S" || state.lord_get_type == "G")
        gained.*currencyOf(state.lord_get_type)->rewardAmount = state.give_gold;
    WishingWellRewardLsitTip::show(state.lord_consume, state.lord_consume_type, gained);
    const Point middle = toStage(contentBounds().centre());
    EffectManager::showEffect("wish", middle.x - 200, middle.y - 100, 8);
}

}  // namespace game::miner
