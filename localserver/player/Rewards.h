// Gives rewards to players. A reward is an object that the client can show: {type, id, num}.
//
//     addRewards(player, Value::array({createReward("card", 1, Card::LU_BU), createReward("S", 5000)}));
//     addRewards(player, rewardsOf(awards, game::TRADE_REWARD_FORMAT));
#pragma once

#include "game/controls/items/Rewards.h"
#include "localserver/player/Player.h"

namespace localserver {

class Server;

/// `type` is "card", "item", or a code or name of a currency that currencyOf() finds. `id` is the id of the
/// card or item.
Value createReward(std::string_view type, int number, int id = 0);

void addRewards(Player& player, const Value& rewards);
void addRewards(Player& player, const std::vector<Ref<game::BaseAwardData>>& rewards);
/// Throws std::invalid_argument if players cannot have this type of reward.
void addReward(Player& player, std::string_view type, int number, int id = 0);

/// The rewards that a player has earned, but not claimed in time.
struct UnclaimedRewards {
    /// The title and the text of the letter that tells the player about them. "{}" in the text stands for
    /// `count`.
    std::string title, text;
    Value rewards = Value::array();
    /// How many times addRewards() was called, for example the number of days with a reward.
    int count = 0;

    void addRewards(const Value& newRewards);
};
/// Gives the player these rewards, and informs him by a letter. Does nothing if there are none. First remove
/// the rewards from the feature's data: this function saves the player, and after a restart he would get them
/// again.
void addUnclaimedRewards(Server& server, Player& player, const UnclaimedRewards& unclaimed);

}  // namespace localserver
