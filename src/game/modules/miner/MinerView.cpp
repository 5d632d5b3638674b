#include "game/modules/miner/MinerView.h"

#include "game/controls/Currency.h"
#include "game/controls/Ink.h"
#include "game/controls/items/WishingWellRewardLsitTip.h"
#include "game/manager/Atlases.h"
#include "game/manager/EffectManager.h"

namespace game::miner {

void MinerView::initialize() {
    Atlases::keepFor(this, "miner");
    Atlases::keepFor(this, "lights");
    add(minerCanvas);
    period = addPeriod(370, 4);
    eventTime->on("complete", this, &MinerView::showEnd);
}

void MinerView::commitSelectedData() {
    if (isOver)
        showEnd();
}

void MinerView::commitData() {
    const auto state = data().to<MinerData>();
    if (!state)
        return;
    minerCanvas->setData(*state);
    eventTime->stop();
    if (state->act_left_time <= 0)
        showEnd();
    else
        eventTime->start(state->act_left_time);
    // The activity has started again. Show its period instead of the message that it is over.
    if (eventTime->isRunning() && std::exchange(isOver, false))
        after(0, this, [this] { invalidate(Flag::Selected); });
}

void MinerView::showEnd() {
    isOver = true;
    period->setText(text("activity_time") + coloured(Ink::BAD, text("miner_jieshu")));
}

void MinerView::effectReward(const MinerData& dug) {
    RewardAmounts gained;
    if (dug.lord_get_type == "S" || dug.lord_get_type == "G")
        gained.*currencyOf(dug.lord_get_type)->amount = dug.give_gold;
    WishingWellRewardLsitTip::show(dug.lord_consume, dug.lord_consume_type, gained);
    const Point middle = toStage(contentBounds().centre());
    EffectManager::showEffect("wish", middle.x - 200, middle.y - 100, 8);
}

void MinerView::onDispose() {
    eventTime->dispose();
    EventPage::onDispose();
}

}  // namespace game::miner
