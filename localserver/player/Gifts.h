// The one way to pay a reward, in the form that the client shows: {type, id, num}.
//
//     give(player, Value::array({gift("card", 1, 1805), gift("S", 5000)}));
//     give(player, rewardsOf(awards, game::TRADE_REWARDS));
#pragma once

#include "game/controls/items/Rewards.h"
#include "localserver/player/Player.h"

namespace localserver {

class Server;

/// `type` is "card", "item" or any name of a currency; see Currency.h.
Value gift(std::string_view type, int number, int id = 0);

void give(Player& player, const Value& gifts);
void give(Player& player, const std::vector<Ref<game::BaseAwardData>>& gifts);
/// Throws for what the player has no purse for.
void give(Player& player, std::string_view type, int number, int id = 0);

/// What a player has earned and not claimed when its time was over.
struct Unclaimed {
    /// The letter's. In its text, {} stands for how many times there were gifts.
    std::string title, text;
    Value gifts = Value::array();
    int times = 0;

    void add(const Value& more);
};
/// It is his all the same, and a letter tells him so. Nothing happens when there is nothing. Whoever calls this has
/// begun the new time already: the player is saved here, and must not be paid again after a restart.
void pay(Server& server, Player& player, const Unclaimed& unclaimed);

}  // namespace localserver
