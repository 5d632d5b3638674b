// Tells the player what an item gave when he used it.
#pragma once

#include "game/base/Basics.h"

namespace game::role {

/// `prizes` are {type, id, num, tid}. A treasure map among them leads to its dungeon.
void showItemRewards(const Value& prizes);

}  // namespace game::role
