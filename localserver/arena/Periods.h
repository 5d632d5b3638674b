// The days, weeks and months of the encounter arena, and what each of them pays by rank.
#pragma once

#include <vector>

#include "localserver/Server.h"

namespace localserver {

/// The items of most of its gifts: for cards, and for meeting heroes.
inline constexpr int EXPERIENCE = 1111089, RECRUITING = 1111068;

enum Period { DAY, WEEK, MONTH, PERIODS };
inline constexpr const char* PERIOD_NAMES[] = {"day", "week", "mon"};

/// What a rank, and all behind it up to the next tier, is paid.
struct Tier {
    Period period;
    int lastRank;
    int silver = 0, gold = 0, badges = 0;
    int item = 0, number = 0;
    int card = 0;
};
/// The last rank of those who come behind all others.
inline constexpr int ANYBODY = 1000000;

/// The best first.
std::vector<const Tier*> tiersOf(Period period);
const Tier& tierFor(Period period, int rank);

/// Which day, week or month it is.
int numberOf(const Server& server, Period period);
/// When it ends, since 1970.
int endOf(const Server& server, Period period);

}  // namespace localserver
