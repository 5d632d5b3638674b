// The dice board. The player throws the die up to fifteen times a day, or more often with extra throws. Most
// squares have a task. For each of the first six rounds of a day, he gets a box with rewards.
#include <algorithm>

#include "engine/core/RandomGenerator.h"
#include "game/controls/OpenLevels.h"
#include "game/net/cmd/PassFunsCmd.h"
#include "game/records/chat/ChatContentData.h"
#include "game/records/passFuns/PassFunsInfoVO.h"
#include "game/records/passFuns/PassFunsTaskVO.h"
#include "localserver/Calendar.h"
#include "localserver/ObjectHandlers.h"
#include "localserver/Server.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Qualities.h"
#include "localserver/player/Rewards.h"

namespace localserver {

using game::PassFunsCmd;
using Board = game::PassFunsInfoVO;
using game::PassFunsTaskVO;

namespace {

// DAY_START_MINUTES is the time at which a new day begins, counted from midnight. FINISH_PRICE is the price
// in gold for finishing a task at once.
constexpr int THROWS_PER_DAY = 15, DAY_START_MINUTES = 4 * 60, FINISH_PRICE = 30;
// The squares in the corners of the board.
constexpr int START_SQUARE = 1, TOP_RIGHT = 6, BOTTOM_RIGHT = 11, BOTTOM_LEFT = 16;
// The lowest caravan quality that counts for task 2003. The row sets no upper limit, so better
// caravans count too.
constexpr int SPECIAL_CARAVAN_QUALITY = 4;

// A row of TASKS. The player's data keeps only the id, so changing an id in the table makes
// players who hold that task lose it.
struct Task {
    int id;
    /// The feature in which the player does the task. Empty if every player can do it.
    game::FeatureName feature;
    Deed deed;
    // How often the deed must be done after the player got the task. Earlier deeds don't count.
    int times;
    // The task counts only deeds whose DeedEvent::detail is between these two numbers.
    int minDetail = 0;
    int maxDetail = INT_MAX;
};
// Two equal numbers at the end of a row allow just that one detail, as with BLUE_QUALITY. The rows
// without a feature matter to giveTask(), which needs at least one open task to choose from.
constexpr Task TASKS[] = {
    {1002, "铁匠铺", Deed::StrengthenedItem, 3},
    {1003, "竞技场", Deed::FoughtLadder, 2},
    {1004, {}, Deed::WonMission, 10},
    {1005, {}, Deed::OpenedPack, 5},
    {1007, "军团", Deed::SentChatMessage, 1, game::ChatChannel::FAMILY, game::ChatChannel::FAMILY},
    {1008, "占星", Deed::DrewDivination, 5},
    {1009, "卡牌进化", Deed::DecomposedCard, 1, BLUE_QUALITY, BLUE_QUALITY},
    {1010, "占星", Deed::DrewDivination, 1},
    {1012, "竞技场", Deed::FoughtEncounter, 2},
    {1013, "摇钱树", Deed::ShookMoneyTree, 2},
    {1014, "卡牌进化", Deed::UpgradedCard, 4},
    {1015, {}, Deed::WonMission, 20},
    {1017, "副本", Deed::WonDungeon, 1},
    {1018, "铁匠铺", Deed::StrengthenedItem, 5},
    {1019, "贸易车队", Deed::RefreshedCaravan, 10},
    {1020, {}, Deed::OpenedPack, 10},
    {2001, {}, Deed::UsedItem, 1, Item::LUXURY_BOX, Item::LUXURY_BOX},
    {2002, "天空之城", Deed::ClimbedTower, 1},
    {2003, "贸易车队", Deed::SentCaravan, 1, SPECIAL_CARAVAN_QUALITY},
    {2004, {}, Deed::SpentGold, 1},
};

// The three keys must be the ones that makeReward() writes, because addRewards() gets its rewards
// by way of this format.
const game::RewardFormat REWARD_FORMAT{"award_type", "award_id", "num", {{"I", "item"}, {"C", "card"}}};

// `id` is needed only for rewards that name a certain item; for amounts such as "S" or "G" it
// stays 0.
Value makeReward(const char* type, int number, int id = 0) {
    return {{"award_type", type}, {"award_id", id}, {"num", number}};
}

// The box of round 2 has 10000 of "S", 2 experience packs and a demon bone. The box of round 5 has
// 25000, 5 packs, demon blood, a ticket and 100 of "G".
Value rewardsOfBox(int round) {
    Value rewards =
        Value::array({makeReward("S", 5000 * round), makeReward("I", round, Item::EXPERIENCE_PACK),
                      makeReward("I", 1, round % 2 ? Item::DEMON_BLOOD : Item::DEMON_BONE)});
    if (round > 2)
        rewards.append(makeReward("I", 1, Item::GOLD_PACK_TICKET));
    if (round > 4)
        rewards.append(makeReward("G", 20 * round));
    return rewards;
}

// Returns the quality of the square, from 1 to 5. It decides how good the reward of the square's task is.
int qualityOf(int square) {
    // Must come first, because the rule for corners below would give the start square quality 5.
    if (square == START_SQUARE)
        return 1;
    // The other corners have quality 5. The rest get 2 to 4 from the remainder: square 2 gives 14
    // % 3 = 2 and so quality 4, square 3 gives quality 2, square 4 gives quality 3.
    return (square - 1) % 5 == 0 ? 5 : 2 + square * 7 % 3;
}

int iconOf(int square) {
    if (square == START_SQUARE)
        return 1;
    if (square == BOTTOM_RIGHT)
        return 5;
    // Squares that aren't corners alternate between icon 2 for even numbers and icon 3 for odd
    // ones.
    return square == TOP_RIGHT || square == BOTTOM_LEFT ? 4 : 2 + square % 2;
}

// False for the corners 1, 6, 11 and 16.
bool hasTask(int square) {
    return (square - 1) % 5 != 0;
}

// The state lies in the player's "dice" data, and the constructor brings it up to date before a
// method uses it. A throw may give a task, which blocks the next throw until the player drops it,
// pays to finish it or claims its reward.
class DiceBoard {
public:
    DiceBoard(const Server& server, Player& player) : player(player), savedData(player.own("dice")) {
        // `before` is how often the player had done the deed when he got the task. An older version of the
        // server may have saved a number that is too high.
        if (task())
            savedData.set("before", std::min(savedData["before"].toInt(), timesDoneFor(*task())));
        // Before four o'clock, the previous day still counts. At 03:30 on day 100 this gives 99,
        // at 04:00 it gives 100.
        const int day = today(server) - (server.minutesOfDay() < DAY_START_MINUTES ? 1 : 0);
        if (savedData["day"].toInt() == day)
            return;
        savedData.set("day", day);
        // The number is set, not added, so throws left from the day before are lost. The task
        // isn't reset and stays with the player overnight.
        savedData.set("throws", THROWS_PER_DAY);
        savedData.set("boxes", 0);
        savedData.set("round", 0);
        // 0 means that the player has never been on the board. Everybody else goes on from where
        // he stood.
        if (square() == 0)
            savedData.set("square", START_SQUARE);
    }

