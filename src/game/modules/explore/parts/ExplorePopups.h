// The pop-ups of the voyage: the rewards of ten explorations, and the content of a chest.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/items/BaseAwardItemRenderer.h"
#include "game/controls/windows/Popup.h"
#include "kit/List.h"

namespace game::explore {

/// Shows all rewards of ten explorations.
class ExploreRewardPopup : public Popup {
public:
    ExploreRewardPopup() { setIsHasCloseButton(false); }
    void setRewards(const std::vector<Ref<BaseAwardData>>& rewards) { rewardList->replaceAll(rewards); }

protected:
    void initialize() override;

private:
    const Ref<ListCollection> rewardList = make<ListCollection>();
};

/// Shows the content of a chest. The player has just opened it, or he has not reached it yet.
class ExploreFloorPointRewardPopup : public Popup {
public:
    struct Chest {
        int threshold = 0;
        bool isReached = false;
        Ref<BaseAwardData> reward;
    };
    void setChest(Chest newChest);

protected:
    void initialize() override;
    void draw() override;

private:
    Chest chest;
    Ref<CustomLabel> lblText;
    Ref<BaseAwardItemRenderer> rewardCell;
    Ref<CustomButton> btnDone;
};

}  // namespace game::explore
