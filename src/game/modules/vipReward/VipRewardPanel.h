// Shows the rewards for one VIP level. Two arrows change the level.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/CustomButton.h"
#include "kit/List.h"

namespace game::vipReward {

class VipRewardPanel : public Control {
public:
    /// Shows the rewards for this VIP level. If there is no such level, shows the nearest one. Before the
    /// first call, no rewards are shown and the arrows do nothing.
    void setLevel(int newLevel);

protected:
    void initialize() override;

private:
    void changeLevel(int difference);
    void showTitle(int titleLevel);

    int level = 0;
    Ref<Image> titlePicture;
    Ref<List> rewards;
    Ref<CustomButton> btnPrevious, btnNext;
};

}  // namespace game::vipReward
