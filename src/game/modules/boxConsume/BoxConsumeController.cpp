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
    model()->on("openBoxConsumeReturn", this,
                [this] { view<BoxConsumeView>()->setData(model<BoxConsumeModel>()->box()); });
    model()->on("boxOpened", this, &BoxConsumeController::onOpened);
}

void BoxConsumeController::onOpened() {
    showInCity(0);
    view()->dispatch("Close");
}

void BoxConsumeController::onHidden() {
    if (const auto* boxes = model<BoxConsumeModel>(); !boxes->box().isNone())
        showInCity(boxes->secondsLeft());
}

}  // namespace game::boxConsume
