/*
 * Keeps the merit of the arena, ranks real and simulated players by it, and sends the rewards for
 * days, weeks and months. A player's current merit and counters are in his own arena data, the
 * merit of ended months is kept as scores, and the gains of simulated players are in data shared
 * by the server. Both recordFight() and recordVisit() first call rewardEndedPeriods(), because
 * they then overwrite the fields from which it works out what is still owed.
 */
#include "localserver/arena/Merits.h"

#include <algorithm>

#include "localserver/Calendar.h"
#include "localserver/people/Ranking.h"
#include "localserver/player/DailyData.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Mailbox.h"
#include "localserver/player/SavedData.h"

namespace localserver {

using game::RankListVO;

namespace {

constexpr int MERIT_WON = 8, MERIT_LOST = -3, MERIT_WON_IN_PAIRS = 6;
/// Every weekly reward contains this silver, whatever the player's rank is.
constexpr int WEEKLY_SILVER = 60000;

struct DailyReward {
    int wins;
    Attachment reward;
};
// Must stay in ascending order of wins, because winsUntilReward() returns the distance to the
// first entry that is not yet reached.
const DailyReward DAILY_REWARDS[] = {{2, {AttachmentKind::Item, 1, Item::EXPERIENCE_PACK}},
                                     {4, {AttachmentKind::Silver, 50000}},
                                     {6, {AttachmentKind::Item, 2, Item::SILVER_PACK_TICKET}}};

// Lists every kind of reward and then drops those whose number is 0. A card has no number of its
// own in the tier, so it counts as 1 if there is one.
std::vector<Attachment> attachmentsFor(const RewardTier& tier) {
    std::vector<Attachment> attachments;
    const Attachment candidates[] = {{AttachmentKind::Silver, tier.silver},
                                     {AttachmentKind::Gold, tier.gold},
                                     {AttachmentKind::Medals, tier.medals},
                                     {AttachmentKind::Item, tier.items.count, tier.items.id},
                                     {AttachmentKind::Card, tier.card ? 1 : 0, tier.card}};
    std::ranges::copy_if(candidates, std::back_inserter(attachments),
                         [](const Attachment& one) { return one.number > 0; });
    return attachments;
}

// These names are used in the player's data, in the shared gains and in the scores of ended
// months, so a change would cut off the merit already saved.
const char* meritField(RankListVO::RankType ranking) {
    return ranking == RankListVO::SINGLES ? "merit1" : "merit2";
}

/// Returns the merit that a simulated player has at the end of a month.
int fullMeritOf(const SimulatedPlayer& simulated, RankListVO::RankType ranking) {
    // Strength 40 and id 7 give 28 * 5 + 3 = 143 in singles and 24 * 4 + 0 = 96 in pairs. The
    // remainder of the id separates players of equal strength.
    return ranking == RankListVO::SINGLES ? std::max(3, (simulated.strength - 12) * 5 + simulated.id % 4)
                                          : std::max(2, (simulated.strength - 16) * 4 + simulated.id % 7);
}

/// Returns how much merit the simulated players have won or lost this month in fights against real players, by
/// their ids.
Value gainsOfSimulated(Server& server, RankListVO::RankType ranking) {
    Value data = server.players.sharedData("simulatedMerits");
    const int month = periodNumber(server, MONTH);
    // One month number covers both rankings, so both fields are cleared together. Even a call that
    // only reads the gains starts the new month.
    if (data["month"].toInt() != month) {
        data.set("month", month);
        data.remove(meritField(RankListVO::SINGLES));
        data.remove(meritField(RankListVO::PAIRS));
    }
    return objectIn(data, meritField(ranking));
}

/// Returns the merit that a simulated player has when so many seconds of a month have passed. Like everybody, he
/// begins each month with 0. After a week he has his full merit.
int meritOf(const SimulatedPlayer& simulated, RankListVO::RankType ranking, int secondsOfMonth,
            const Value& gains) {
    constexpr double SECONDS_TO_FULL_MERIT = 7 * 24 * 60 * 60;
    // The constant is a double, so the division keeps its fraction. With a full merit of 140, half
    // a week gives 70, and gains of -3 make it 67.
    const double usualMerit =
        fullMeritOf(simulated, ranking) * std::min(1.0, secondsOfMonth / SECONDS_TO_FULL_MERIT);
    return std::max(0, static_cast<int>(usualMerit) + gains[std::to_string(simulated.id)].toInt());
}

int secondsOfPresentMonth(const Server& server) {
    return secondsNow(server) - periodStart(MONTH, periodNumber(server, MONTH));
}

}  // namespace

Merits::Merits(Server& server, Player& player) : server(server), player(player), own(player.own("arena")) {
}

Value Merits::dataOfToday() const {
    return ownToday(server, player, "arena");
}

int Merits::meritIn(Ranking ranking) const {
    return own[meritField(ranking)].toInt();
}

// The player's own fields hold the merit of the month in "foughtInmon" only. startNewMonth() moves
// it to the scores, where every other month is looked up.
int Merits::meritInMonth(int month, Ranking ranking) const {
    return own["foughtInmon"].toInt() == month ? meritIn(ranking)
                                               : scoreOf(player, meritField(ranking), month);
}

bool Merits::hasMeritInMonth(int month) const {
    return meritInMonth(month, Ranking::SINGLES) > 0 || meritInMonth(month, Ranking::PAIRS) > 0;
}

int Merits::rankInMonth(int month, int moment) const {
    int bestRank = ANY_RANK;
    for (const Ranking ranking : {Ranking::SINGLES, Ranking::PAIRS}) {
        const auto meritOfPlayer = [&](Player& one) {
            return Merits(server, one).meritInMonth(month, ranking);
        };
        // The shared gains cover only the present month, so an ended month is ranked without them.
        const Value gains =
            month == periodNumber(server, MONTH) ? gainsOfSimulated(server, ranking) : Value::object();
        const auto meritOfSimulated = [&](const SimulatedPlayer& simulated) {
            return meritOf(simulated, ranking, moment - periodStart(MONTH, month), gains);
        };
        // Singles always give a rank, even without merit. Pairs count only if the player has merit
        // there.
        if (ranking == Ranking::SINGLES || meritInMonth(month, ranking) > 0)
            bestRank =
                std::min(bestRank, rankOf(player.id, rankEverybody(server, meritOfPlayer, meritOfSimulated)));
    }
    return bestRank;
}

int Merits::rankIn(Ranking ranking) const {
    const auto all = standings(server, ranking);
    const auto found = std::ranges::find(all, player.id, [](const Value& row) { return row["id"].toInt(); });
    // A player who is not in the list gets the place after the last: 51 if there are 50 entries.
    return static_cast<int>(found - all.begin()) + 1;
}

Merits::Ranking Merits::bestRanking() const {
    return meritIn(Ranking::PAIRS) > 0 && rankIn(Ranking::PAIRS) < rankIn(Ranking::SINGLES)
               ? Ranking::PAIRS
               : Ranking::SINGLES;
}

int Merits::fightsToday() const {
    return dataOfToday()["fights"].toInt();
}

// The count of an earlier week reads as 0 but is not erased here, because rewardEndedPeriods()
// still needs it.
int Merits::fightsOfWeek() const {
    return own["week"].toInt() == periodNumber(server, WEEK) ? own["weekFights"].toInt() : 0;
}

bool Merits::expectsReward(Period period) const {
    return period == DAY    ? hasMerit()
           : period == WEEK ? fightsOfWeek() >= FIGHTS_FOR_WEEKLY_REWARD
                            : own["foughtInmon"].toInt() == periodNumber(server, MONTH);
}

int Merits::winRate() const {
    const int fights = own["fights"].toInt();
    return fights ? 100 * own["wins"].toInt() / fights : 0;
}

int Merits::winsUntilReward() const {
    const int wins = dataOfToday()["wins"].toInt();
    // With 3 wins the next step is 4, so the result is 1. From 6 wins on it is 0.
    for (const DailyReward& dailyReward : DAILY_REWARDS)
        if (wins < dailyReward.wins)
            return dailyReward.wins - wins;
    return 0;
}

int Merits::usualChange(Ranking ranking, bool isWon) {
    return !isWon ? MERIT_LOST : ranking == Ranking::SINGLES ? MERIT_WON : MERIT_WON_IN_PAIRS;
}

int Merits::recordFight(Ranking ranking, bool isWon, int change) {
    rewardEndedPeriods();
    if (own["week"].toInt() != periodNumber(server, WEEK)) {
        own.set("week", periodNumber(server, WEEK));
        own.set("weekFights", 0);
    }
    addToField(own, "weekFights");
    addToField(own, "fights");
    addToField(own, "wins", isWon);
    for (int period = DAY; period < PERIOD_COUNT; ++period)
        own.set(std::string("foughtIn") + PERIOD_NAMES[period], periodNumber(server, Period(period)));
    player.recordDeed(Deed::FoughtEncounter);
    if (isWon)
        player.recordDeed(Deed::WonEncounter);
    const auto sendReward = [&](const char* text, const Attachment& reward) {
        sendLetter(server, player, {.title = "遭遇竞技", .text = text, .attachment = reward});
    };
    // The comparison is for equality, so the letter is sent once a day, by the fight that reaches
    // the number.
    if (addToField(dataOfToday(), "fights") == FIGHTS_FOR_DAILY_REWARD)
        sendReward("您今天已经参加了三场遭遇竞技，这是您的奖励。",
                   {AttachmentKind::Item, 1, Item::EXPERIENCE_PACK});
    // A defeat adds 0 and leaves the count where it was. Without the check of `isWon`, a player
    // with 2 wins would get the reward for 2 wins again after each defeat.
    if (const int wins = addToField(dataOfToday(), "wins", isWon); isWon)
        for (const DailyReward& dailyReward : DAILY_REWARDS)
            if (dailyReward.wins == wins)
                sendReward("恭喜您今天在遭遇竞技中连连得胜，这是您的奖励。", dailyReward.reward);
    return this->changeMerit(ranking, change);
}

// Returns the real change, which can be smaller than the requested one because merit stops at 0:
// merit 2 and a change of -3 give -2.
int Merits::changeMerit(Ranking ranking, int change) {
    const int meritBefore = meritIn(ranking);
    own.set(meritField(ranking), std::max(0, meritBefore + change));
    return meritIn(ranking) - meritBefore;
}

bool Merits::hasBeatenTooOften(int opponent) const {
    return dataOfToday()["beaten"][std::to_string(opponent)].toInt() >= MAX_MERIT_VICTORIES_PER_OPPONENT;
}

// The limit is checked before this victory is counted; otherwise the last victory allowed would
// bring nothing. In pairs, one opponent beaten too often is enough to cancel the merit, but the
// victory is counted against both.
bool Merits::recordVictoryAndCheckLimit(const std::vector<int>& opponents) {
    const bool bringsMerit =
        std::ranges::none_of(opponents, [this](int opponent) { return hasBeatenTooOften(opponent); });
    for (const int opponent : opponents)
        addToField(objectIn(dataOfToday(), "beaten"), std::to_string(opponent));
    return bringsMerit;
}

void Merits::rewardEndedPeriods() {
    // The rewards depend on the player's rank in the month of his last fight, even if that month is over.
    const int unrewardedMonth = own["foughtInmon"].toInt();
    // The month's mark may already be cleared while a day or week is still unrewarded. Then the
    // month comes from the player's last saved score.
    const int month = unrewardedMonth ? unrewardedMonth : lastRoundOf(player, meritField(Ranking::SINGLES));
    for (int period = DAY; period < PERIOD_COUNT; ++period) {
        const std::string field = std::string("foughtIn") + PERIOD_NAMES[period];
        const int foughtPeriod = own[field].toInt();
        // 0 means that nothing is owed for this kind of period. A period that still runs keeps its
        // mark.
        if (foughtPeriod == 0 || foughtPeriod == periodNumber(server, Period(period)))
            continue;
        const bool isRewarded = (period != DAY || hasMeritInMonth(month)) &&
                                (period != WEEK || own["weekFights"].toInt() >= FIGHTS_FOR_WEEKLY_REWARD);
        // The player may come back long after the end of the period.
        const int rank = rankInMonth(month, periodStart(Period(period), foughtPeriod + 1));
        auto rewards = attachmentsFor(tierFor(Period(period), rank));
        if (period == WEEK)
            rewards.push_back({AttachmentKind::Silver, WEEKLY_SILVER});
        // Mark the period as rewarded before the call of sendLetters(), which saves the player. Otherwise he
        // would be rewarded again after a restart.
        own.set(field, 0);
        if (period == MONTH)
            startNewMonth(month);
        // Comes after the mark is cleared, so that a period without a reward is closed too and not
        // examined again.
        if (!isRewarded)
            continue;
        // Indexed by the period, so the order must be day, week, month.
        constexpr const char* TITLES[] = {"每日竞技奖励", "每周竞技奖励", "每月竞技奖励"};
        const Letter letter{.title = TITLES[period],
                            .text = "您在遭遇竞技中名列第" + std::to_string(rank) + "名，请领取您的奖励。"};
        sendLetters(server, player, letter, rewards);
    }
}

void Merits::startNewMonth(int endedMonth) {
    for (const Ranking ranking : {Ranking::SINGLES, Ranking::PAIRS}) {
        // Saves the merit before the next line clears it. rankInMonth() can then still find it
        // under the ended month.
        setScore(player, meritField(ranking), endedMonth, meritIn(ranking));
        own.set(meritField(ranking), 0);
    }
}

void Merits::recordVisit() {
    constexpr int MIN_SHRINKING_MERIT = 500 / SHOWN_MERIT_FACTOR, MIN_SECONDS_AWAY = 7 * 24 * 60 * 60;
    rewardEndedPeriods();
    const int lastVisit = own["seenAt"].toInt();
    // Each ranking shrinks by a tenth, rounded down, if its own merit is large enough: 57 would
    // lose 5. A `lastVisit` of 0 means that no visit was recorded, so nothing is taken.
    for (const Ranking ranking : {Ranking::SINGLES, Ranking::PAIRS})
        if (lastVisit != 0 && secondsNow(server) - lastVisit >= MIN_SECONDS_AWAY &&
            meritIn(ranking) >= MIN_SHRINKING_MERIT)
            changeMerit(ranking, -meritIn(ranking) / 10);
    own.set("seenAt", secondsNow(server));
    // The daily reward needs no fight. The field keeps its name because players' files contain it.
    if (hasMerit())
        own.set("foughtInday", periodNumber(server, DAY));
}

std::vector<Value> standings(Server& server, Merits::Ranking ranking) {
    std::vector<Value> entries;
    // The gains and the seconds are captured once, not worked out again for each simulated player.
    // rankIn() uses the order of this list as the ranks.
    for (const RankedPerson& ranked : rankEverybody(
             server, [&](Player& player) { return Merits(server, player).meritIn(ranking); },
             [&, gains = gainsOfSimulated(server, ranking), seconds = secondsOfPresentMonth(server)](
                 const SimulatedPlayer& simulated) { return meritOf(simulated, ranking, seconds, gains); })) {
        const SimulatedPlayer* simulated = simulatedPlayerById(ranked.id);
        const Ref<Player> player = simulated ? nullptr : server.players.byId(ranked.id);
        entries.push_back(Value::object(
            {{"id", ranked.id},
             {"name", ranked.name},
             {"career", ranked.career},
             {"merit", ranked.score},
             {"rate", simulated ? 40 + simulated->strength / 3 : Merits(server, *player).winRate()}}));
    }
    return entries;
}

int changeSimulatedMerit(Server& server, int simulatedPlayer, Merits::Ranking ranking, int change) {
    const Value gains = gainsOfSimulated(server, ranking);
    const int merit =
        meritOf(*simulatedPlayerById(simulatedPlayer), ranking, secondsOfPresentMonth(server), gains);
    // A loss is limited to the merit he has: with merit 2, a change of -3 becomes -2. Otherwise
    // the gains would hold a hidden debt that later victories had to pay off first.
    const int realChange = std::max(change, -merit);
    addToField(gains, std::to_string(simulatedPlayer), realChange);
    return realChange;
}

}  // namespace localserver
