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

    /// Opens the pop-up for one fish. The price depends on the seconds until this fish is full-grown.
    void setCost(int pid, int secondsLeft);
    /// Opens the pop-up for all fish, with their total price.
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
