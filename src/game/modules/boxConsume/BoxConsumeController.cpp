#include "game/modules/boxConsume/BoxConsumeController.h"

#include "engine/core/Event.h"
#include "game/base/Notices.h"
#include "game/manager/ModuleManager.h"

namespace game::boxConsume {

void BoxConsumeController::initialize() {
    requestWhenShown("openBoxConsume");
    owner()->on("watch", this, [this] { model()->request("watchBox"); });
    view()->on("getReward", this, [this](Event& event) { model()->open(event.data["ctype"].toInt()); });
    view()->on("removedFromStage", this, &BoxConsumeController::updateCityButton);
    model()->on("openBoxConsumeReturn", this, &BoxConsumeController::onBoxChanged);
    model()->on("boxExpired", this, &BoxConsumeController::onExpired);
    gameEvents().on("PaymentArrived", this, [this] {
        if (view()->isOnStage())
            model()->request("openBoxConsume");
    });
}

void BoxConsumeController::onBoxChanged() {
    const Value box = model()->unopenedBox();
    view()->setData(box);
    if (!view()->isOnStage())
        updateCityButton();
    else if (box.isNone())
        view()->dispatch("Close");
}

// Closes the window, and with it the question whether the player wants to top up for the luxury box. Also tells
// him if he is about to top up.
void BoxConsumeController::onExpired() {
    const bool wasOffered =
        (view()->isOnStage() || ModuleManager::isShowing("pay")) && !model()->isWaiting("getReward");
    model()->forgetBox();
    if (wasOffered)
        showNotice("boxConsume_over");
}

void BoxConsumeController::updateCityButton() {
    const int seconds = model()->unopenedBox().isNone() ? 0 : model()->secondsLeft();
    ModuleManager::tell("scene", "showOffer", {{"name", "宝箱消费"}, {"seconds", seconds}});
}

}  // namespace game::boxConsume
