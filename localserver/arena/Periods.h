// The periods of the encounter arena, and the rewards that each rank receives at their end. A day begins at
// four in the morning, and a week on Monday at four. A month always has 30 days.
#pragma once

#include <vector>

#include "localserver/Server.h"

namespace localserver {

enum Period { DAY, WEEK, MONTH, PERIOD_COUNT };
inline constexpr const char* PERIOD_NAMES[] = {"day", "week", "mon"};

/// The reward for a range of ranks. `lastRank` is the worst rank of this range.
struct RewardTier {
    Period period;
    int lastRank;
    int silver = 0, gold = 0, medals = 0;
    struct {
        int id = 0, count = 0;
    } items = {};
    int card = 0;
};
/// The `lastRank` of the lowest tier, which contains all remaining ranks.
inline constexpr int ANY_RANK = 1000000;

/// The tiers of a period, the best first.
std::vector<const RewardTier*> tiersOf(Period period);
const RewardTier& tierFor(Period period, int rank);

/// The number of the present day, week or month, which tells whether a new one has begun.
int periodNumber(const Server& server, Period period);
/// The beginning of the period with this number, in seconds since 1970.
int periodStart(Period period, int number);
/// The end of the present period, in seconds since 1970.
int periodEnd(const Server& server, Period period);

}  // namespace localserver
