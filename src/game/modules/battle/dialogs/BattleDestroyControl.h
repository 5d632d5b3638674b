// A moving picture of the shovel, which is visible while the player chooses units to remove.
#pragma once

#include "game/base/View.h"

namespace game::battle {

/// Hidden at first. Raises "Tap" when it is tapped.
class BattleDestroyControl : public Control {
public:
    BattleDestroyControl();
};

}  // namespace game::battle
