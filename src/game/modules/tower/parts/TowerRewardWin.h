// What the floors up to the next boss give.
#pragma once

#include <array>

#include "game/controls/CustomLabel.h"
#include "game/controls/windows/Window.h"

namespace game::tower {

/// Its close button only takes it away.
class TowerRewardWin : public Window {
public:
    /// The player's next floor.
    void setFloor(int floor);

protected:
    void initialize() override;
    void draw() override;
    void onTriggeredClose() override { removeFromParent(); }

private:
    struct Reward {
        Ref<Image> icon;
        Ref<CustomLabel> words;
    };

    int group = 0;
    Ref<CustomLabel> certain, possible;
    std::array<Reward, 3> rewards;
};

}  // namespace game::tower
