#include "game/modules/boxConsume/BoxConsumeController.h"

#include "game/manager/ModuleManager.h"
#include "game/modules/boxConsume/BoxConsumeModel.h"
#include "game/modules/boxConsume/BoxConsumeView.h"

namespace game::boxConsume {

namespace {

void showInCity(int seconds) {
    ModuleManager::tell("scene", "showOffer", Value::object({{"name", "宝箱消费"}, {"seconds", seconds}}));
}

}  // namespace

void BoxConsumeController::initialize() {
    requestWhenShown("openBoxConsume");
    requestOn("getReward", "getReward");
    view()->on("removedFromStage", this, &BoxConsumeController::onHidden);
    model()->on("openBoxConsumeReturn", this, &BoxConsumeController::onBoxChanged);
    model()->on("boxOpened", this, [] { showInCity(0); });
    gameEvents().on("PaymentArrived", this, [this] {
        if (view()->isOnStage())
            model()->request("openBoxConsume");
    });
}

void BoxConsumeController::onBoxChanged() {
    const Value box = model<BoxConsumeModel>()->box();
    view<BoxConsumeView>()->setData(box);
    if (box.isNone() && view()->isOnStage())
        view()->dispatch("Close");
}

void BoxConsumeController::onHidden() {
    if (const auto* boxes = model<BoxConsumeModel>(); !boxes->box().isNone())
        showInCity(boxes->secondsLeft());
}

}  // namespace game::boxConsume
