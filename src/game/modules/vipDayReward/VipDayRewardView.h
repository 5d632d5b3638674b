// The page shows the chest of the player's VIP level, and a list with the silver for all levels.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/ActivityPage.h"
#include "game/controls/CustomButton.h"
#include "game/modules/vipDayReward/VipDayRewardCanvas.h"

namespace game::vipDayReward {

/// Raises "getDayReward" when a player with a VIP level opens the chest.
class VipDayRewardView : public ActivityPage {
protected:
    void initialize() override;
    void commitData() override;

private:
    std::string statusText() const;
    void onTapChest();

    Ref<VipDayRewardCanvas> levels;
    Ref<Image> levelPicture, rays;
    Ref<AddImageLabel> statusLine;
    Ref<CustomButton> btnChest;
};

}  // namespace game::vipDayReward