    Value boardReply() const {
        Value openedBoxes = Value::object(), qualities = Value::object(), icons = Value::object();
        // With two boxes received, "1" and "2" are true and the later rounds false.
        for (int round = 1; round <= Board::REWARDED_ROUNDS; ++round)
            openedBoxes.set(std::to_string(round), round <= savedData["boxes"].toInt());
        for (int number = 1; number <= Board::SQUARES; ++number) {
            qualities.set(std::to_string(number), qualityOf(number));
            icons.set(std::to_string(number), iconOf(number));
        }
        return {{"throw_time", savedData["throws"].toInt()},
                {"cur_pos", square()},
                {"cur_round", savedData["round"].toInt()},
                {"task_id", task() ? task()->id : 0},
                {"task_fnsh_st", !task()           ? Board::NO_TASK
                                 : timesLeft() > 0 ? Board::UNDER_WAY
                                                   : Board::DONE},
                {"get_round_award_record", openedBoxes},
                {"pos_quality", qualities},
                {"pos_icon_type", icons},
                {"award_get_flag", rewardState()}};
    }

    Value throwDie() {
        refuseIf(task(), "请先完成当前的任务");
        refuseIf(savedData["throws"].toInt() <= 0, "今日投掷次数已用完");
        // Counts squares from 0 at the start, so that the remainder works; the line below adds the
        // 1 again. With 20 squares, for example, a 5 thrown on square 18 gives 22, which ends a
        // round and leads to square 3. Landing exactly on the start also ends the round.
        const int die = std::uniform_int_distribution(1, 6)(randomGenerator()),
                  squaresFromStart = square() - 1 + die;
        savedData.set("square", squaresFromStart % Board::SQUARES + 1);
        player.recordDeed(Deed::ThrewDie);
        const Value boxRewards = squaresFromStart >= Board::SQUARES ? finishRound() : Value::array();
        // extraThrows() looks at the new square, so this must follow the move. On BOTTOM_RIGHT the
        // player gains one throw on balance: one used, two added.
        savedData.set("throws", savedData["throws"].toInt() - 1 + extraThrows());
        if (hasTask(square()))
            giveTask();
        // Built after giveTask(), so that the reply already shows the new task.
        Value reply = boardReply();
        reply.set("actionresult", result(1));
        reply.set("rand_num", die);
        reply.set("award_list", boxRewards);
        return reply;
    }

