// The player's tasks. The tasks of the main line come one after the other. The other tasks are called
// branches: each opens at a certain player level.
#include <algorithm>
#include <set>

#include "game/manager/DataManager.h"
#include "game/net/cmd/SceneCmd.h"
#include "game/net/cmd/TaskCmd.h"
#include "game/records/chat/ChatContentData.h"
#include "game/records/common/CardData.h"
#include "game/records/common/TaskData.h"
#include "localserver/Server.h"
#include "localserver/arena/ArenaRoom.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Rewards.h"
#include "localserver/player/SavedData.h"

namespace localserver {

using game::TaskChangeCmd;
using game::TaskCmd;

namespace {

// What the player has to do for a task.
struct TaskGoal {
    int taskId;
    /// The player level at which a branch opens. The tasks of the main line do not need a level. For them,
    /// this is roughly the level that players have when they get the task. Only the reward depends on it.
    int level;
    ProgressFunction progress;
    int target = 1;
    /// True if the task begins again when the player has claimed its reward.
    bool isRepeatable = false;
    /// The reward contains this much experience, multiplied by `level`.
    int experiencePerLevel = 60;
};

// A task to win this mission.
TaskGoal missionGoal(int taskId, int level, int mission) {
    return {taskId, level, timesDoneFunction(Deed::WonMission, mission, mission)};
}

// A task to reach this level. The main line contains such a task before the tasks that need the level, for
// example because the level opens a building or a chapter of the campaign.
TaskGoal levelGoal(int taskId, int level) {
    return {.taskId = taskId, .level = level, .progress = levelOf, .target = level, .experiencePerLevel = 30};
}

// Returns 1 if the player is in a guild, otherwise 0.
int hasGuild(Player& player) {
    return player.number("family_id") != 0;
}

// Returns how many different cards the player owns. All grades of a card count as one card.
int countDifferentCards(Player& player) {
    std::set<int> firstGrades;
    for (const Value& entry : player.own("cards")["list"]) {
        const auto card = game::DataManager::getCardByID(entry["cid"].toInt());
        firstGrades.insert(card->id - std::max(0, card->grade - 1));
    }
    return static_cast<int>(firstGrades.size());
}

// All tasks. Those of the main line are listed in the order in which the player gets them. They lead him to
// most features soon after the features open.
const std::vector<TaskGoal>& allTaskGoals() {
    constexpr int WORLD = game::ChatChannel::WORLD, FIRST_DUNGEON = 170001;
    static const std::vector<TaskGoal> GOALS{
        missionGoal(1001, 1, 162001),
        {1002, 1, timesDoneFunction(Deed::SavedDeck)},
        missionGoal(1003, 1, 162003),
        {1004, 1, timesDoneFunction(Deed::OpenedPack)},
        {1005, 1, timesDoneFunction(Deed::PutOnItem)},
        {1014, 2, timesDoneFunction(Deed::ShookMoneyTree)},
        missionGoal(1006, 2, 162007),
        levelGoal(1105, 5),
        missionGoal(1008, 5, 162011),
        levelGoal(1108, 8),
        {1011, 8, timesDoneFunction(Deed::WonDungeon, FIRST_DUNGEON, FIRST_DUNGEON)},
        missionGoal(1010, 8, 162014),
        levelGoal(1111, 11),
        {1023, 11, timesDoneFunction(Deed::TurnedLotteryCard)},
        {1012, 11, timesDoneFunction(Deed::FoughtLadder)},
        levelGoal(1114, 14),
        {1007, 14, timesDoneFunction(Deed::StrengthenedItem)},
        {1009, 14, timesDoneFunction(Deed::UpgradedCard)},
        missionGoal(1013, 14, 162021),
        levelGoal(1116, 16),
        {1016, 16, timesDoneFunction(Deed::ClimbedTower, 5)},
        {1024, 16, timesDoneFunction(Deed::BoughtFish)},
        missionGoal(1015, 16, 162028),
        levelGoal(1118, 18),
        {1025, 18, timesDoneFunction(Deed::DugUnderground)},
        levelGoal(1120, 20),
        {1026, 20, hasGuild},
        missionGoal(1017, 20, 162035),
        levelGoal(1125, 25),
        {1027, 25, timesDoneFunction(Deed::DrewDivination)},
        missionGoal(1018, 25, 162042),
        levelGoal(1130, 30),
        {1028, 30, timesDoneFunction(Deed::ThrewDie)},
        missionGoal(1019, 30, 162049),
        levelGoal(1132, 32),
        {1029, 32, timesDoneFunction(Deed::SentCaravan)},
        levelGoal(1135, 35),
        {1030, 35, timesDoneFunction(Deed::ClimbedSkyCity)},
        missionGoal(1020, 35, 162056),
        levelGoal(1138, 38),
        {1031, 38, timesDoneFunction(Deed::WonDeathGameFight)},
        levelGoal(1140, 40),
        missionGoal(1021, 40, 162063),
        levelGoal(1145, 45),
        missionGoal(1022, 45, 162070),
        {1032, 45, timesDoneFunction(Deed::AwakenedCard)},
        {2001, 3, timesDoneFunction(Deed::TookMailAttachment)},
        {2002, 3, timesDoneFunction(Deed::SentChatMessage, WORLD, WORLD)},
        {2003, MIN_ARENA_LEVEL, timesDoneFunction(Deed::WonEncounter), 3},
        {2004, 14, timesDoneFunction(Deed::UpgradedCard, 5)},
        {2005, 13, timesDoneFunction(Deed::StrengthenedItem, 10)},
        {2006, 10, timesDoneFunction(Deed::WonDungeon), 5},
        {2007, 5, countDifferentCards, 30},
        // This task repeats, because its button is the only way to open the tower.
        {2008, 15, timesDoneFunction(Deed::ClimbedTower), 1, true},
    };
    return GOALS;
}

bool isMainLine(const TaskGoal& goal) {
    return game::DataManager::getTaskByID(goal.taskId)->task_type == 0;
}

Value rewardsOfGoal(const TaskGoal& goal) {
    Value rewards = Value::array(
        {createReward("E", goal.experiencePerLevel * goal.level), createReward("S", 500 + 200 * goal.level)});
    if (isMainLine(goal))
        rewards.append(createReward("G", 20));
    return rewards;
}

class Tasks {
public:
    explicit Tasks(Player& player) : player(player), claimedTasks(player.own("tasks")) {}

