// What happens when a player uses an item of his bag. Only items with a row in the table ITEM_REWARDS in
// ItemUses.cpp, and the keys for boxes, can be used.
#pragma once

#include "localserver/player/Player.h"

namespace localserver {

/// Uses `number` items of an entry of the bag, or refuses to. Returns the reply to the client's request.
Value useItem(Player& player, const Value& entry, int number);

}  // namespace localserver
