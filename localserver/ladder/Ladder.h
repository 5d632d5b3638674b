// The ladder: real and simulated players in the order of their ranks. A player who attacks somebody with a
// better rank and wins gets that rank.
//
//     Ladder& ladder = Ladder::of(server);
//     ladder.rankOf(player.id)           // a new player gets a rank near the end
//     ladder.exchangeRanksIfBetter(winner, loser);
#pragma once

#include "localserver/Server.h"

namespace localserver {

/// What everybody can see of a real or simulated player on the ladder.
struct LadderEntry {
    int id = 0;
    std::string name;
    int career = 0;
    int power = 0;
    /// The victories in percent of all fights.
    int winRate = 0;
};

class Ladder : public Object {
public:
    explicit Ladder(Server& server);
    static Ladder& of(const Server& server);

    int size() const { return static_cast<int>(idsByRank.size()); }
    /// Returns the rank, 1 for the best. A player without a rank gets one near the end.
    int rankOf(int id);
    bool has(int id) const { return std::ranges::count(idsByRank, id) > 0; }
    /// Returns the id of the player with this rank, or 0 if nobody has it.
    int idAt(int rank) const;
    LadderEntry entryOf(int id) const;
    /// Returns the ranks that a player with this rank can attack, the best first.
    std::vector<int> attackableRanks(int rank) const;
    /// If the loser's rank is better than the winner's, they exchange their ranks. Before that, both get the
    /// honour for their old ranks. Returns true if the ranks have changed.
    bool exchangeRanksIfBetter(int winner, int loser);

    /// The honour that a rank brings in ten minutes.
    static int honourOfRank(int rank);
    /// Gives the player the honour for the time since he last got some, in whole periods of ten minutes.
    void giveHonour(Player& player);

private:
    /// Saves the ranks that have changed.
    void saveRanks();

    Server& server;
    /// The ids of all players on the ladder, the best first.
    std::vector<int> idsByRank;
};

/// The data that the player's file keeps for the ladder.
inline Value ladderRecord(Player& player) {
    return player.own("ladder");
}

}  // namespace localserver
