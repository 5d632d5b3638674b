// The pop-ups of the aquarium.
#pragma once

#include "game/controls/IconText.h"
#include "game/controls/windows/RecordPopup.h"

namespace game::fish {

/// Asks the player whether he wants to buy fodder, which makes fish full-grown at once. Raises
/// "FishSpeedUpRequest" {pid} for one fish, or "FishOneKeySpeedUpRequest" for the whole tank.
class BuyFodderPopup : public RecordPopup {
public:
    BuyFodderPopup() { setIsHasCloseButton(false); }

    /// Both functions open the pop-up: setCost() for one fish, and setCountCost() with the price for the
    /// whole tank. The price does not change while the pop-up is open, although the fish go on growing.
    void setCost(int pid, int secondsLeft);
    void setCountCost(std::int64_t totalPrice);

protected:
    void initialize() override;
    void commitData() override;

private:
    bool boolOneKey() const { return !data().has("pid"); }
    void onBuy();

    Ref<AddImageLabel> description;
};

/// Shows how many fish the player has bought today, and how much silver he has earned today by selling fish.
/// The data is a FishRecordData.
class FishRecordPopup : public RecordPopup {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<AddImageLabel> countLabel, silverLabel;
};

}  // namespace game::fish
