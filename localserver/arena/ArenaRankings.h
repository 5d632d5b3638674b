// The replies to the client about the encounter arena's rankings, and about the rewards for each rank.
#pragma once

#include "localserver/Server.h"

namespace localserver {

/// The best 50 players of a ranking, together with the player's own rank. `rankType` is RankListVO::SINGLES
/// or RankListVO::PAIRS.
Value rankingReply(Server& server, Player& player, int rankType);
/// The rewards of all ranks for the day, the week and the month.
Value rewardsOfPeriods(Server& server);
/// The rewards for the player's own rank, and for the next better rank. Refuses if he will get no reward.
Value rewardsForRank(Server& server, Player& player);
/// The player's merit, ranks, fights and medals, and his reward if the week ended now.
Value statisticsOf(Server& server, Player& player);

}  // namespace localserver
