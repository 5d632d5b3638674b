/*
 * Builds the replies about the arena's ranking list, the rewards of all ranks, the rewards at a
 * player's own rank, and his statistics. The functions that concern one player create a Merits
 * object for that call and take his ranks, merit and fights from it. The rewards come from the
 * tiers of each period, and rewardFields() turns a tier into the fields that the client receives.
 * Nothing is kept here between two calls, so each reply is worked out afresh.
 */
#include "localserver/arena/ArenaRankings.h"

#include <ctime>

#include "localserver/Calendar.h"
#include "localserver/arena/Merits.h"
#include "localserver/people/Friends.h"

namespace localserver {

using game::RankListVO;

namespace {

// Items are written as "id,count": three pieces of item 1205 become "1205,3". An id of 0 means
// that the tier has no item, and gives an empty text.
Value rewardFields(const RewardTier& tier) {
    return Value::object(
        {{"awardE",
          tier.items.id ? std::to_string(tier.items.id) + "," + std::to_string(tier.items.count) : ""},
         {"awardC", tier.card},
         {"awardG", tier.gold},
         {"awardM", tier.medals},
         {"awardS", tier.silver}});
}

std::string textOfRanks(int first, int last) {
    if (last == first)
        return "第" + std::to_string(first) + "名";
    // ANY_RANK marks a tier without a lower end. It has to be tested before the range below, which
    // would print the marker as if it were a rank.
    if (last == ANY_RANK)
        return std::to_string(first) + "名以后";
    // For example, 4 and 10 give "4-10名".
    return std::to_string(first) + "-" + std::to_string(last) + "名";
}

/// Today's date as a number, such as 20261226.
int dateNumber(const Server& server) {
    const std::time_t now = secondsNow(server);
    std::tm local{};
    localtime_r(&now, &local);
    // tm_year counts from 1900 and tm_mon from 0. For 26 December 2026 they are 126 and 11, so the
    // sum is 20260000 + 1200 + 26.
    return (local.tm_year + 1900) * 10000 + (local.tm_mon + 1) * 100 + local.tm_mday;
}

}  // namespace

Value rankingReply(Server& server, Player& player, int requestedType) {
    constexpr std::size_t MAX_ROWS = 50;
    // Any number other than PAIRS counts as SINGLES, so an unexpected type from the client still
    // gets a valid list.
    const auto rankType = requestedType == RankListVO::PAIRS ? RankListVO::PAIRS : RankListVO::SINGLES;
    const auto entries = standings(server, rankType);
    Value rows = Value::array();
    // The position in `entries` decides the rank, so the standings must arrive with the best
    // player first. Index 0 becomes rank 1.
    for (std::size_t index = 0; index < std::min(MAX_ROWS, entries.size()); ++index) {
        const Value& entry = entries[index];
        // The standings are not asked for the power, so the person is looked up. If he is not
        // found, his power is shown as 0.
        const auto person = personById(server, entry["id"].toInt());
        rows.append({{"rank", index + 1},
                     {"userName", entry["name"]},
                     {"careerId", entry["career"]},
                     {"point1v1", rankType == RankListVO::SINGLES ? entry["merit"] : Value(0)},
                     {"point2v2", rankType == RankListVO::PAIRS ? entry["merit"] : Value(0)},
                     {"winRate", entry["rate"]},
                     {"power", person ? person->power : 0},
                     {"pos", index + 1}});
    }
    // The player's own rank comes from Merits and not from the rows, because he may be below the
    // last row that is sent.
    const Merits merits(server, player);
    return {
        {"myRank", merits.rankIn(rankType)}, {"myScore", merits.meritIn(rankType)}, {"rankType", rankType},
        {"updateTime", dateNumber(server)},  {"needWin", merits.winsUntilReward()}, {"rankUnits", rows}};
}

Value rewardsOfPeriods(Server& server) {
    // Indexed by period, so the texts must stay in the order day, week, month, with one for each
    // period.
    constexpr const char* DESCRIPTIONS[] = {"发放每日奖励，请查收邮件", "发放每周奖励，请查收邮件",
                                            "赛季重开并发放奖励"};
    Value periods = Value::array();
    for (int period = DAY; period < PERIOD_COUNT; ++period) {
        Value entry = {{"type_id", period + 1},
                       {"mtime", periodEnd(server, Period(period))},
                       {"active_desc", DESCRIPTIONS[period]}};
        // A tier stores only its last rank. Its first rank follows from the tier before: last
        // ranks 1, 3 and 10 give the ranks 1, 2-3 and 4-10. This needs tiers that are sorted from
        // the best rank down.
        int firstRank = 1, tierNumber = 0;
        for (const RewardTier* tier : tiersOf(Period(period))) {
            Value reward = rewardFields(*tier);
            reward.set("awardD", textOfRanks(firstRank, tier->lastRank));
            entry.set("award_" + std::to_string(++tierNumber), reward);
            firstRank = tier->lastRank + 1;
        }
        periods.append(entry);
    }
    return successReply({{"awardListVO", periods}});
}

Value rewardsForRank(Server& server, Player& player) {
    const Merits merits(server, player);
    // Both numbers are taken from the same ranking, the player's best one, so that they belong
    // together.
    const int merit = merits.meritIn(merits.bestRanking()), rank = merits.rankIn(merits.bestRanking());
    refuseIf(!merits.expectsReward(DAY) && !merits.expectsReward(WEEK) && !merits.expectsReward(MONTH), "");
    Value lists = {{"score", merit * SHOWN_MERIT_FACTOR}, {"myRank", rank}};
    // The numbers of the periods for which the next better rank brings more.
    std::string periodsToHighlight;
    for (int period = DAY; period < PERIOD_COUNT; ++period) {
        const RewardTier& ownTier = tierFor(Period(period), rank);
        // Rank 1 has no better rank, so it is compared with itself and finds the same tier.
        const RewardTier& nextTier = tierFor(Period(period), std::max(1, rank - 1));
        const bool isRewarded = merits.expectsReward(Period(period));
        lists.set(std::string("cur_") + PERIOD_NAMES[period],
                  isRewarded ? rewardFields(ownTier) : Value::object());
        lists.set(std::string("next_") + PERIOD_NAMES[period], rewardFields(nextTier));
        // The addresses are compared, which works because tierFor() returns references: two ranks
        // in one tier give the same object. A period without a reward for the player is added too,
        // as any tier is a gain for him. The digits have no separator, so "13" means the day and
        // the month.
        if (!isRewarded || &ownTier != &nextTier)
            periodsToHighlight += std::to_string(period + 1);
    }
    lists.set("light", periodsToHighlight);
    return successReply({{"awardListVO", lists}});
}

Value statisticsOf(Server& server, Player& player) {
    const Merits merits(server, player);
    // The weekly reward depends on the better of the two rankings alone.
    const RewardTier& weeklyTier = tierFor(WEEK, merits.rankIn(merits.bestRanking()));
    // "adwardTimes" is the number of fights that are still missing for the weekly reward. It stays
    // at 0 when the player has fought more often than needed.
    return {{"point1v1", merits.meritIn(RankListVO::SINGLES)},
            {"point2v2", merits.meritIn(RankListVO::PAIRS)},
            {"rank1v1", merits.rankIn(RankListVO::SINGLES)},
            {"rank2v2", merits.rankIn(RankListVO::PAIRS)},
            {"winRate", merits.winRate()},
            {"weekTimes", merits.fightsOfWeek()},
            {"adwardTimes", std::max(0, FIGHTS_FOR_WEEKLY_REWARD - merits.fightsOfWeek())},
            {"adwardGold", weeklyTier.gold},
            {"adwardHui", weeklyTier.medals},
            {"curHui", player.number("medal")},
            {"deadTimeStr", "周一 04:00"}};
}

}  // namespace localserver
