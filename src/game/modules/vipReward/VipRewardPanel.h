// The gifts of one VIP level, between two arrows.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/CustomButton.h"
#include "kit/List.h"

namespace game::vipReward {

class VipRewardPanel : public Control {
public:
    /// The nearest level that has gifts. It shows none, and its arrows rest, until it is given one.
    void setLevel(int wanted);

protected:
    void initialize() override;

private:
    void turn(int by);
    void showTitle(int shown);

    int level = 0;
    Ref<Image> title;
    Ref<List> gifts;
    Ref<CustomButton> previous, next;
};

}  // namespace game::vipReward
