#include "game/modules/fish/FishController.h"

#include "engine/core/Event.h"

namespace game::fish {

void FishController::initialize() {
    requestOn("BuyFishFryRequest", "buyFish");
    requestOn("SellFishRequest", "sellFish");
    requestOn("OneSellFishRequest", "sellFish");
    requestOn("FishSpeedUpRequest", "fishSpeedUp");
    requestOn("OneRipeRequest", "oneRipe");
    requestOn("OpenRecordRequest", "fishRecord");
    view()->on("addedToStage", this, &FishController::onShown);
    onGameEventWhileShown("DayBegan", [this] {
        if (view()->isRecordShown())
            model()->request("fishRecord");
    });
    // Create the parts of the view now, because the first reply may arrive before the window is shown.
    view()->validate();

    const auto tank = [this]() -> const auto& {
        return model()->allNowFishArray;
    };
    for (const char* event : {"GetBaseFishInfoResult", "BuyFishFryReturn", "UpdateFishItem"})
        model()->on(event, this, [=, this] { view()->onSetNowFish(tank()); });
    model()->on("UpdateFishItemTimeRequest", this, [=, this] { view()->updateAllFishItemTime(tank()); });
    model()->on("GetBaseFishInfoResult", this, [this] { view()->selectFirstKind(); });
    model()->on("FishSpeedUpResult", this, [this](Event& event) { view()->fishSpeedUp(event.data.toInt()); });
    model()->on("OpenFishRecordResult", this, [this](Event& event) { view()->fillFishRecord(event.data); });
}

// Requests the kinds of fish and the tank if one of them is missing or out of date. Otherwise no request is
// needed, because each fish counts down its own time.
void FishController::onShown() {
    if (!model()->isTankCurrent || model()->allBaseFishCollection->isEmpty())
        model()->request("openFishBox");
}

}  // namespace game::fish