    /// Returns the next task of the main line and all open branches. Finished tasks come first.
    std::vector<const TaskGoal*> openTasks() const {
        std::vector<const TaskGoal*> goals;
        bool hasMainTask = false;
        for (const TaskGoal& goal : allTaskGoals()) {
            if (!goal.isRepeatable && claimedTasks.has(std::to_string(goal.taskId)))
                continue;
            const bool isOpen =
                isMainLine(goal) ? !std::exchange(hasMainTask, true) : levelOf(player) >= goal.level;
            if (isOpen)
                goals.push_back(&goal);
        }
        std::ranges::stable_partition(goals, [this](const TaskGoal* goal) { return isDone(*goal); });
        return goals;
    }

    Value listTasks() const {
        Value tasks = Value::array();
        for (const TaskGoal* goal : openTasks())
            tasks.append(Value::object(
                {{"id", goal->taskId},
                 {"task_id", goal->taskId},
                 {"task_reward", rewardsOfGoal(*goal)},
                 {"task_type", isMainLine(*goal) ? 0 : 1},
                 {"task_status", isDone(*goal) ? game::TaskData::DONE : game::TaskData::UNDER_WAY}}));
        return tasks;
    }

    void claimReward(int taskId) {
        const auto goals = openTasks();
        const auto found = std::ranges::find(goals, taskId, &TaskGoal::taskId);
        refuseIf(found == goals.end(),
                 claimedTasks.has(std::to_string(taskId)) ? "任务奖励已经领取" : "任务尚未开放");
        const TaskGoal& goal = **found;
        refuseIf(!isDone(goal), "任务尚未完成");
        claimedTasks.set(std::to_string(taskId), goal.progress(player));
        announcedTasks().remove(std::to_string(taskId));
        addRewards(player, rewardsOfGoal(goal));
    }

    /// Shows the badge for all finished tasks again, because the client of a player who has just entered the
    /// game does not know about them.
    void showBadgesAgain() {
        forgetAnnouncedTasks();
        // The client needs a moment to build the city.
        player.callLater(5, [&player = player] { Tasks(player).pushBadges(); });
    }

    /// The next deed shows the badge for all finished tasks again.
    void forgetAnnouncedTasks() { player.own("taskNews").remove("told"); }

    /// Pushes the badge for each finished task for which it has not been pushed yet.
    void pushBadges() {
        for (const TaskGoal* goal : openTasks()) {
            const std::string taskKey = std::to_string(goal->taskId);
            if (announcedTasks().has(taskKey) || !isDone(*goal))
                continue;
            announcedTasks().set(taskKey, true);
            player.push(TaskChangeCmd::TASK_FINISH,
                        {{"type", isMainLine(*goal) ? game::SceneCmd::MAIN_TASK_BADGE
                                                    : game::SceneCmd::BRANCH_TASK_BADGE}});
        }
    }

private:
    /// The tasks for which the badge has been pushed.
    Value announcedTasks() const { return objectIn(player.own("taskNews"), "told"); }
    bool isDone(const TaskGoal& goal) const {
        // For a task that repeats, only count what the player has done since his last reward.
        const int claimedProgress = goal.isRepeatable ? claimedTasks[std::to_string(goal.taskId)].toInt() : 0;
        return goal.progress(player) - claimedProgress >= goal.target;
    }

    Player& player;
    Value claimedTasks;
};

}  // namespace

void tasks(Server& server) {
    server.on(TaskCmd::OPEN_MAIN_TASK, [](Player& player) {
        // The client removes the badge when the player closes the list, even if he leaves rewards in it.
        Tasks(player).forgetAnnouncedTasks();
        return Value::object({{"mainTaskVO", Tasks(player).listTasks()}});
    });
    server.on(TaskCmd::GET_REWARD, [](Player& player, const Value& request) {
        return Tasks(player).claimReward(request["task_id"].toInt());
    });
    server.on.onEnter([](Player& player) { Tasks(player).showBadgesAgain(); });
    server.players.addDeedListener([](Player& player, const DeedEvent&) { Tasks(player).pushBadges(); });
}

}  // namespace localserver
