// The rewards of the five floors that contain the player's next floor. The last of the five has a boss.
#pragma once

#include <array>

#include "game/controls/CustomLabel.h"
#include "game/controls/windows/Window.h"

namespace game::tower {

/// The close button closes only this window, not the tower.
class TowerRewardWin : public Window {
public:
    /// Shows the rewards for the group of five floors that contains this floor.
    void setFloor(int floor);

protected:
    void initialize() override;
    void draw() override;
    void onTriggeredClose() override { removeFromParent(); }

private:
    struct Reward {
        Ref<Image> icon;
        Ref<CustomLabel> lblText;
    };

    int floorGroup = 0;
    Ref<CustomLabel> lblCertain, lblPossible;
    std::array<Reward, 3> rewards;
};

}  // namespace game::tower
