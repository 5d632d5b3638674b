#include "localserver/arena/Merits.h"

#include <algorithm>
#include <ctime>

#include "localserver/Calendar.h"
#include "localserver/people/Others.h"
#include "localserver/player/Days.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Kept.h"
#include "localserver/player/Mailbox.h"

namespace localserver {

using game::RankListVO;

namespace {

constexpr int EXPERIENCE = 1111089, RECRUITING = 1111068;
constexpr int WON = 8, LOST = -3, WON_IN_PAIRS = 6;
constexpr int FOUR_O_CLOCK = 4 * 60 * 60;
constexpr int DAYS[] = {1, 7, 30};
constexpr int FIGHTS_FOR_THE_WEEK = 5;
/// For everybody who has fought often enough.
constexpr int WEEKLY_SILVER = 60000;

struct DailyGift {
    int wins;
    Attachment gift;
};
const DailyGift DAILY_GIFTS[] = {{2, {Attached::Item, 1, EXPERIENCE}},
                                 {4, {Attached::Silver, 50000}},
                                 {6, {Attached::Item, 2, RECRUITING}}};

enum Period { DAY, WEEK, MONTH, PERIODS };
constexpr const char* PERIOD_NAMES[] = {"day", "week", "mon"};

/// What a rank, and all behind it up to the next tier, is paid.
struct Tier {
    Period period;
    int lastRank;
    int silver = 0, gold = 0, badges = 0;
    int item = 0, number = 0;
    int card = 0;
};
constexpr int ANYBODY = 1000000;
constexpr Tier TIERS[] = {
    {.period = DAY, .lastRank = 1, .silver = 20000, .badges = 120, .item = EXPERIENCE, .number = 2},
    {.period = DAY, .lastRank = 10, .silver = 12000, .badges = 80, .item = EXPERIENCE, .number = 1},
    {.period = DAY, .lastRank = 50, .silver = 8000, .badges = 50, .item = RECRUITING, .number = 1},
    {.period = DAY, .lastRank = ANYBODY, .silver = 4000, .badges = 30, .item = 1111071, .number = 1},
    // Each rank gets what those behind it do, too.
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

Value describe(const Tier& tier) {
    return Value::object(
        {{"awardE", tier.item ? std::to_string(tier.item) + "," + std::to_string(tier.number) : ""},
         {"awardC", tier.card},
         {"awardG", tier.gold},
         {"awardM", tier.badges},
         {"awardS", tier.silver}});
}

std::vector<Attachment> attachmentsOf(const Tier& tier) {
    std::vector<Attachment> all;
    const Attachment each[] = {{Attached::Silver, tier.silver},
                               {Attached::Gold, tier.gold},
                               {Attached::Badges, tier.badges},
                               {Attached::Item, tier.number, tier.item},
                               {Attached::Card, tier.card ? 1 : 0, tier.card}};
    std::ranges::copy_if(each, std::back_inserter(all), [](const Attachment& one) { return one.number > 0; });
    return all;
}

/// Which day, week and month it is.
int numberOf(const Server& server, Period period) {
    return period == WEEK ? eventWeek(server) : eventDay(server) / DAYS[period];
}

/// When it ends, since 1970.
int endOf(const Server& server, Period period) {
    const int day = eventDay(server), passed = period == WEEK ? weekdayOf(day) : day % DAYS[period];
    return endOfDay(day - passed + DAYS[period] - 1) + 1 + FOUR_O_CLOCK;
}

/// 20261226
int dateOf(const Server& server) {
    const std::time_t now = secondsNow(server);
    std::tm local{};
    localtime_r(&now, &local);
    return (local.tm_year + 1900) * 10000 + (local.tm_mon + 1) * 100 + local.tm_mday;
}

int meritOf(const Other& other, RankListVO::Board board) {
    return board == RankListVO::SINGLES ? std::max(3, (other.level - 12) * 5 + other.id % 4)
                                        : std::max(2, (other.level - 16) * 4 + other.id % 7);
}

}  // namespace

Merits::Merits(Server& server, Player& player) : server(server), player(player), kept(player.own("arena")) {
}

Value Merits::today() const {
    return ownToday(server, player, "arena");
}

int Merits::of(Board board) const {
    return kept[board == Board::SINGLES ? "merit1" : "merit2"].toInt();
}

int Merits::rank(Board board) const {
    const auto all = standings(server, board);
    const auto found = std::ranges::find(all, player.id, [](const Value& row) { return row["id"].toInt(); });
    return static_cast<int>(found - all.begin()) + 1;
}

int Merits::fightsToday() const {
    return today()["fights"].toInt();
}

int Merits::fightsOfWeek() const {
    return kept["week"].toInt() == numberOf(server, WEEK) ? kept["weekFights"].toInt() : 0;
}

int Merits::winRate() const {
    const int fights = kept["fights"].toInt();
    return fights ? 100 * kept["wins"].toInt() / fights : 0;
}

int Merits::winsMissing() const {
    const int wins = today()["wins"].toInt();
    for (const DailyGift& gift : DAILY_GIFTS)
        if (wins < gift.wins)
            return gift.wins - wins;
    return 0;
}

int Merits::usualChange(Board board, bool isWon) {
    return !isWon ? LOST : board == Board::SINGLES ? WON : WON_IN_PAIRS;
}

int Merits::count(Board board, bool isWon, int change) {
    settle();
    if (kept["week"].toInt() != numberOf(server, WEEK)) {
        kept.set("week", numberOf(server, WEEK));
        kept.set("weekFights", 0);
    }
    addTo(kept, "weekFights");
    addTo(kept, "fights");
    addTo(kept, "wins", isWon);
    for (int period = DAY; period < PERIODS; ++period)
        kept.set(std::string("foughtIn") + PERIOD_NAMES[period], numberOf(server, Period(period)));
    player.did(Deed::FoughtEncounter);
    if (isWon)
        player.did(Deed::WonEncounter);
    const auto thank = [&](const char* words, const Attachment& gift) {
        post(server, player, {.title = "遭遇竞技", .text = words, .attachment = gift});
    };
    if (addTo(today(), "fights") == FIGHTS_FOR_A_GIFT)
        thank("您今天已经参加了三场遭遇竞技，这是您的奖励。", {Attached::Item, 1, EXPERIENCE});
    if (const int wins = addTo(today(), "wins", isWon); isWon)
        for (const DailyGift& gift : DAILY_GIFTS)
            if (gift.wins == wins)
                thank("恭喜您今天在遭遇竞技中连连得胜，这是您的奖励。", gift.gift);
    const char* field = board == Board::SINGLES ? "merit1" : "merit2";
    const int before = of(board);
    kept.set(field, std::max(0, before + change));
    return of(board) - before;
}

void Merits::settle() {
    for (int period = DAY; period < PERIODS; ++period) {
        const std::string field = std::string("foughtIn") + PERIOD_NAMES[period];
        const int fought = kept[field].toInt();
        if (fought == 0 || fought == numberOf(server, Period(period)))
            continue;
        if (period == WEEK && kept["weekFights"].toInt() < FIGHTS_FOR_THE_WEEK) {
            kept.set(field, 0);
            continue;
        }
        const int place = rank(Board::SINGLES);
        auto gifts = attachmentsOf(tierFor(Period(period), place));
        if (period == WEEK)
            gifts.push_back({Attached::Silver, WEEKLY_SILVER});
        constexpr const char* TITLES[] = {"每日竞技奖励", "每周竞技奖励", "每月竞技奖励"};
        const Letter letter{.title = TITLES[period],
                            .text = "您在遭遇竞技中名列第" + std::to_string(place) + "名，请领取您的奖励。"};
        post(server, player, letter, gifts);
        kept.set(field, 0);
        if (period == MONTH)
            for (const char* season : {"merit1", "merit2"})
                kept.set(season, 0);
    }
}

void Merits::greet() {
    constexpr int PROUD = 50, WEEK_OF_DAYS = 7;
    settle();
    const int now = numberOf(server, DAY), last = kept["seen"].toInt();
    for (const char* field : {"merit1", "merit2"})
        if (last != 0 && now - last >= WEEK_OF_DAYS && kept[field].toInt() >= PROUD)
            kept.set(field, kept[field].toInt() * 9 / 10);
    kept.set("seen", now);
}

std::vector<Value> standings(Server& server, Merits::Board board) {
    std::vector<Value> all;
    const auto add = [&](int id, const std::string& name, int career, int merit, int rate, int power) {
        all.push_back(Value::object({{"id", id},
                                     {"name", name},
                                     {"career", career},
                                     {"merit", merit},
                                     {"rate", rate},
                                     {"power", power}}));
    };
    for (const Other& other : others())
        add(other.id, other.name, other.career, meritOf(other, board), 40 + other.level / 3, other.power);
    for (const Ref<Player>& player : server.players.all()) {
        const Merits merits(server, *player);
        add(player->id, player->name(), player->number("career_id"), merits.of(board), merits.winRate(),
            player->number("level") * 130);
    }
    std::ranges::stable_sort(all, std::greater(), [](const Value& row) { return row["merit"].toInt(); });
    return all;
}

Value boardFor(Server& server, Player& player, int wanted) {
    constexpr std::size_t SHOWN = 50;
    const auto board = wanted == RankListVO::PAIRS ? RankListVO::PAIRS : RankListVO::SINGLES;
    const auto all = standings(server, board);
    Value rows = Value::array();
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
    const Merits merits(server, player);
    return Value::object({{"myRank", merits.rank(board)},
                          {"myScore", merits.of(board)},
                          {"rankType", board},
                          {"updateTime", dateOf(server)},
                          {"needWin", merits.winsMissing()},
                          {"rankUnits", rows}});
}

Value payOfPeriods(Server& server) {
    constexpr const char* WORDS[] = {"发放每日奖励，请查收邮件", "发放每周奖励，请查收邮件",
                                     "赛季重开并发放奖励"};
    Value periods = Value::array();
    for (int period = DAY; period < PERIODS; ++period) {
        Value entry = Value::object({{"type_id", period + 1},
                                     {"mtime", endOf(server, Period(period))},
                                     {"active_desc", WORDS[period]}});
        int first = 1, number = 0;
        for (const Tier* tier : tiersOf(Period(period))) {
            Value award = describe(*tier);
            award.set("awardD", tier->lastRank == first ? "第" + std::to_string(first) + "名"
                                : tier->lastRank == ANYBODY
                                    ? std::to_string(first) + "名以后"
                                    : std::to_string(first) + "-" + std::to_string(tier->lastRank) + "名");
            entry.set("award_" + std::to_string(++number), award);
            first = tier->lastRank + 1;
        }
        periods.append(entry);
    }
    return done({{"awardListVO", periods}});
}

Value payFor(Server& server, Player& player) {
    const Merits merits(server, player);
    const int merit = merits.of(RankListVO::SINGLES), rank = merits.rank(RankListVO::SINGLES);
    if (merit == 0)
        return refused("");
    Value lists = Value::object({{"score", merit}, {"myRank", rank}});
    std::string light;
    for (int period = DAY; period < PERIODS; ++period) {
        const Tier& own = tierFor(Period(period), rank);
        const Tier& next = tierFor(Period(period), std::max(1, rank - 1));
        lists.set(std::string("cur_") + PERIOD_NAMES[period], describe(own));
        lists.set(std::string("next_") + PERIOD_NAMES[period], describe(next));
        if (&own != &next)
            light += std::to_string(period + 1);
    }
    lists.set("light", light);
    return done({{"awardListVO", lists}});
}

Value sheetOf(Server& server, Player& player) {
    const Merits merits(server, player);
    const Tier& week = tierFor(WEEK, merits.rank(RankListVO::SINGLES));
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
