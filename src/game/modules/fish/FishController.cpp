#include "game/modules/fish/FishController.h"

#include "engine/core/Event.h"
#include "game/modules/fish/FishModel.h"
#include "game/modules/fish/FishView.h"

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
        if (view<FishView>()->isRecordShown())
            model()->request("fishRecord");
    });
    // Create the parts of the view now, because the first reply may arrive before the window is shown.
    view()->validate();

    const auto tank = [this]() -> const auto& {
        return model<FishModel>()->allNowFishArray;
    };
    for (const char* event : {"GetBaseFishInfoResult", "BuyFishFryReturn", "UpdateFishItem"})
        model()->on(event, this, [=, this] { view<FishView>()->onSetNowFish(tank()); });
    model()->on("UpdateFishItemTimeRequest", this,
                [=, this] { view<FishView>()->updateAllFishItemTime(tank()); });
    model()->on("GetBaseFishInfoResult", this, [this] { view<FishView>()->selectFirstKind(); });
    model()->on("FishSpeedUpResult", this,
                [this](Event& event) { view<FishView>()->fishSpeedUp(event.data.toInt()); });
    model()->on("OpenFishRecordResult", this,
                [this](Event& event) { view<FishView>()->fillFishRecord(event.data); });
}

// Requests the kinds of fish and the tank if one of them is missing or out of date. Otherwise no request is
// needed, because each fish counts down its own time.
void FishController::onShown() {
    if (!model<FishModel>()->isTankCurrent || model<FishModel>()->allBaseFishCollection->isEmpty())
        model()->request("openFishBox");
}

}  // namespace game::fish
