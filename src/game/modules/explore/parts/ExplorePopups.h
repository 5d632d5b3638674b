// What explorations have won, and what lies in a chest.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/items/BaseAwardItemRenderer.h"
#include "game/controls/windows/Popup.h"
#include "kit/List.h"

namespace game::explore {

/// All that ten explorations have won.
class ExploreRewardPopup : public Popup {
public:
    ExploreRewardPopup() { setIsHasCloseButton(false); }
    void setRewards(const std::vector<Ref<BaseAwardData>>& rewards) { won->replaceAll(rewards); }

protected:
    void initialize() override;

private:
    const Ref<ListCollection> won = make<ListCollection>();
};

/// A chest that the player has opened, or what he would find in one that he has not reached.
class ExploreFloorPointRewardPopup : public Popup {
public:
    struct Chest {
        int threshold = 0;
        bool isReached = false;
        Ref<BaseAwardData> reward;
    };
    void setChest(Chest chest);

protected:
    void initialize() override;
    void draw() override;

private:
    Chest chest;
    Ref<CustomLabel> words;
    Ref<BaseAwardItemRenderer> reward;
    Ref<CustomButton> done;
};

}  // namespace game::explore
