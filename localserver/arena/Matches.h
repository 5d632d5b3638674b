// Who meets whom in the encounter arena: rooms that look for opponents find each other, or some of the simulated
// people. To a player on his own who finds nobody, shadows offer a fight.
#pragma once

#include <map>

#include "localserver/arena/ArenaRoom.h"
#include "localserver/battle/Battle.h"
#include "localserver/people/Others.h"

namespace localserver {

class Matches : public Object {
public:
    explicit Matches(Server& server) : server(server) {}

    /// Brings together who has waited long enough.
    void pair();
    /// He takes up the challenge of a shadow.
    Value challenge(Player& player, const Value& request);

private:
    struct Offer {
        Value shadows;
        double until;
    };

    void wait(ArenaRoom& room);
    void offerShadows(Player& player);
    void withdraw(int player);
    void fight(ArenaRoom& room, ArenaRoom* rivals);
    /// A victory brings the `prize`, or what is usual.
    void begin(std::vector<Ref<ArenaRoom>> rooms, std::vector<int> own, std::vector<int> others,
               int prize = 0);

    Server& server;
    std::map<int, Offer> offers;
    int lastShadow = 0;
};

}  // namespace localserver
