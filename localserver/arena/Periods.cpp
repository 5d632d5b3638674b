/*
 * Turns the server's clock into numbered days, weeks and months, and looks up the reward for a
 * rank in a fixed table. periodNumber() gives the present number and periodStart() turns a number
 * back into a moment; periodEnd() combines the two. Both must count from the same first day, or a
 * period's number would not match its start.
 */
#include "localserver/arena/Periods.h"

#include <algorithm>

#include "localserver/Calendar.h"

namespace localserver {

namespace {

constexpr int FOUR_O_CLOCK_MINUTE = 4 * 60;
// Indexed by Period, so the order must follow that enum.
constexpr int DAYS_PER_PERIOD[] = {1, 7, 30};

// Within a period, the tiers must run from the best rank to the worst and close with ANY_RANK,
// because tierFor() takes the first match. Amounts left out are 0.
constexpr RewardTier REWARD_TIERS[] = {
    {.period = DAY, .lastRank = 1, .silver = 20000, .medals = 120, .items = {Item::EXPERIENCE_PACK, 2}},
    {.period = DAY, .lastRank = 10, .silver = 12000, .medals = 80, .items = {Item::EXPERIENCE_PACK, 1}},
    {.period = DAY, .lastRank = 50, .silver = 8000, .medals = 50, .items = {Item::SILVER_PACK_TICKET, 1}},
    {.period = DAY, .lastRank = ANY_RANK, .silver = 4000, .medals = 30, .items = {Item::RATION, 1}},
    // In the weekly rewards, a better rank also gets everything that a worse rank gets.
    {.period = WEEK, .lastRank = 10, .gold = 350, .medals = 400, .items = {Item::SILVER_PACK_TICKET, 3}},
    {.period = WEEK, .lastRank = 50, .gold = 150, .medals = 250, .items = {Item::SILVER_PACK_TICKET, 3}},
    {.period = WEEK, .lastRank = 100, .gold = 50, .medals = 150, .items = {Item::SILVER_PACK_TICKET, 3}},
    {.period = WEEK, .lastRank = ANY_RANK, .medals = 80, .items = {Item::SILVER_PACK_TICKET, 3}},
    {.period = MONTH, .lastRank = 1, .gold = 500, .medals = 1000, .card = Card::GUAN_YU},
    {.period = MONTH, .lastRank = 3, .gold = 300, .medals = 800, .card = Card::ZHAO_YUN},
    {.period = MONTH, .lastRank = 10, .gold = 200, .medals = 600, .card = Card::ZHANG_FEI},
    {.period = MONTH, .lastRank = 30, .silver = 100000, .medals = 400, .card = Card::HUANG_ZHONG},
    {.period = MONTH, .lastRank = 50, .silver = 60000, .medals = 300, .card = Card::MA_CHAO},
    {.period = MONTH, .lastRank = ANY_RANK, .silver = 30000, .medals = 200, .card = Card::HARPIST}};

}  // namespace

std::vector<const RewardTier*> tiersOf(Period period) {
    std::vector<const RewardTier*> found;
    for (const RewardTier& tier : REWARD_TIERS)
        if (tier.period == period)
            found.push_back(&tier);
    return found;
}

// Daily rank 11 passes over the tiers ending at 1 and 10 and gets the one ending at 50. The rank
// must not exceed ANY_RANK, so that a tier is always found. The reference stays valid because it
// leads into the constant table, not into the local vector.
const RewardTier& tierFor(Period period, int rank) {
    const auto tiers = tiersOf(period);
    return **std::ranges::find_if(tiers, [rank](const RewardTier* tier) { return rank <= tier->lastRank; });
}

int periodNumber(const Server& server, Period period) {
    // Day 65 gives month 65 / 30 = 2, which covers days 60 to 89.
    return period == WEEK ? weekStartingAtFour(server) : dayStartingAtFour(server) / DAYS_PER_PERIOD[period];
}

int periodStart(Period period, int number) {
    // Week 0 began on the first Monday of 1970.
    constexpr int FIRST_DAYS[] = {0, 4, 0};
    // Day 0 was a Thursday, hence the offset of 4 for weeks: week 2 begins on day 4 + 2 * 7 = 18.
    return momentAt(FIRST_DAYS[period] + number * DAYS_PER_PERIOD[period], FOUR_O_CLOCK_MINUTE);
}

int periodEnd(const Server& server, Period period) {
    return periodStart(period, periodNumber(server, period) + 1);
}

}  // namespace localserver
