// Finds opponents for the rooms of the encounter arena: another room that searches, or simulated players.
//
// A player who is alone gets no simulated opponent in about every third search. Instead, three simulated
// players appear as shadows, and he can choose one to fight against. If he chooses none, the weakest attacks.
#pragma once

#include <map>

#include "localserver/arena/ArenaRoom.h"
#include "localserver/battle/Battle.h"
#include "localserver/people/SimulatedPlayers.h"

namespace localserver {

class Matchmaker : public Object {
public:
    explicit Matchmaker(Server& server) : server(server) {}

    /// Called regularly. Starts fights for the rooms that have searched long enough. Also shows and removes
    /// shadows, and ends searches whose players are not ready any more.
    void updateSearches();
    /// The player accepts the challenge of a shadow.
    void fightShadow(Player& player, const Value& request);

private:
    /// The shadows that a player can fight, and the time at which the choice ends, in milliseconds.
    struct ShadowGroup {
        Value shadows;
        double endTime;
    };

    /// Continues the search of a room for which no other room was found: depending on the time, starts a
    /// fight against simulated players, or sends shadows.
    void handleUnmatched(ArenaRoom& room);
    void sendShadows(Player& player);
    /// Removes a player's shadows, also from his screen. If he still searches, the weakest attacks him.
    void endChoice(int player);
    /// Starts a fight between two rooms. If `otherRoom` is null, the opponents are simulated players; then
    /// nothing happens if too few of them are free.
    void startFight(ArenaRoom& room, ArenaRoom* otherRoom);
    /// Starts the battle. `firstSide` and `secondSide` are the ids of the people on both sides.
    /// `victoryMerit` is the merit for a victory; 0 means the usual amount.
    void startBattle(std::vector<Ref<ArenaRoom>> rooms, std::vector<int> firstSide,
                     std::vector<int> secondSide, int victoryMerit = 0);

    Server& server;
    /// The key is the id of the player who sees the shadows.
    std::map<int, ShadowGroup> shadowGroups;
    int lastShadowNumber = 0;
};

}  // namespace localserver