    Value taskReply() const {
        if (!task())
            return {
                {"task_id", 0}, {"award_get_flag", PassFunsTaskVO::NO_TASK}, {"award_list", Value::array()}};
        // timesLeft() is negative if the player did more than he had to. The limit at 0 keeps
        // `proc_time` from exceeding `total_time`: 5 deeds for a task of 3 are shown as 3 of 3.
        return {{"task_id", task()->id},
                {"award_get_flag", rewardState()},
                {"proc_time", task()->times - std::max(0, timesLeft())},
                {"total_time", task()->times},
                {"award_list", rewardOfTask()}};
    }

    // The player gets no reward and no throw back, but he can throw again.
    void dropTask() {
        refuseIf(!task(), "没有进行中的任务");
        savedData.remove("task");
    }

    // Gives the reward of the task. If the task is not done yet, the player pays for it.
    Value finishTask() {
        refuseIf(!task(), "没有进行中的任务");
        if (timesLeft() > 0)
            player.pay("gold", FINISH_PRICE);
        return rewardTask();
    }

    Value claimTask(int id) {
        // After the reward has been given, there is no task any more, so a repeated request ends
        // here. The id also keeps a late request from claiming a newer task.
        refuseIf(!task() || task()->id != id, "奖励已经领取");
        refuseIf(timesLeft() > 0, "任务尚未完成");
        return rewardTask();
    }

private:
    int square() const { return savedData["square"].toInt(); }
    // Returns null if there is no task or if its id isn't in the table. The pointer stays valid
    // because TASKS is a constant of the whole program.
    const Task* task() const {
        const auto found = std::ranges::find(TASKS, savedData["task"].toInt(), &Task::id);
        return found == std::end(TASKS) ? nullptr : found;
    }
    /// Returns how often the player has ever done what this task counts.
    int timesDoneFor(const Task& task) const {
        return timesDone(player, task.deed, task.minDetail, task.maxDetail);
    }
    // Call this only while there is a task. With 12 deeds before, 14 now and 3 required, 1 is
    // left.
    int timesLeft() const { return task()->times - (timesDoneFor(*task()) - savedData["before"].toInt()); }
    PassFunsTaskVO::RewardState rewardState() const {
        return !task()           ? PassFunsTaskVO::NO_TASK
               : timesLeft() > 0 ? PassFunsTaskVO::UNDER_WAY
                                 : PassFunsTaskVO::READY;
    }
    // Depends on the square the player stands on. He can't move while he has a task, so the reward
    // that taskReply() shows is the one he gets. Quality 4 brings 4000 of "S" and 4 each of the
    // other two.
    Value rewardOfTask() const {
        const int quality = qualityOf(square());
        return Value::array({makeReward("S", 1000 * quality), makeReward("I", quality, Item::STONE_2),
                             makeReward("M", quality)});
    }

