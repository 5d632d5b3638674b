// The ladder of the ranked arena, on which real players and the others of Others.h stand together. Who beats a
// better one takes his place.
//
//     Ladder& ladder = Ladder::of(server);
//     ladder.rankOf(player.id)           // enters him near the bottom the first time
//     ladder.takePlace(winner, loser);
#pragma once

#include "localserver/Server.h"

namespace localserver {

/// Somebody on it, as everybody sees him.
struct Contender {
    int id = 0;
    std::string name;
    int career = 0;
    int power = 0;
    /// In percent.
    int winRate = 0;
};

class Ladder : public Object {
public:
    explicit Ladder(Server& server);
    static Ladder& of(const Server& server);

    int size() const { return static_cast<int>(order.size()); }
    /// 1 for the best. Whoever has no rank yet gets one.
    int rankOf(int id);
    bool has(int id) const { return std::ranges::count(order, id) > 0; }
    /// 0 beyond the end.
    int at(int rank) const;
    Contender contender(int id) const;
    /// The places that may be challenged from a rank, the best first.
    std::vector<int> withinReach(int rank) const;
    /// True when the winner has risen. The loser then has his place.
    bool takePlace(int winner, int loser);

    /// Honour points that a rank pays every ten minutes.
    static int payOf(int rank);
    /// Gives what has come together since the last time.
    void pay(Player& player);

private:
    void keepRanks();

    Server& server;
    /// By rank.
    std::vector<int> order;
};

/// What the arena keeps of a player.
inline Value ladderRecord(Player& player) {
    return player.own("ladder");
}

}  // namespace localserver
