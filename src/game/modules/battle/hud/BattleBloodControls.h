// The bar along the top of a battle. It shows the life of each general, and the timer of the turn in the
// middle.
#pragma once

#include <array>

#include "engine/display/Image.h"
#include "engine/time/Tween.h"
#include "game/controls/CustomLabel.h"

namespace game {
struct BattleBloodData;
}

namespace game::battle {

class BattleBloodInfo;

class BattleBloodControls : public Control {
public:
    BattleBloodControls();
    ~BattleBloodControls() override;

    /// Shows a general. The indices 0 and 1 are for the attackers, 2 and 3 for the defenders; others are
    /// ignored.
    void updateUser(int index, Ref<BattleBloodData> data);
    /// Shows the new life of the general with this `tid`. Does nothing for other units.
    void updateUserHP(int tid, int value);

    void updateTimer(int seconds);
    void hideTimer();
    /// Marks the side whose turn it is: 1 for the attackers, 2 for the defenders.
    void showLight(int side);
    void hideLight();

private:
    void pulseLight(double seconds);

    std::array<Ref<BattleBloodInfo>, 4> panels;
    Ref<Image> light;
    Ref<Image> dial;
    Ref<Image> infinitySign;
    Ref<CustomLabel> countdown;
    Ref<Tween> lightTween;
};

}  // namespace game::battle
