// The page for the guild's daily welfare: a chest that each member can open once a day.
#pragma once

#include "game/controls/SceneryClock.h"
#include "game/modules/corps/parts/CorpsPage.h"

namespace game::corps {

/// Shows the stamina and the silver of one day's welfare, side by side.
class CorpsDiscPanel : public Control {
public:
    void setData(const std::vector<Ref<CorpsRewardVO>>& rewards);

protected:
    void initialize() override;

private:
    Ref<CustomLabel> lblStamina, lblSilver;
};

class CorpsNewDiscWin : public CorpsPage {
public:
    explicit CorpsNewDiscWin(CorpsModel& guild);

protected:
    void initialize() override;

private:
    void addBoard();
    void addChest();
    void addPetals();
    void setData(const Ref<CorpsWelfareVO>& welfare);
    void showClaimed(bool isClaimed);
    void onClaimed();
    void showRewards();
    void movePetals(double seconds);

    Ref<SceneryClock> sceneryClock;
    Ref<CorpsDiscPanel> currentPanel, nextLevelPanel;
    Ref<CustomButton> btnChest;
    Ref<DisplayObject> glow, claimedStamp;
    Ref<FrameClip> openingEffect;
    std::vector<Ref<DisplayObject>> petals;
    std::vector<Ref<CorpsRewardVO>> rewards;
    Ref<DelayedCall> pendingClose;
};

}  // namespace game::corps
