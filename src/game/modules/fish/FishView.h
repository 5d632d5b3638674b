// The window of the aquarium: the tank with its fish and bubbles, the player's money above it, and the kinds
// of fish that he can buy below it.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/SceneryClock.h"
#include "game/controls/windows/Window.h"
#include "game/modules/fish/FishModel.h"
#include "game/records/fish/FishData.h"

namespace game::fish {

class BuyFodderPopup;
class FishButtomCanvas;
class FishItemRenderer;
class FishRecordPopup;

/// Raises the player's requests, with the data that the server needs:
/// - "BuyFishFryRequest" buys a young fish.
/// - "SellFishRequest" sells one fish, and "OneSellFishRequest" sells all full-grown fish.
/// - "FishSpeedUpRequest" feeds one fish, and "OneRipeRequest" feeds all fish.
/// - "OpenRecordRequest" loads the record of the day.
class FishView : public ViewOf<FishModel, Window> {
public:
    using Tank = std::vector<Ref<FishInfoVO>>;

    FishView();
    ~FishView() override;

    /// Shows these fish. New fish are added, and fish that are no longer in the tank turn into coins. The
    /// other fish keep their countdowns.
    void onSetNowFish(const Tank& tank);
    /// Sets the countdowns of the fish to the seconds in `tank`.
    void updateAllFishItemTime(const Tank& tank);
    /// Makes the fish with this id full-grown, after the player has fed it.
    void fishSpeedUp(int pid);
    /// Selects the first kind in the list of fish to buy, unless the player has already selected one.
    void selectFirstKind();
    /// Opens the pop-up with the record of the day, if the window is still open.
    void fillFishRecord(const Value& record);
    bool isRecordShown() const;

    const std::vector<Ref<FishItemRenderer>>& sprites() const { return sprites_; }

protected:
    void initialize() override;
    void onDispose() override;

private:
    void addButtons();
    void addFishToBox(const Ref<FishInfoVO>& fish);
    FishItemRenderer* spriteOf(int pid) const;
    bool hasRipeFish() const;
    void updateRipeMarker();
    void onRipe();
    void onBubbleTick();
    void onTapFish(Event& event);
    void onSellAll();
    void onFeedAll();

    Ref<SceneryClock> sceneryClock;
    Ref<Control> tankArea;
    Ref<Container> bubbleArea;
    Ref<FishButtomCanvas> fishButtomCanvas;
    Ref<FrameClip> ripeMarker;
    std::vector<Ref<FishItemRenderer>> sprites_;
    Ref<BuyFodderPopup> fodderPopup;
    Ref<FishRecordPopup> recordPopup;
    int bubbleTicks = 0;
};

}  // namespace game::fish
