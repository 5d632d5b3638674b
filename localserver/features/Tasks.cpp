// The player's tasks. The tasks of the main line come one after the other. Each branch, a task beside the
// main line, opens at a certain player level.
#include <algorithm>
#include <set>

#include "game/manager/DataManager.h"
#include "game/net/cmd/TaskCmd.h"
#include "game/records/chat/ChatContentData.h"
#include "game/records/common/CardData.h"
#include "game/records/common/TaskData.h"
#include "localserver/Server.h"
#include "localserver/arena/ArenaRoom.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Gifts.h"
#include "localserver/player/Kept.h"

namespace localserver {

using game::TaskChangeCmd;
using game::TaskCmd;

namespace {

// The values of `type` in the push that shows the badge on the city's button for tasks.
constexpr int MAIN_LINE = 1, BRANCH = 3;

// What the player has to do for a task.
struct Goal {
    int task;
    /// The player level at which a branch opens. The tasks of the main line do not need a level. For them,
    /// this is about the level that players have then, and only the rewards depend on it.
    int level;
    Measure reached;
    int needed = 1;
    /// True if the task begins again when the player has claimed its reward.
    bool repeats = false;
    /// The experience that the player gets as a reward, multiplied by `level`.
    int experience = 60;
};

// A task to win this mission.
Goal stage(int task, int level, int id) {
    return {task, level, timesOf(Deed::WonStage, id, id)};
}

// A task to reach this level. The main line contains one for each level that opens a building, so that the
// tasks after it are possible.
Goal level(int task, int level) {
    return {.task = task, .level = level, .reached = levelOf, .needed = level, .experience = 30};
}

// Returns 1 if the player is in a guild, otherwise 0.
int hasGuild(Player& player) {
    return player.number("family_id") != 0;
}

// Returns how many different cards the player owns. All grades of a card count as one card.
int differentCards(Player& player) {
    std::set<int> kinds;
    for (const Value& entry : player.own("cards")["list"]) {
        const auto card = game::DataManager::getCardByID(entry["cid"].toInt());
        kinds.insert(card->id - std::max(0, card->grade - 1));
    }
    return static_cast<int>(kinds.size());
}

// All tasks. The main line is in its order, and leads the player to each building when it opens.
const std::vector<Goal>& allGoals() {
    constexpr int WORLD = game::ChatChannel::WORLD, FIRST_DUNGEON = 170001;
    static const std::vector<Goal> GOALS{
        stage(1001, 1, 162001),
        {1002, 1, timesOf(Deed::SavedDeck)},
        stage(1003, 1, 162003),
        {1004, 1, timesOf(Deed::OpenedPack)},
        {1005, 1, timesOf(Deed::WoreItem)},
        {1014, 2, timesOf(Deed::ShookTree)},
        stage(1006, 2, 162007),
        level(1105, 5),
        stage(1008, 5, 162011),
        level(1108, 8),
        {1011, 8, timesOf(Deed::WonDungeon, FIRST_DUNGEON, FIRST_DUNGEON)},
        stage(1010, 8, 162014),
        level(1111, 11),
        {1023, 11, timesOf(Deed::TurnedLotteryCard)},
        {1012, 11, timesOf(Deed::FoughtLadder)},
        level(1114, 14),
        {1007, 14, timesOf(Deed::StrengthenedItem)},
        {1009, 14, timesOf(Deed::UpgradedCard)},
        stage(1013, 14, 162021),
        level(1116, 16),
        {1016, 16, timesOf(Deed::ClimbedTower, 5)},
        {1024, 16, timesOf(Deed::BoughtFish)},
        stage(1015, 16, 162028),
        level(1118, 18),
        {1025, 18, timesOf(Deed::DugUnderground)},
        level(1120, 20),
        {1026, 20, hasGuild},
        stage(1017, 20, 162035),
        level(1125, 25),
        {1027, 25, timesOf(Deed::Divined)},
        stage(1018, 25, 162042),
        level(1130, 30),
        {1028, 30, timesOf(Deed::ThrewDie)},
        stage(1019, 30, 162049),
        level(1132, 32),
        {1029, 32, timesOf(Deed::SentCaravan)},
        level(1135, 35),
        {1030, 35, timesOf(Deed::ClimbedSkyCity)},
        stage(1020, 35, 162056),
        level(1138, 38),
        {1031, 38, timesOf(Deed::WonDeathGame)},
        level(1140, 40),
        stage(1021, 40, 162063),
        level(1145, 45),
        stage(1022, 45, 162070),
        {1032, 45, timesOf(Deed::AwakenedCard)},
        {2001, 3, timesOf(Deed::TookAttachment)},
        {2002, 3, timesOf(Deed::Spoke, WORLD, WORLD)},
        {2003, ARENA_LEVEL, timesOf(Deed::WonEncounter), 3},
        {2004, 14, timesOf(Deed::UpgradedCard, 5)},
        {2005, 13, timesOf(Deed::StrengthenedItem, 10)},
        {2006, 10, timesOf(Deed::WonDungeon), 5},
        {2007, 5, differentCards, 30},
        // This task repeats, because its button is the only way to open the tower.
        {2008, 15, timesOf(Deed::ClimbedTower), 1, true},
    };
    return GOALS;
}

bool isMainLine(const Goal& goal) {
    return game::DataManager::getTaskByID(goal.task)->task_type == 0;
}

Value rewardOf(const Goal& goal) {
    Value gifts = Value::array({gift("E", goal.experience * goal.level), gift("S", 500 + 200 * goal.level)});
    if (isMainLine(goal))
        gifts.append(gift("G", 20));
    return gifts;
}

class Tasks {
public:
    explicit Tasks(Player& player) : player(player), rewarded(player.own("tasks")) {}

