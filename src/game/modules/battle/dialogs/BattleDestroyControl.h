// A moving picture of a shovel. It is visible in destroy mode, while the player chooses units to remove. A
// tap on it ends this mode.
#pragma once

#include "game/base/View.h"

namespace game::battle {

/// Hidden at first. Raises "Tap" when it is tapped.
class BattleDestroyControl : public Control {
public:
    BattleDestroyControl();
};

}  // namespace game::battle
