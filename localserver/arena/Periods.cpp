#include "localserver/arena/Periods.h"

#include <algorithm>

#include "localserver/Calendar.h"

namespace localserver {

namespace {

constexpr int FOUR_O_CLOCK = 4 * 60 * 60;
constexpr int DAYS[] = {1, 7, 30};

constexpr Tier TIERS[] = {
    {.period = DAY, .lastRank = 1, .silver = 20000, .badges = 120, .item = EXPERIENCE, .number = 2},
    {.period = DAY, .lastRank = 10, .silver = 12000, .badges = 80, .item = EXPERIENCE, .number = 1},
    {.period = DAY, .lastRank = 50, .silver = 8000, .badges = 50, .item = RECRUITING, .number = 1},
    {.period = DAY, .lastRank = ANYBODY, .silver = 4000, .badges = 30, .item = 1111071, .number = 1},
    // In the weekly rewards, a better rank always includes all that the ranks below it get.
    {.period = WEEK, .lastRank = 10, .gold = 350, .badges = 400, .item = RECRUITING, .number = 3},
    {.period = WEEK, .lastRank = 50, .gold = 150, .badges = 250, .item = RECRUITING, .number = 3},
    {.period = WEEK, .lastRank = 100, .gold = 50, .badges = 150, .item = RECRUITING, .number = 3},
    {.period = WEEK, .lastRank = ANYBODY, .badges = 80, .item = RECRUITING, .number = 3},
    {.period = MONTH, .lastRank = 1, .gold = 500, .badges = 1000, .card = 141},
    {.period = MONTH, .lastRank = 3, .gold = 300, .badges = 800, .card = 131},
    {.period = MONTH, .lastRank = 10, .gold = 200, .badges = 600, .card = 121},
    {.period = MONTH, .lastRank = 30, .silver = 100000, .badges = 400, .card = 91},
    {.period = MONTH, .lastRank = 50, .silver = 60000, .badges = 300, .card = 71},
    {.period = MONTH, .lastRank = ANYBODY, .silver = 30000, .badges = 200, .card = 61}};

}  // namespace

std::vector<const Tier*> tiersOf(Period period) {
    std::vector<const Tier*> found;
    for (const Tier& tier : TIERS)
        if (tier.period == period)
            found.push_back(&tier);
    return found;
}

const Tier& tierFor(Period period, int rank) {
    const auto tiers = tiersOf(period);
    return **std::ranges::find_if(tiers, [rank](const Tier* tier) { return rank <= tier->lastRank; });
}

int numberOf(const Server& server, Period period) {
    return period == WEEK ? eventWeek(server) : eventDay(server) / DAYS[period];
}

int endOf(const Server& server, Period period) {
    const int day = eventDay(server), passed = period == WEEK ? weekdayOf(day) : day % DAYS[period];
    return endOfDay(day - passed + DAYS[period] - 1) + 1 + FOUR_O_CLOCK;
}

}  // namespace localserver