    /// Returns the next task of the main line and all open branches. Finished tasks come first.
    std::vector<const Goal*> open() const {
        std::vector<const Goal*> goals;
        bool hasMainTask = false;
        for (const Goal& goal : allGoals()) {
            if (!goal.repeats && rewarded.has(std::to_string(goal.task)))
                continue;
            const bool isOpen =
                isMainLine(goal) ? !std::exchange(hasMainTask, true) : levelOf(player) >= goal.level;
            if (isOpen)
                goals.push_back(&goal);
        }
        std::ranges::stable_partition(goals, [this](const Goal* goal) { return isDone(*goal); });
        return goals;
    }

    Value list() const {
        Value tasks = Value::array();
        for (const Goal* goal : open())
            tasks.append(Value::object(
                {{"id", goal->task},
                 {"task_id", goal->task},
                 {"task_reward", rewardOf(*goal)},
                 {"task_type", isMainLine(*goal) ? 0 : 1},
                 {"task_status", isDone(*goal) ? game::TaskData::DONE : game::TaskData::UNDER_WAY}}));
        return tasks;
    }

    Value claim(int task) {
        const auto goals = open();
        const auto found = std::ranges::find(goals, task, &Goal::task);
        if (found == goals.end())
            return result(0, "任务奖励已经领取");
        const Goal& goal = **found;
        if (!isDone(goal))
            return result(0, "任务尚未完成");
        rewarded.set(std::to_string(task), goal.reached(player));
        told().remove(std::to_string(task));
        give(player, rewardOf(goal));
        return result(1);
    }

    /// Shows the badge for all finished tasks again, because the client of a player who has just entered the
    /// game does not know about them.
    void greet() {
        player.own("taskNews").remove("told");
        // The client needs a moment to build the city.
        player.later(5, [&player = player] { Tasks(player).tellNews(); });
    }

    /// Pushes the badge for each finished task, but only once for each.
    void tellNews() {
        for (const Goal* goal : open()) {
            const std::string task = std::to_string(goal->task);
            if (told().has(task) || !isDone(*goal))
                continue;
            told().set(task, true);
            player.push(TaskChangeCmd::DEST, TaskChangeCmd::TASK_FINISH,
                        Value::object({{"type", isMainLine(*goal) ? MAIN_LINE : BRANCH}}));
        }
    }

private:
    /// The tasks for which the badge has been pushed.
    Value told() const { return objectIn(player.own("taskNews"), "told"); }
    bool isDone(const Goal& goal) const {
        // For a task that repeats, only count what the player has done since his last reward.
        const int before = goal.repeats ? rewarded[std::to_string(goal.task)].toInt() : 0;
        return goal.reached(player) - before >= goal.needed;
    }

    Player& player;
    Value rewarded;
};

}  // namespace

void tasks(Server& server) {
    server.on(TaskCmd::DEST, TaskCmd::OPEN_MAIN_TASK, [](Player& player) {
        return Value::object({{"mainTaskVO", Tasks(player).list()}});
    });
    server.on(TaskCmd::DEST, TaskCmd::GET_REWARD, [](Player& player, const Value& request) {
        return Tasks(player).claim(request["task_id"].toInt());
    });
    server.on.enter([](Player& player) { Tasks(player).greet(); });
    server.players.hearDeeds([](Player& player, const Done&) { Tasks(player).tellNews(); });
}

}  // namespace localserver
