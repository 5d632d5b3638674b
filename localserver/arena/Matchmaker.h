// Finds opponents for the rooms of the encounter arena: another room that searches, or simulated players. In
// every third search of a player who is alone, no simulated players come by themselves. Instead, shadows of
// them offer him a fight.
#pragma once

#include <map>

#include "localserver/arena/ArenaRoom.h"
#include "localserver/battle/Battle.h"
#include "localserver/people/SimulatedPlayers.h"

namespace localserver {

class Matchmaker : public Object {
public:
    explicit Matchmaker(Server& server) : server(server) {}

    /// Called regularly. Starts fights for the rooms that have searched long enough.
    void startFights();
    /// The player accepts the challenge of a shadow. Returns the reply.
    Value fightShadow(Player& player, const Value& request);

private:
    /// The shadows that a player can fight, and the time at which they leave, in milliseconds.
    struct ShadowGroup {
        Value shadows;
        double endTime;
    };

    /// Decides what happens to a room for which no other room was found.
    void handleUnmatched(ArenaRoom& room);
    void sendShadows(Player& player);
    /// Removes the shadows from the player's screen.
    void withdrawShadows(int player);
    /// Starts a fight between two rooms, or, if `rivals` is null, against simulated players.
    void startFight(ArenaRoom& room, ArenaRoom* rivals);
    /// Starts the battle. `firstSide` and `secondSide` are the ids of the people on both sides.
    /// `victoryMerit` is the merit for a victory; 0 means the usual amount.
    void startBattle(std::vector<Ref<ArenaRoom>> rooms, std::vector<int> firstSide,
                     std::vector<int> secondSide, int victoryMerit = 0);

    Server& server;
    std::map<int, ShadowGroup> shadowGroups;
    int lastShadow = 0;
};

}  // namespace localserver
