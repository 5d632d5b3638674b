// Shows what the player has received from an item that he has used.
#pragma once

#include "game/utils/Basics.h"

namespace game::role {

/// Shows these rewards, a list of {type, id, num, tid}. If one of them is a treasure map, also opens its
/// treasure cave, or tells the player why he can't enter it.
void showItemRewards(const Value& rewardList);

}  // namespace game::role
