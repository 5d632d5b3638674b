// The tasks: one of the main line at a time, and the branches that the player's level has opened.
#include <algorithm>

#include "game/manager/DataManager.h"
#include "game/net/cmd/TaskCmd.h"
#include "game/records/common/TaskData.h"
#include "localserver/Server.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Gifts.h"

namespace localserver {

using game::TaskChangeCmd;
using game::TaskCmd;

namespace {

constexpr int UNDER_WAY = 1, DONE = 2;
// Of the badge on the city's button.
constexpr int MAIN_LINE = 1, BRANCH = 3;

/// What is to be done, from which level on. `from` and `to` bound what the deed is done to.
struct Goal {
    int task;
    int level;
    Deed deed;
    int times = 1;
    int from = 0;
    int to = INT_MAX;
    /// Comes again as soon as it is rewarded.
    bool repeats = false;
};

constexpr Goal stage(int task, int level, int id) {
    return {task, level, Deed::WonStage, 1, id, id};
}

// The main line leads through every house as it opens.
constexpr Goal GOALS[] = {
    stage(1001, 1, 162001),
    {1002, 1, Deed::SavedDeck},
    stage(1003, 1, 162003),
    {1004, 1, Deed::OpenedPack},
    {1005, 1, Deed::WoreItem},
    stage(1006, 1, 162007),
    {1014, 2, Deed::ShookTree},
    stage(1008, 5, 162011),
    {1011, 8, Deed::WonDungeon, 1, 170001, 170001},
    stage(1010, 8, 162014),
    {1012, 11, Deed::FoughtLadder},
    {1007, 13, Deed::StrengthenedItem},
    {1009, 14, Deed::UpgradedCard},
    stage(1013, 14, 162021),
    stage(1015, 15, 162028),
    {1016, 16, Deed::ClimbedTower, 1, 5},
    stage(1017, 20, 162035),
    stage(1018, 25, 162042),
    stage(1019, 30, 162049),
    stage(1020, 35, 162056),
    stage(1021, 40, 162063),
    stage(1022, 45, 162070),
    {2001, 3, Deed::TookAttachment},
    {2002, 3, Deed::Spoke},
    {2003, 12, Deed::WonEncounter, 3},
    {2004, 14, Deed::UpgradedCard, 1, 5},
    {2005, 13, Deed::StrengthenedItem, 1, 10},
    {2006, 10, Deed::WonDungeon, 5},
    {2007, 5, Deed::GotCard, 30},
    // Nothing else leads to the tower.
    {2008, 15, Deed::ClimbedTower, 1, 0, INT_MAX, true},
};

bool isMainLine(const Goal& goal) {
    return game::DataManager::getTaskByID(goal.task)->task_type == 0;
}

Value rewardOf(const Goal& goal) {
    Value gifts = Value::array({gift("E", 60 * goal.level), gift("S", 1000 + 500 * goal.level)});
    if (isMainLine(goal))
        gifts.append(gift("G", 20));
    return gifts;
}

class Tasks {
public:
    explicit Tasks(Player& player) : player(player), rewarded(player.own("tasks")) {}

    /// One of the main line, and every branch that is open; first those that are done.
    std::vector<const Goal*> open() const {
        std::vector<const Goal*> goals;
        bool hasMainTask = false;
        for (const Goal& goal : GOALS) {
            if (!goal.repeats && rewarded.has(std::to_string(goal.task)))
                continue;
            const bool isNext = isMainLine(goal) ? !std::exchange(hasMainTask, true) : true;
            if (isNext && player.number("level") >= goal.level)
                goals.push_back(&goal);
        }
        std::ranges::stable_partition(goals, [this](const Goal* goal) { return timesLeft(*goal) <= 0; });
        return goals;
    }

    int timesLeft(const Goal& goal) const {
        // What counted for the last reward counts no more.
        const int before = goal.repeats ? rewarded[std::to_string(goal.task)].toInt() : 0;
        return goal.times - (timesDone(player, goal.deed, goal.from, goal.to) - before);
    }

    Value list() const {
        Value tasks = Value::array();
        for (const Goal* goal : open())
            tasks.append(Value::object({{"id", goal->task},
                                        {"task_id", goal->task},
                                        {"task_reward", rewardOf(*goal)},
                                        {"task_type", isMainLine(*goal) ? 0 : 1},
                                        {"task_status", timesLeft(*goal) > 0 ? UNDER_WAY : DONE}}));
        return tasks;
    }

    Value claim(int task) {
        const auto goals = open();
        const auto found = std::ranges::find(goals, task, &Goal::task);
        if (found == goals.end())
            return result(0, "任务奖励已经领取");
        if (timesLeft(**found) > 0)
            return result(0, "任务尚未完成");
        const Goal& goal = **found;
        rewarded.set(std::to_string(task), timesDone(player, goal.deed, goal.from, goal.to));
        give(player, rewardOf(goal));
        return result(1);
    }

    /// Lights the badge when this was the last thing that a task needed.
    void hear(const Done& done) {
        for (const Goal* goal : open()) {
            const bool counts = goal->deed == done.deed && done.what >= goal->from && done.what <= goal->to;
            const int left = timesLeft(*goal);
            if (counts && left <= 0 && left + done.times > 0)
                player.push(TaskChangeCmd::DEST, TaskChangeCmd::TASK_FINISH,
                            Value::object({{"type", isMainLine(*goal) ? MAIN_LINE : BRANCH}}));
        }
    }

private:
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
    server.players.hearDeeds([](Player& player, const Done& done) { Tasks(player).hear(done); });
}

}  // namespace localserver
