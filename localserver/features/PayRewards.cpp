// The reward for a player's first top-up, and an activity that rewards him for topping up on many days.
#include "game/manager/DataManager.h"
#include "game/net/cmd/AdventureCmd.h"
#include "game/net/cmd/VipCmd.h"
#include "game/records/common/BaseAwardData.h"
#include "game/records/common/UserFirstPayRewardData.h"
#include "localserver/Activities.h"
#include "localserver/Calendar.h"
#include "localserver/Server.h"
#include "localserver/player/DailyData.h"
#include "localserver/player/Payments.h"
#include "localserver/player/Rewards.h"

namespace localserver {

using game::AdventureCmd;
using game::VipCmd;
using FirstPayment = game::UserFirstPayRewardData;

namespace {

constexpr int FIRST_TOP_UP_GOLD = 100;
constexpr int REWARDED_DAYS = 15, LAST_DAY_CARD = Card::SIMA_YI;
// The days are counted in rounds of this length. Each player's first round begins when he enters the game for
// the first time, so a new player has enough time to get all rewards.
constexpr int ROUND_DAYS = 30;
constexpr int DAILY_ITEMS[] = {Item::RATION, Item::STONE_2, Item::MEDIUM_KEY, Item::PACK_VOUCHER,
                               Item::GOLD_PACK_TICKET};

int firstTopUpState(const Player& player) {
    return player.userData()["first_pay_flag"]["flag"].toInt();
}

void claimFirstTopUpReward(Player& player) {
    refuseIf(
        firstTopUpState(player) != FirstPayment::CLAIMABLE,
        firstTopUpState(player) == FirstPayment::CLAIMED ? "首充礼包已经领取" : "完成首次充值即可领取大奖");
    player.userData().set("first_pay_flag", {{"model", 1}, {"flag", FirstPayment::CLAIMED}});
    Value rewards = Value::array({createReward("G", FIRST_TOP_UP_GOLD)});
    for (const auto& [slot, reward] : game::DataManager::firstPayRewardMap)
        rewards.append(reward);
    addRewards(player, rewards);
}

Value rewardsOfTopUpDay(int day) {
    Value rewards =
        Value::array({createReward("S", 10000 * (day + 1)),
                      createReward("item", 2 + day / 5, DAILY_ITEMS[(day - 1) % std::size(DAILY_ITEMS)])});
    if (day % 5 == 0)
        rewards.append(createReward("G", 20 * day));
    if (day == REWARDED_DAYS)
        rewards.append(createReward("card", 1, LAST_DAY_CARD));
    return rewards;
}

// Returns the days of this round on which the player has topped up.
std::set<int> daysWithTopUp(const Value& round, Player& player) {
    const int start = round["start"].toInt();
    std::set<int> days;
    for (const Payment& payment : paymentsOf(player))
        if (payment.day >= start && payment.day < start + ROUND_DAYS)
            days.insert(payment.day);
    return days;
}

int countDaysWithTopUp(const Value& round, Player& player) {
    return std::min(REWARDED_DAYS, static_cast<int>(daysWithTopUp(round, player).size()));
}

AdventureCmd::TopUpDay stateOfDay(const Value& round, int day, int topUpDayCount) {
    if (round["taken"].has(std::to_string(day)))
        return AdventureCmd::CLAIMED;
    return day <= topUpDayCount ? AdventureCmd::CLAIMABLE : AdventureCmd::NOT_REACHED;
}

// Returns the rewards that the player has earned in an ended round, but not claimed.
UnclaimedRewards unclaimedTopUpRewards(const Value& round, Player& player) {
    UnclaimedRewards unclaimed{"储值奖励", "上一轮活动中有{}天的奖励没有领取，现已全部发放。"};
    const int topUpDayCount = countDaysWithTopUp(round, player);
    for (int day = 1; day <= topUpDayCount; ++day)
        if (stateOfDay(round, day, topUpDayCount) == AdventureCmd::CLAIMABLE)
            unclaimed.addRewards(rewardsOfTopUpDay(day));
    return unclaimed;
}

/// Returns the player's current round: {start: its first day, taken: the rewards that he has claimed}. If the
/// last round has ended, gives the player the rewards that he has not claimed, and begins a new round.
Value updateRound(Server& server, Player& player) {
    Value round = player.own("continuous");
    // If the start is in the future, the computer's clock was set back. Then let the round begin today.
    if (round["start"].toInt() > today(server))
        round.set("start", today(server));
    if (round.has("start") && today(server) < round["start"].toInt() + ROUND_DAYS)
        return round;
    int daysPassed = 0;
    UnclaimedRewards unclaimed;
    if (round.has("start")) {
        unclaimed = unclaimedTopUpRewards(round, player);
        daysPassed = (today(server) - round["start"].toInt()) % ROUND_DAYS;
    }
    round.set("start", today(server) - daysPassed);
    round.set("taken", Value::object());
    addUnclaimedRewards(server, player, unclaimed);
    return round;
}

Value topUpRewardsReply(Server& server, Player& player) {
    const Value round = updateRound(server, player);
    const std::set<int> topUpDays = daysWithTopUp(round, player);
    const int topUpDayCount = countDaysWithTopUp(round, player);
    Value rows = Value::array();
    for (int day = 1; day <= REWARDED_DAYS; ++day)
        rows.append({{"day", day},
                     {"flag", stateOfDay(round, day, topUpDayCount)},
                     {"award", rewardsOfTopUpDay(day)}});
    return successReply({{"day_info", rows},
                         {"max_day", REWARDED_DAYS - topUpDayCount},
                         {"end", endOfDay(round["start"].toInt() + ROUND_DAYS - 1)},
                         // The number of the reward that a top-up of today brings, or has brought.
                         {"cons_day", topUpDayCount + (topUpDays.contains(today(server)) ? 0 : 1)},
                         {"card_id", LAST_DAY_CARD}});
}

void claimTopUpDay(Server& server, Player& player, int day) {
    const Value round = updateRound(server, player);
    const AdventureCmd::TopUpDay state = stateOfDay(round, day, countDaysWithTopUp(round, player));
    refuseIf(day < 1 || day > REWARDED_DAYS || state != AdventureCmd::CLAIMABLE,
             state == AdventureCmd::CLAIMED ? "这一天的奖励已经领取" : "储值天数还不够");
    round["taken"].set(std::to_string(day), true);
    addRewards(player, rewardsOfTopUpDay(day));
}

}  // namespace

void topUpRewards(Server& server) {
    server.on(VipCmd::FIRST_PAY, [](Player& player) {
        return successReply(
            {{"firstPayVO", {{"flag", firstTopUpState(player)}, {"num", FIRST_TOP_UP_GOLD}}}});
    });
    server.on(VipCmd::GET_FIRST_PAY, claimFirstTopUpReward);

    addActivity(server, {.type = ActivityType::DAILY_TOP_UP});
    callRegularly(server, [&](Player& player) { updateRound(server, player); });
    server.on(AdventureCmd::OPEN_CONTINUOUS_PAY, topUpRewardsReply);
    server.on(AdventureCmd::GET_CONTINUOUS_PAY, claimTopUpDay, "day");
}

}  // namespace localserver
