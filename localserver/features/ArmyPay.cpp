// The army pay: rewards for missions, upgraded cards, levels and strengthened equipment. The player can claim
// each reward once.
#include <algorithm>

#include "game/net/cmd/ProvisionsCmd.h"
#include "game/records/provision/ArmyPayRow.h"
#include "localserver/Server.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Rewards.h"
#include "localserver/player/SavedData.h"

namespace localserver {

using game::ArmyPayRow;
using game::ProvisionsCmd;

namespace {

/// Goals of one kind, from the easiest to the hardest. `targets` contains the missions to win, or the card
/// grades, player levels or equipment levels to reach. The goals have consecutive ids, beginning with
/// `firstId`.
struct GoalSeries {
    int firstId;
    std::vector<int> targets;
};
const GoalSeries GOAL_SERIES[] = {
    {111001, {162001, 162007, 162014, 162021, 162028, 162035, 162042, 162049, 162056, 162063, 162070}},
    {112001, {2, 3, 5, 8, 10}},
    {113001, {10, 20, 30, 40, 50, 60}},
    {114001, {1, 5, 10, 20, 30}},
};

// One goal. `step` is its position among the goals of its kind, from 1.
struct PayGoal {
    int id, target, step;
};

std::vector<PayGoal> allPayGoals() {
    std::vector<PayGoal> goals;
    for (const GoalSeries& series : GOAL_SERIES)
        for (int step = 0; step < std::ssize(series.targets); ++step)
            goals.push_back(
                {series.firstId + step, series.targets[static_cast<std::size_t>(step)], step + 1});
    return goals;
}

int goalKindOf(const PayGoal& goal) {
    return goal.id / 1000 % 10;
}

bool isMet(Player& player, const PayGoal& goal) {
    switch (goalKindOf(goal)) {
        case ArmyPayRow::BATTLES:
            return timesDone(player, Deed::WonMission, goal.target, goal.target) > 0;
        case ArmyPayRow::CARDS:
            return timesDone(player, Deed::UpgradedCard, goal.target) > 0;
        case ArmyPayRow::LEVELS:
            return player.number("level") >= goal.target;
        default:
            return timesDone(player, Deed::StrengthenedItem, goal.target) > 0;
    }
}

Value rewardOf(const PayGoal& goal) {
    Value rewards = Value::array({createReward("silver", 3000 * goal.step)});
    if (goalKindOf(goal) == ArmyPayRow::LEVELS)
        rewards.append(createReward("gold", 20 * goal.step));
    else
        rewards.append(
            createReward("item", goal.step,
                         goalKindOf(goal) == ArmyPayRow::FORGING ? Item::STONE_1 : Item::EXPERIENCE_PACK));
    return rewards;
}

Value claimedGoals(Player& player) {
    return listIn(player.own("armyPay"), "paid");
}

bool isClaimed(Player& player, int id) {
    return std::ranges::any_of(claimedGoals(player),
                               [&](const Value& claimedId) { return claimedId.toInt() == id; });
}

/// Lists the goals whose reward the player has not claimed. The goals that he has reached come first.
Value listGoals(Player& player) {
    std::vector<Value> rows;
    for (const PayGoal& goal : allPayGoals())
        if (!isClaimed(player, goal.id))
            rows.push_back(Value::object(
                {{"ptask_id", goal.id},
                 {"status", isMet(player, goal) ? ArmyPayRow::CLAIMABLE : ArmyPayRow::UNDER_WAY},
                 {"reward", rewardOf(goal)}}));
    std::ranges::stable_partition(
        rows, [](const Value& row) { return row["status"].toInt() == ArmyPayRow::CLAIMABLE; });
    return {{"listvo", Value::array(std::move(rows))}};
}

void claimArmyPay(Player& player, int id) {
    const auto goals = allPayGoals();
    const auto goal = std::ranges::find(goals, id, &PayGoal::id);
    refuseIf(goal == goals.end() || isClaimed(player, id), "奖励已经领取");
    refuseIf(!isMet(player, *goal), "目标尚未达成");
    claimedGoals(player).append(id);
    addRewards(player, rewardOf(*goal));
}

}  // namespace

void armyPay(Server& server) {
    // The city shows the button for the army pay if the player still had unclaimed rewards when he entered
    // the game.
    server.on.onEnter([](Player& player) {
        player.userData().set("army_pay", claimedGoals(player).size() < allPayGoals().size());
    });
    server.on(ProvisionsCmd::GET_ARMY_PAY_LIST, listGoals);
    server.on(ProvisionsCmd::GET_ARMY_PAY_REWARD, claimArmyPay, "ptask_id");
}

}  // namespace localserver
