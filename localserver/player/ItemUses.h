// What the items of the bag do when they are used. A new one is a line in the table of ItemUses.cpp.
#pragma once

#include "localserver/player/Player.h"

namespace localserver {

/// Uses so many of a stack in his bag. The whole answer to the request.
Value useItem(Player& player, const Value& stack, int number);

}  // namespace localserver
