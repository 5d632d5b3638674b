// The tank with its fish and bubbles, between the purse and the fry on offer.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/SceneryClock.h"
#include "game/controls/windows/Window.h"
#include "game/records/fish/FishData.h"

namespace game::fish {

class BuyFodderPopup;
class FishButtomCanvas;
class FishItemRenderer;
class FishRecordPopup;

/// Raises "BuyFishFryRequest", "SellFishRequest", "OneSellFishRequest", "FishSpeedUpRequest", "OneRipeRequest"
/// and "OpenRecordRequest", each with the fields of its request.
class FishView : public Window {
public:
    using Tank = std::vector<Ref<FishInfoVO>>;

    FishView();
    ~FishView() override;

    /// New fish get a sprite, and those that are gone fly off as coins. The others keep their own time.
    void onSetNowFish(const Tank& tank);
    void updateAllFishItemTime(const Tank& tank);
    void fishSpeedUp(int pid);
    /// Unless the player has chosen one.
    void selectFirstKind();
    void fillFishRecord(const Value& record);
    bool isRecordShown() const;

    const std::vector<Ref<FishItemRenderer>>& sprites() const { return swimming; }

protected:
    void initialize() override;
    void onDispose() override;

private:
    void addButtons();
    void addFishToBox(const Ref<FishInfoVO>& fish);
    FishItemRenderer* spriteOf(int pid) const;
    bool hasRipeFish() const;
    void showRipeMarker();
    void onBubbleTick();
    void onTapFish(Event& event);
    void onSellAll();
    void onRipenAll();

    Ref<SceneryClock> scenery;
    Ref<Control> tankArea;
    Ref<Container> bubbleArea;
    Ref<FishButtomCanvas> fishButtomCanvas;
    Ref<FrameClip> ripeMarker;
    std::vector<Ref<FishItemRenderer>> swimming;
    Ref<BuyFodderPopup> fodderPopup;
    Ref<FishRecordPopup> recordPopup;
    int bubbleTicks = 0;
};

}  // namespace game::fish
