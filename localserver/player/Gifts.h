// Gives rewards to players. A reward is an object that the client can show: {type, id, num}.
//
//     addRewards(player, Value::array({createReward("card", 1, 1805), createReward("S", 5000)}));
//     addRewards(player, rewardsOf(awards, game::TRADE_REWARDS));
#pragma once

#include "game/controls/items/Rewards.h"
#include "localserver/player/Player.h"

namespace localserver {

class Server;

/// `type` is "card", "item" or a name of a currency in Currency.h. `id` is the id of the card or item.
Value gift(std::string_view type, int number, int id = 0);

void give(Player& player, const Value& gifts);
void give(Player& player, const std::vector<Ref<game::BaseAwardData>>& gifts);
/// Throws std::invalid_argument if players cannot have this type of reward.
void give(Player& player, std::string_view type, int number, int id = 0);

/// The rewards that a player has earned, but not claimed in time.
struct Unclaimed {
    /// The title and the text of the letter that tells the player about them. "{}" in the text stands for
    /// `count`.
    std::string title, text;
    Value gifts = Value::array();
    /// How many times addRewards() was called, for example the number of days with a reward.
    int times = 0;

    void add(const Value& more);
};
/// Gives the player these rewards all the same, and informs him by a letter. Does nothing if there are none.
/// Before you call this, make sure that the feature's data no longer contains the rewards. The function saves
/// the player, and he would get them again after a restart.
void pay(Server& server, Player& player, const Unclaimed& unclaimed);

}  // namespace localserver
