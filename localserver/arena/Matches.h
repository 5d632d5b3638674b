// Finds opponents for the rooms of the encounter arena: another room that searches, or simulated players. If
// a player is alone and finds nobody, shadows of other players offer him a fight.
#pragma once

#include <map>

#include "localserver/arena/ArenaRoom.h"
#include "localserver/battle/Battle.h"
#include "localserver/people/Others.h"

namespace localserver {

class Matches : public Object {
public:
    explicit Matches(Server& server) : server(server) {}

    /// Called regularly. Starts fights for the rooms that have searched long enough.
    void pair();
    /// The player accepts the challenge of a shadow. Returns the reply.
    Value challenge(Player& player, const Value& request);

private:
    /// The shadows that a player can fight, and when they leave, in milliseconds.
    struct Offer {
        Value shadows;
        double until;
    };

    /// Decides what happens to a room for which no other room was found.
    void wait(ArenaRoom& room);
    void offerShadows(Player& player);
    /// Takes the shadows' offer back.
    void withdraw(int player);
    /// Starts a fight between two rooms, or, if `rivals` is null, against simulated players.
    void fight(ArenaRoom& room, ArenaRoom* rivals);
    /// Starts the battle. `own` and `others` are the ids of both sides. `victoryMerit` is the merit for a
    /// victory; 0 means the usual amount.
    void begin(std::vector<Ref<ArenaRoom>> rooms, std::vector<int> own, std::vector<int> others,
               int prize = 0);

    Server& server;
    std::map<int, Offer> offers;
    int lastShadow = 0;
};

}  // namespace localserver
