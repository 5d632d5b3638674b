/*
 * Answers four questions about the arena: who leads a ranking, what each tier earns in each
 * period, what one player earns now and at the next better rank, and how he has fought so far.
 * Rows come from standings(), a player's own numbers from a Merits object that lives for one call,
 * and rewards from the tiers. describe() gives a tier the same fields in the table of all tiers
 * and in the player's own lists.
 */
#include "localserver/arena/Boards.h"

#include <ctime>

#include "localserver/Calendar.h"
#include "localserver/arena/Merits.h"
#include "localserver/arena/Periods.h"

namespace localserver {

using game::RankListVO;

namespace {

Value describe(const Tier& tier) {
    // "awardE" joins the item and its number with a comma, for example "310,2". Without an item it
    // is empty, and the other fields are still sent.
    return Value::object(
        {{"awardE", tier.item ? std::to_string(tier.item) + "," + std::to_string(tier.number) : ""},
         {"awardC", tier.card},
         {"awardG", tier.gold},
         {"awardM", tier.badges},
         {"awardS", tier.silver}});
}

/// Today's date as a number, such as 20261226.
int dateOf(const Server& server) {
    const std::time_t now = secondsNow(server);
    std::tm local{};
    // Uses the time zone of the computer, so the date changes at local midnight.
    localtime_r(&now, &local);
    // The year, month and day take separate decimal places: 5 March 2026 gives 20260000 + 300 + 5
    // = 20260305.
    return (local.tm_year + 1900) * 10000 + (local.tm_mon + 1) * 100 + local.tm_mday;
}

}  // namespace

Value boardFor(Server& server, Player& player, int wanted) {
    constexpr std::size_t SHOWN = 50;
    // The client's number is reduced to one of the two known rankings before it is used, so
    // `board` is valid in the whole reply.
    const auto board = wanted == RankListVO::PAIRS ? RankListVO::PAIRS : RankListVO::SINGLES;
    const auto all = standings(server, board);
    Value rows = Value::array();
    // Shorter standings give fewer rows, and empty standings an empty array. `place` starts at 0,
    // but the ranks that are sent start at 1.
    for (std::size_t place = 0; place < std::min(SHOWN, all.size()); ++place) {
        const Value& who = all[place];
        rows.append(Value::object({{"rank", place + 1},
                                   {"userName", who["name"]},
                                   {"careerId", who["career"]},
                                   {"point1v1", board == RankListVO::SINGLES ? who["merit"] : Value(0)},
                                   {"point2v2", board == RankListVO::PAIRS ? who["merit"] : Value(0)},
                                   {"winRate", who["rate"]},
                                   {"power", who["power"]},
                                   {"pos", place + 1}}));
    }
    // These fields describe the player who asks, even if he is not among the rows above.
    const Merits merits(server, player);
    return Value::object({{"myRank", merits.rank(board)},
                          {"myScore", merits.of(board)},
                          {"rankType", board},
                          {"updateTime", dateOf(server)},
                          {"needWin", merits.winsMissing()},
                          {"rankUnits", rows}});
}

Value payOfPeriods(Server& server) {
    // The index is the period, so a new period also needs a text here.
    constexpr const char* WORDS[] = {"发放每日奖励，请查收邮件", "发放每周奖励，请查收邮件",
                                     "赛季重开并发放奖励"};
    Value periods = Value::array();
    for (int period = DAY; period < PERIODS; ++period) {
        Value entry = Value::object({{"type_id", period + 1},
                                     {"mtime", endOf(server, Period(period))},
                                     {"active_desc", WORDS[period]}});
        // `first` is carried from tier to tier, because a tier knows only its last rank. After a
        // tier that ends at rank 3, the next one begins at 4. The order of the tiers therefore
        // matters.
        int first = 1, number = 0;
        for (const Tier* tier : tiersOf(Period(period))) {
            Value award = describe(*tier);
            // The order of the tests matters: a single rank first, then the open end, then a
            // range. With `first` at 4, a last rank of 4 gives "第4名", ANYBODY gives "4名以后", and 10
            // gives "4-10名".
            award.set("awardD", tier->lastRank == first ? "第" + std::to_string(first) + "名"
                                : tier->lastRank == ANYBODY
                                    ? std::to_string(first) + "名以后"
                                    : std::to_string(first) + "-" + std::to_string(tier->lastRank) + "名");
            // The keys are numbered from 1 again in each period: "award_1" is the tier with the
            // best ranks.
            entry.set("award_" + std::to_string(++number), award);
            first = tier->lastRank + 1;
        }
        periods.append(entry);
    }
    return done({{"awardListVO", periods}});
}

Value payFor(Server& server, Player& player) {
    const Merits merits(server, player);
    // best() chooses the ranking for both values, so the merit and the rank never come from
    // different rankings.
    const int merit = merits.of(merits.best()), rank = merits.rank(merits.best());
    // A player without merit in his best ranking gets a refusal, and no tier is looked up for him.
    if (merit == 0)
        return refused("");
    Value lists = Value::object({{"score", merit}, {"myRank", rank}});
    std::string light;
    for (int period = DAY; period < PERIODS; ++period) {
        const Tier& own = tierFor(Period(period), rank);
        // The next better rank is one less. For rank 1 the limit keeps it at 1, so `next` is the
        // same tier as `own`.
        const Tier& next = tierFor(Period(period), std::max(1, rank - 1));
        lists.set(std::string("cur_") + PERIOD_NAMES[period], describe(own));
        lists.set(std::string("next_") + PERIOD_NAMES[period], describe(next));
        // Compares the tiers' identity and not their contents. If ranks 4 to 10 share a tier, a
        // player at rank 7 gets no digit for this period, but one at rank 4 does, since rank 3 is
        // in another tier. Digits for the day and the week together read "12".
        if (&own != &next)
            light += std::to_string(period + 1);
    }
    lists.set("light", light);
    return done({{"awardListVO", lists}});
}

Value sheetOf(Server& server, Player& player) {
    const Merits merits(server, player);
    // Shows what the week would bring at the present rank in the better ranking, whether or not
    // enough fights have been fought.
    const Tier& week = tierFor(WEEK, merits.rank(merits.best()));
    // The missing fights in "adwardTimes" are limited to 0, so extra fights do not make the number
    // negative.
    return Value::object({{"point1v1", merits.of(RankListVO::SINGLES)},
                          {"point2v2", merits.of(RankListVO::PAIRS)},
                          {"rank1v1", merits.rank(RankListVO::SINGLES)},
                          {"rank2v2", merits.rank(RankListVO::PAIRS)},
                          {"winRate", merits.winRate()},
                          {"weekTimes", merits.fightsOfWeek()},
                          {"adwardTimes", std::max(0, FIGHTS_FOR_THE_WEEK - merits.fightsOfWeek())},
                          {"adwardGold", week.gold},
                          {"adwardHui", week.badges},
                          {"curHui", player.number("medal")},
                          {"deadTimeStr", "周一 04:00"}});
}

}  // namespace localserver
