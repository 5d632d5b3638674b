// The one way to pay a reward, in the form that the client shows: {type, id, num}.
//
//     give(player, Value::array({gift("card", 1, 1805), gift("S", 5000)}));
//     give(player, rewardsOf(awards, game::TRADE_REWARDS));
#pragma once

#include "game/controls/items/Rewards.h"
#include "localserver/player/Player.h"

namespace localserver {

/// `type` is "card", "item" or any name of a currency; see Currency.h.
Value gift(std::string_view type, int number, int id = 0);

void give(Player& player, const Value& gifts);
void give(Player& player, const std::vector<Ref<game::BaseAwardData>>& gifts);
/// Throws for what the player has no purse for.
void give(Player& player, std::string_view type, int number, int id = 0);

}  // namespace localserver
