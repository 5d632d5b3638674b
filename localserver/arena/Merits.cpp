#include "localserver/arena/Merits.h"

#include <algorithm>

#include "localserver/arena/Periods.h"
#include "localserver/people/Ranking.h"
#include "localserver/player/Days.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Kept.h"
#include "localserver/player/Mailbox.h"

namespace localserver {

using game::RankListVO;

namespace {

constexpr int WON = 8, LOST = -3, WON_IN_PAIRS = 6;
/// Part of every weekly reward.
constexpr int WEEKLY_SILVER = 60000;

struct DailyGift {
    int wins;
    Attachment gift;
};
const DailyGift DAILY_GIFTS[] = {{2, {Attached::Item, 1, EXPERIENCE}},
                                 {4, {Attached::Silver, 50000}},
                                 {6, {Attached::Item, 2, RECRUITING}}};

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

const char* fieldOf(RankListVO::Board board) {
    return board == RankListVO::SINGLES ? "merit1" : "merit2";
}

int meritOf(const Other& other, RankListVO::Board board) {
    return board == RankListVO::SINGLES ? std::max(3, (other.strength - 12) * 5 + other.id % 4)
                                        : std::max(2, (other.strength - 16) * 4 + other.id % 7);
}

}  // namespace

Merits::Merits(Server& server, Player& player) : server(server), player(player), kept(player.own("arena")) {
}

Value Merits::today() const {
    return ownToday(server, player, "arena");
}

int Merits::of(Board board) const {
    return kept[fieldOf(board)].toInt();
}

int Merits::inMonth(int month, Board board) const {
    return kept["foughtInmon"].toInt() == month ? of(board) : meritOf(player, fieldOf(board), month);
}

int Merits::placeIn(int month) const {
    int best = ANYBODY;
    for (const Board board : {Board::SINGLES, Board::PAIRS}) {
        const auto ofPlayer = [&](Player& one) { return Merits(server, one).inMonth(month, board); };
        const auto ofOther = [board](const Other& other) { return meritOf(other, board); };
        if (board == Board::SINGLES || inMonth(month, board) > 0)
            best = std::min(best, placeOf(player.id, rankEverybody(server, ofPlayer, ofOther)));
    }
    return best;
}

int Merits::rank(Board board) const {
    const auto all = standings(server, board);
    const auto found = std::ranges::find(all, player.id, [](const Value& row) { return row["id"].toInt(); });
    return static_cast<int>(found - all.begin()) + 1;
}

Merits::Board Merits::best() const {
    return of(Board::PAIRS) > 0 && rank(Board::PAIRS) < rank(Board::SINGLES) ? Board::PAIRS : Board::SINGLES;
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
    return this->change(board, change);
}

int Merits::change(Board board, int change) {
    const int before = of(board);
    kept.set(fieldOf(board), std::max(0, before + change));
    return of(board) - before;
}

bool Merits::countVictoryOver(const std::vector<int>& opponents) {
    int most = 0;
    for (const int opponent : opponents)
        if (!otherById(opponent))
            most = std::max(most, addTo(objectIn(today(), "beaten"), std::to_string(opponent)));
    return most <= PAID_VICTORIES_OVER_ONE;
}

void Merits::settle() {
    // A month usually ends in the middle of a week. The reward for that week then depends on the month in
    // which the player last fought.
    const int current = kept["foughtInmon"].toInt();
    const int month = current ? current : lastRound(player, fieldOf(Board::SINGLES));
    for (int period = DAY; period < PERIODS; ++period) {
        const std::string field = std::string("foughtIn") + PERIOD_NAMES[period];
        const int fought = kept[field].toInt();
        if (fought == 0 || fought == numberOf(server, Period(period)))
            continue;
        if (period == WEEK && kept["weekFights"].toInt() < FIGHTS_FOR_THE_WEEK) {
            kept.set(field, 0);
            continue;
        }
        const int place = placeIn(month);
        auto gifts = attachmentsOf(tierFor(Period(period), place));
        if (period == WEEK)
            gifts.push_back({Attached::Silver, WEEKLY_SILVER});
        // post() also saves the file of a player who is not online. So record before that the period is paid,
        // otherwise the player would be rewarded again after a restart.
        kept.set(field, 0);
        if (period == MONTH)
            closeMonth(month);
        constexpr const char* TITLES[] = {"每日竞技奖励", "每周竞技奖励", "每月竞技奖励"};
        const Letter letter{.title = TITLES[period],
                            .text = "您在遭遇竞技中名列第" + std::to_string(place) + "名，请领取您的奖励。"};
        post(server, player, letter, gifts);
    }
}

void Merits::closeMonth(int month) {
    for (const Board board : {Board::SINGLES, Board::PAIRS}) {
        setMerit(player, fieldOf(board), month, of(board));
        kept.set(fieldOf(board), 0);
    }
}

void Merits::greet() {
    constexpr int PROUD = 500, WEEK_OF_DAYS = 7;
    settle();
    const int now = numberOf(server, DAY), last = kept["seen"].toInt();
    for (const char* field : {"merit1", "merit2"})
        if (last != 0 && now - last >= WEEK_OF_DAYS && kept[field].toInt() >= PROUD)
            kept.set(field, kept[field].toInt() * 9 / 10);
    kept.set("seen", now);
}

std::vector<Value> standings(Server& server, Merits::Board board) {
    std::vector<Value> all;
    for (const Ranked& one : rankEverybody(
             server, [&](Player& player) { return Merits(server, player).of(board); },
             [board](const Other& other) { return meritOf(other, board); })) {
        const Other* other = otherById(one.id);
        const Ref<Player> player = other ? nullptr : server.players.byId(one.id);
        all.push_back(
            Value::object({{"id", one.id},
                           {"name", one.name},
                           {"career", one.career},
                           {"merit", one.merit},
                           {"rate", other ? 40 + other->strength / 3 : Merits(server, *player).winRate()},
                           {"power", other ? other->power : player->number("level") * 130}}));
    }
    return all;
}

}  // namespace localserver
