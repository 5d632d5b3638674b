// Shows what the player has received from an item that he has used.
#pragma once

#include "game/base/Basics.h"

namespace game::role {

/// Each reward is an object {type, id, num, tid}. If one of them is a treasure map, this also opens its
/// dungeon, or tells the player why he can't enter it.
void showItemRewards(const Value& rewardList);

}  // namespace game::role
