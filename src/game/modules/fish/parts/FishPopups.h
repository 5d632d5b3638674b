// The pop-ups of the aquarium.
#pragma once

#include "game/controls/IconText.h"
#include "game/controls/windows/RecordPopup.h"

namespace game::fish {

/// Offers fodder. Raises "FishSpeedUpRequest" with the pid, or "FishOneKeySpeedUpRequest" for the whole tank.
class BuyFodderPopup : public RecordPopup {
public:
    BuyFodderPopup() { setIsHasCloseButton(false); }

    /// Each opens it. The price stays while the fish go on growing.
    void setCost(int pid, int secondsLeft);
    void setCountCost(std::int64_t sum);

protected:
    void initialize() override;
    void commitData() override;

private:
    bool boolOneKey() const { return !data().has("pid"); }
    void onBuy();

    Ref<AddImageLabel> description;
};

/// Shows a FishRecordData.
class FishRecordPopup : public RecordPopup {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<AddImageLabel> count, silver;
};

}  // namespace game::fish