    bool isTaskOpen(const Task& task) const {
        const bool hasGuild = player.number("family_id") != 0;
        // The level alone isn't enough for the guild's task, since a player without a guild
        // couldn't do it.
        return player.number("level") >= game::requiredLevel(task.feature) &&
               (hasGuild || std::string_view(task.feature) != "军团");
    }
    void giveTask() {
        std::vector<Task> openTasks;
        std::ranges::copy_if(TASKS, std::back_inserter(openTasks),
                             [this](const Task& task) { return isTaskOpen(task); });
        const Task& next = openTasks[randomGenerator()() % openTasks.size()];
        savedData.set("task", next.id);
        // Remembers the count so far, so that only deeds from now on bring the task forward.
        savedData.set("before", timesDoneFor(next));
    }
    // Doesn't check anything itself: the callers must make sure that there is a task and that it
    // is done or paid for.
    Value rewardTask() {
        const Value reward = rewardOfTask();
        savedData.remove("task");
        addRewards(player, game::rewardsOf(reward, REWARD_FORMAT));
        return {{"actionresult", result(1)}, {"award_list", reward}};
    }
    Value finishRound() {
        // `round` goes on counting after the last box, while `boxes` stops at REWARDED_ROUNDS.
        savedData.set("round", savedData["round"].toInt() + 1);
        if (savedData["boxes"].toInt() >= Board::REWARDED_ROUNDS)
            return Value::array();
        savedData.set("boxes", savedData["boxes"].toInt() + 1);
        // Uses the number after the increase, so the first round of the day brings box 1.
        const Value boxRewards = rewardsOfBox(savedData["boxes"].toInt());
        addRewards(player, game::rewardsOf(boxRewards, REWARD_FORMAT));
        return boxRewards;
    }
    int extraThrows() const {
        if (square() == BOTTOM_RIGHT)
            return 2;
        const bool isQuestionMark = square() == TOP_RIGHT || square() == BOTTOM_LEFT;
        // The two squares give one extra throw with a chance of one half.
        return isQuestionMark ? std::uniform_int_distribution(0, 1)(randomGenerator()) : 0;
    }

    Player& player;
    Value savedData;
};

}  // namespace

void diceBoard(Server& server) {
    const auto on = objectHandlers<DiceBoard>(server);
    on(PassFunsCmd::MAIN_INFO, &DiceBoard::boardReply);
    on(PassFunsCmd::THROW_PROC, &DiceBoard::throwDie);
    on(PassFunsCmd::GET_TASK, &DiceBoard::taskReply);
    on(PassFunsCmd::DROP_TASK, &DiceBoard::dropTask);
    on(PassFunsCmd::FINISH_TASK, &DiceBoard::finishTask);
    on(PassFunsCmd::GET_TASK_AWARD, &DiceBoard::claimTask, "task_id");
    // Only shows what a box holds and needs no board. A number outside the rewarded rounds is
    // moved to the nearest one, so 0 shows the first box.
    server.on(PassFunsCmd::SHOW_TASK_AWARD, [](Player&, const Value& request) {
        return rewardsOfBox(std::clamp(request["round_id"].toInt(), 1, Board::REWARDED_ROUNDS));
    });
}

}  // namespace localserver
