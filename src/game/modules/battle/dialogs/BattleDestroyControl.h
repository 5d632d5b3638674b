// The bobbing shovel that shows while the player picks units to remove.
#pragma once

#include "game/base/View.h"

namespace game::battle {

/// Hidden at first. Raises "Tap".
class BattleDestroyControl : public Control {
public:
    BattleDestroyControl();
};

}  // namespace game::battle
