// What happens when a player uses an item of his bag. A new item needs a row in the table ITEM_REWARDS in
// ItemUses.cpp.
#pragma once

#include "localserver/player/Player.h"

namespace localserver {

/// Uses `number` items of an entry of the bag. Returns the reply to the client's request.
Value useItem(Player& player, const Value& entry, int number);

}  // namespace localserver
