// Rewards in the form that the client shows: {type, id, num}.
//
//     give(player, Value::array({gift("card", 1, 1805), gift("S", 5000)}));
#pragma once

#include "localserver/player/Player.h"

namespace localserver {

/// `type` is "card", "item", "S" for silver or "G" for gold.
Value gift(std::string_view type, int number, int id = 0);
void give(Player& player, const Value& gifts);

}  // namespace localserver
