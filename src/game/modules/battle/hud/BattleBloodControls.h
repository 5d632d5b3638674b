// The strip along the top of a battle: a life panel for each general, and between the sides the turn's timer.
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

    /// Places 0 and 1 are the attackers', 2 and 3 the defenders'. There is no room for others.
    void updateUser(int index, Ref<BattleBloodData> data);
    /// Does nothing for a unit that is no general.
    void updateUserHP(int tid, int value);

    void updateTimer(int seconds);
    void hideTimer();
    /// Marks who acts: 1 the attackers, 2 the defenders.
    void showLight(int side);
    void hideLight();

private:
    void pulseLight(double seconds);

    std::array<Ref<BattleBloodInfo>, 4> panels;
    Ref<Image> light;
    Ref<Image> dial;
    Ref<Image> infinity;
    Ref<CustomLabel> count;
    Ref<Tween> pulsing;
};

}  // namespace game::battle
