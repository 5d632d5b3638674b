// The reward for a player's first top-up, and an activity that rewards him for topping up on many days.
#include "game/manager/DataManager.h"
#include "game/net/cmd/AdventureCmd.h"
#include "game/net/cmd/VipCmd.h"
#include "game/records/common/BaseAwardData.h"
#include "localserver/Activities.h"
#include "localserver/Calendar.h"
#include "localserver/Server.h"
#include "localserver/player/Days.h"
#include "localserver/player/Gifts.h"
#include "localserver/player/Payments.h"

namespace localserver {

using game::AdventureCmd;
using game::VipCmd;

namespace {

constexpr int FIRST_GOLD = 100;
constexpr int CONTINUOUS_EVENT = 43, DAYS = 15, GRAND_PRIZE = 565;
// The days are counted in rounds of this length. Each player's first round begins when he enters the game for
// the first time, so a new player has enough time to get all rewards.
constexpr int ROUND_DAYS = 30;
constexpr int DAILY_ITEMS[] = {1111071, 1111058, 1111110, 1111088, 1111078};

// The state of a reward, as the client knows it.
enum Flag { NOT_YET, DUE, TAKEN };

int firstFlag(const Player& player) {
    return player.user()["first_pay_flag"]["flag"].toInt();
}

Value takeFirstGift(Player& player) {
    if (firstFlag(player) != DUE)
        return result(0, firstFlag(player) == TAKEN ? "首充礼包已经领取" : "完成首次充值即可领取大奖");
    player.user().set("first_pay_flag", Value::object({{"model", 1}, {"flag", TAKEN}}));
    Value gifts = Value::array({gift("G", FIRST_GOLD)});
    for (const auto& [place, entry] : game::DataManager::firstPayRewardMap)
        gifts.append(entry);
    give(player, gifts);
    return result(1);
}

Value rewardOfDay(int day) {
    Value gifts = Value::array({gift("S", 10000 * (day + 1)),
                                gift("item", 2 + day / 5, DAILY_ITEMS[(day - 1) % std::size(DAILY_ITEMS)])});
    if (day % 5 == 0)
        gifts.append(gift("G", 20 * day));
    if (day == DAYS)
        gifts.append(gift("card", 1, GRAND_PRIZE));
    return gifts;
}

// Returns the days of this round on which the player has topped up.
std::set<int> daysPaid(const Value& round, Player& player) {
    const int start = round["start"].toInt();
    std::set<int> days;
    for (const Payment& payment : paymentsOf(player))
        if (payment.day >= start && payment.day < start + ROUND_DAYS)
            days.insert(payment.day);
    return days;
}

int daysReached(const Value& round, Player& player) {
    return std::min(DAYS, static_cast<int>(daysPaid(round, player).size()));
}

Flag flagOf(const Value& round, int day, int reached) {
    if (round["taken"].has(std::to_string(day)))
        return TAKEN;
    return day <= reached ? DUE : NOT_YET;
}

// The rewards of an ended round that the player has not claimed.
Unclaimed unclaimedOf(const Value& round, Player& player) {
    Unclaimed unclaimed{"储值奖励", "上一轮活动中有{}天的奖励没有领取，现已全部发放。"};
    const int reached = daysReached(round, player);
    for (int day = 1; day <= reached; ++day)
        if (flagOf(round, day, reached) == DUE)
            unclaimed.add(rewardOfDay(day));
    return unclaimed;
}

/// Returns the player's current round: {start: its first day, taken: the rewards that he has claimed}. If the
/// last round has ended, gives the player the rewards that he has not claimed, and begins a new round.
Value roundOf(Server& server, Player& player) {
    Value round = player.own("continuous");
    if (round.has("start") && today(server) < round["start"].toInt() + ROUND_DAYS)
        return round;
    int passed = 0;
    Unclaimed unclaimed;
    if (round.has("start")) {
        unclaimed = unclaimedOf(round, player);
        passed = (today(server) - round["start"].toInt()) % ROUND_DAYS;
    }
    round.set("start", today(server) - passed);
    round.set("taken", Value::object());
    pay(server, player, unclaimed);
    return round;
}

Value showDays(Server& server, Player& player) {
    const Value round = roundOf(server, player);
    const std::set<int> paid = daysPaid(round, player);
    const int reached = daysReached(round, player);
    Value rows = Value::array();
    for (int day = 1; day <= DAYS; ++day)
        rows.append(Value::object(
            {{"day", day}, {"flag", flagOf(round, day, reached)}, {"award", rewardOfDay(day)}}));
    return done({{"day_info", rows},
                 {"max_day", DAYS - reached},
                 {"end", endOfDay(round["start"].toInt() + ROUND_DAYS - 1)},
                 // The row that a top-up of today fills, or has filled.
                 {"cons_day", reached + (paid.contains(today(server)) ? 0 : 1)},
                 {"card_id", GRAND_PRIZE}});
}

Value takeDay(Server& server, Player& player, int day) {
    const Value round = roundOf(server, player);
    const Flag flag = flagOf(round, day, daysReached(round, player));
    if (day < 1 || day > DAYS || flag != DUE)
        return result(0, flag == TAKEN ? "这一天的奖励已经领取" : "储值天数还不够");
    round["taken"].set(std::to_string(day), true);
    give(player, rewardOfDay(day));
    return result(1);
}

}  // namespace

void payRewards(Server& server) {
    server.on(VipCmd::DEST, VipCmd::FIRST_PAY, [](Player& player) {
        return done({{"firstPayVO", Value::object({{"flag", firstFlag(player)}, {"num", FIRST_GOLD}})}});
    });
    server.on(VipCmd::DEST, VipCmd::GET_FIRST_PAY, takeFirstGift);

    offerActivity(server, {.type = CONTINUOUS_EVENT});
    lookAfter(server, [&](Player& player) { roundOf(server, player); });
    server.on(AdventureCmd::DEST, AdventureCmd::OPEN_CONTINUOUS_PAY,
              [&](Player& player) { return showDays(server, player); });
    server.on(AdventureCmd::DEST, AdventureCmd::GET_CONTINUOUS_PAY,
              [&](Player& player, const Value& request) {
                  return takeDay(server, player, request["day"].toInt());
              });
}

}  // namespace localserver
