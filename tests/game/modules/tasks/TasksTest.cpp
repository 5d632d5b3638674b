// The list of tasks, with their rewards and with the buttons that lead to the right feature.
#include "game/FeatureGame.h"
#include "game/controls/TaskGoto.h"
#include "game/controls/windows/TabWindow.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/scene/SceneModel.h"
#include "game/net/cmd/TaskCmd.h"
#include "game/records/chat/ChatContentData.h"
#include "game/records/common/CardData.h"
#include "game/records/common/TaskData.h"
#include "game/records/common/UserData.h"
#include "game/records/provision/ProvisionVO.h"
#include "kit/Button.h"
#include "localserver/guilds/Guild.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Experience.h"

using namespace game;
using localserver::Deed;
using localserver::RequestFault;

namespace {

// The tests record deeds directly on the server's player and then check the task window, the badge
// on the city's button and the way from a task to its feature. The window shows the state from
// when it was opened, so a test that records a deed while it is open goes to another feature and
// back. The badge needs no window: the server reports it after the player changes, and the tests
// wait for it in the scene's model.
struct Tasks : testing::Test, FeatureGame {
    Tasks() { enter(); }

    int entryCount(const char* list) { return find<List>(list)->dataProvider()->size(); }
    // An unfinished task hides the button and shows "go" instead, so the button has to be both
    // visible and enabled.
    bool canClaim() {
        return find("btnTaskReward")->isVisible() && find<Button>("btnTaskReward")->isEnabled();
    }
};

}  // namespace

TEST_F(Tasks, TheFirstFinishedTaskIsShownAndRewardedOnce) {
    openFeature("task");
    ASSERT_TRUE(waitForText("通关第一章【黄巾之战1】"));
    EXPECT_TRUE(find("go")->isVisible());
    EXPECT_FALSE(find("btnTaskReward")->isVisible());
    save("tasks");

    // A finished branch task is shown before an unfinished main task.
    player().recordDeed(Deed::SentChatMessage);
    // Opening the mail in between makes the task window load its list again.
    openFeature("mail");
    openFeature("task");
    ASSERT_TRUE(waitForText("在世界频道发言一次"));
    EXPECT_TRUE(canClaim());

    player().recordDeed(Deed::WonMission, 162001);
    openFeature("mail");
    openFeature("task");
    ASSERT_TRUE(waitForText("通关第一章【黄巾之战1】"));
    ASSERT_TRUE(canClaim());
    // Both numbers are taken before the claim, to compare with afterwards.
    const int silver = player().number("silver"), branchCount = entryCount("lstBranchTask");
    tap("btnTaskReward");
    // The second tap comes without a step in between, before any reply can arrive. It must not
    // send a second claim.
    tapImmediately("btnTaskReward");
    waitForServer();
    EXPECT_EQ(requestCount(TaskCmd::GET_REWARD), 1);
    EXPECT_TRUE(isReadable("你获得了"));
    save("task-reward");
    EXPECT_EQ(player().number("silver") - silver, 700);
    tap({480, 600});
    ASSERT_TRUE(waitForText("在世界频道发言一次"));
    // The next main task takes the place of the rewarded one, so there is still exactly one. The
    // claim must leave the branch tasks alone, and the finished one among them is shown again.
    EXPECT_EQ(find<List>("lstMainTask")->dataProvider()->size(), 1);
    EXPECT_EQ(entryCount("lstBranchTask"), branchCount);
}

TEST_F(Tasks, ARefusedOrLostClaimLosesNoReward) {
    player().recordDeed(Deed::WonMission, 162001);
    openFeature("task");
    server().switches.nextRefusal = "背包已满";
    tapAndWait("btnTaskReward");
    EXPECT_TRUE(waitForText("背包已满"));
    // Waits until the refusal has faded, then checks that the same reward can still be claimed.
    step(2.5);
    EXPECT_TRUE(canClaim());

    server().switches.nextFault = RequestFault::Lost;
    tap("btnTaskReward");
    // The server gave the reward, although its reply was lost. So the list shows the next task.
    EXPECT_TRUE(waitForText("编辑一次卡组"));
}

TEST_F(Tasks, AFinishedTaskMarksTheCitysButtonUntilTheWindowCloses) {
    // Reads the model anew on each call, so it can be polled: 1 means that the button is marked, 0
    // that it is not.
    const auto taskFlag = [] {
        return ModuleManager::model<scene::SceneModel>()->getNavitionDataByName("任务")->flag;
    };
    player().recordDeed(Deed::WonMission, 162001);
    // The deed alone must mark the button, before the task window has ever been opened.
    ASSERT_TRUE(waitUntil([&] { return taskFlag() == 1; }));
    openFeature("task");
    step(0.5);
    closeWindow();
    // Closing the window takes the mark away although nothing was claimed.
    EXPECT_TRUE(waitUntil([&] { return taskFlag() == 0; }));

    // The reward still waits. So whatever the player does next marks the button again.
    player().add("silver", 1);
    EXPECT_TRUE(waitUntil([&] { return taskFlag() == 1; }));
}

TEST_F(Tasks, EveryDestinationOfATaskOpensTheRightFeature) {
    // Cuts a destination at its first bar: "map|160001" becomes "map". Without a bar, find returns
    // npos and substr keeps the whole text.
    const auto firstWordOf = [](std::string_view words) {
        return std::string(words.substr(0, words.find('|')));
    };
    std::set<std::string> testedWords;
    // Each pair holds a destination and the feature that must be open afterwards. The names can
    // differ, as "cardSet|2" opens "CardSet". An unknown word such as "Map" and an empty one must
    // open nothing.
    for (const auto& [words, feature] :
         std::initializer_list<std::pair<const char*, const char*>>{{"map|160001", "map"},
                                                                    {"map", "map"},
                                                                    {"role", "role"},
                                                                    {"amining", "amining"},
                                                                    {"shop", "shop"},
                                                                    {"copy", "copy"},
                                                                    {"alchemy", "alchemy"},
                                                                    {"smithy", "smithy"},
                                                                    {"cardSet|2", "CardSet"},
                                                                    {"mail", "mail"},
                                                                    {"setting", "setting"},
                                                                    {"chat", "chat"},
                                                                    {"rankArena|1", "rankArena"},
                                                                    {"tower", "tower"},
                                                                    {"task", "task"},
                                                                    {"Map", ""},
                                                                    {"", ""}}) {
        // Without this, a destination that does nothing would seem to work because the window
        // before it is still open.
        ModuleManager::closeAllModule();
        TaskGoto::go(words);
        waitForServer();
        EXPECT_EQ(openFeatureName(), feature) << words;
        testedWords.insert(firstWordOf(words));
    }
    // Compares the loops above with the game's data. If a task gets a destination with a new first
    // word, this fails until a pair for it is added to the list.
    for (const auto& [id, task] : DataManager::taskMap)
        EXPECT_TRUE(testedWords.contains(firstWordOf(task->task_goto))) << task->task_name;
    for (const auto& [id, task] : DataManager::taskList)
        EXPECT_TRUE(testedWords.contains(firstWordOf(task->dest))) << task->task;
}

TEST_F(Tasks, TheWayToATaskOpensTheTabOnWhichItIsDone) {
    // The window on top must be a TabWindow, so call this only after the destination has opened.
    const auto selectedTab = [] {
        return dynamic_cast<TabWindow*>(ModuleManager::showingWindow())->lastSelectedIndex();
    };
    for (const auto& [feature, task] : {std::pair("alchemy", 2004), {"smithy", 2005}, {"shop", 1004}}) {
        // Each feature is left once on tab 0 and once on tab 1. A window that just remembered its
        // last tab would be right in one of the two rounds and wrong in the other.
        for (const int firstTab : {0, 1}) {
            openFeature(feature);
            ModuleManager::tell(feature, "showTab", firstTab);
            waitForServer();
            closeWindow();
            TaskGoto::go(DataManager::getTaskByID(task)->task_goto);
            waitForServer();
            EXPECT_EQ(openFeatureName(), feature);
            // Only the task for alchemy is done on the second tab. The other two must return to
            // the first.
            EXPECT_EQ(selectedTab(), task == 2004 ? 1 : 0) << feature;
            closeWindow();
        }
    }
}

TEST_F(Tasks, AllTasksAreRewardedOnceAndOnlyTheTowerTaskRemains) {
    player().userData().set("level", 60);
    player().userData().set("family_id", 1);
    // Records a victory for each of the seventy missions, so that no main task has to wait for
    // one.
    for (int mission = 162001; mission <= 162070; ++mission)
        player().recordDeed(Deed::WonMission, mission);
    player().recordDeed(Deed::WonDungeon, 170001, 5);
    for (const Deed deed : {Deed::StrengthenedItem, Deed::UpgradedCard, Deed::ClimbedTower})
        player().recordDeed(deed, 10);
    for (const Deed deed :
         {Deed::SavedDeck, Deed::OpenedPack, Deed::PutOnItem, Deed::ShookMoneyTree, Deed::FoughtLadder,
          Deed::TookMailAttachment, Deed::SentChatMessage, Deed::WonEncounter, Deed::TurnedLotteryCard,
          Deed::BoughtFish, Deed::DugUnderground, Deed::DrewDivination, Deed::ThrewDie, Deed::SentCaravan,
          Deed::ClimbedSkyCity, Deed::WonDeathGameFight, Deed::AwakenedCard})
        player().recordDeed(deed, 0, 3);
    // One copy of each card is enough, because the tasks count different cards and not copies.
    for (const auto& [id, card] : DataManager::cardMap)
        if (card->grade == 1 && id <= 400)
            player().addCard(id, 1);
    openFeature("task");
    const int silver = player().number("silver");
    int claimedRewards = 0;
    // The limit lies well above the expected 54. If a reward could be claimed again and again, the
    // loop would end there and the count would be wrong.
    while (canClaim() && claimedRewards < 90) {
        tapAndWait("btnTaskReward");
        // Closes the rewards, which would otherwise lie over the button in the next round.
        tap({480, 630});
        step(0.4);
        ++claimedRewards;
    }
    EXPECT_EQ(claimedRewards, 54);
    EXPECT_GT(player().number("silver"), silver);
    EXPECT_TRUE(waitForText("再通过通天塔一层"));
    // The two lists together hold a single entry, so the tower's task is all that is left.
    EXPECT_EQ(entryCount("lstMainTask") + entryCount("lstBranchTask"), 1);
}

TEST_F(Tasks, WithoutATaskTheWindowSaysSo) {
    // Replaces the tasks in the reply with an empty array, since a new player always starts with
    // some.
    changeReplies(TaskCmd::OPEN_MAIN_TASK,
                  [](engine::Value& reply) { reply.set("mainTaskVO", engine::Value::array()); });
    openFeature("task");
    EXPECT_TRUE(waitForText("现在没有可以做的任务"));
    save("no-task");
}

TEST_F(Tasks, UntilABuildingOpensTheMainTaskIsToReachItsLevel) {
    const auto taskFlag = [] {
        return ModuleManager::model<scene::SceneModel>()->getNavitionDataByName("任务")->flag;
    };
    // A 1 under the task's number marks it as already rewarded. With these out of the way, the
    // next main task belongs to a building that is still closed at level 10.
    for (const int task : {1001, 1002, 1003, 1004, 1005, 1006, 1008, 1010, 1011, 1014, 1105, 1108})
        player().own("tasks").set(std::to_string(task), 1);
    // Sets the level on the server and in the client, which has already loaded its own copy.
    player().userData().set("level", DataManager::userData->level = 10);
    openFeature("task");
    ASSERT_TRUE(waitForText("将等级提升到11级"));
    EXPECT_TRUE(find("go")->isVisible());
    closeWindow();
    // The mark must be gone first, so that the 1 below can only come from the new level.
    ASSERT_TRUE(waitUntil([&] { return taskFlag() == 0; }));
    // Reaching level 11 finishes the task in between. Once it is claimed, the task of the opened
    // building takes its place.
    localserver::setLevel(player(), 11);
    ASSERT_TRUE(waitUntil([&] { return taskFlag() == 1; }));
    openFeature("task");
    tapAndWait("btnTaskReward");
    tap({480, 630});
    EXPECT_TRUE(waitForText("在抽奖中翻开一张牌"));
}

TEST_F(Tasks, JoiningAGuildMarksTheCitysButtonAtOnce) {
    const auto taskFlag = [] {
        return ModuleManager::model<scene::SceneModel>()->getNavitionDataByName("任务")->flag;
    };
    player().userData().set("level", 20);
    // Marks all tasks of type 0 as rewarded except 1026, the one that joining a guild finishes.
    for (const auto& [id, task] : DataManager::taskMap)
        if (task->task_type == 0 && id != 1026)
            player().own("tasks").set(std::to_string(id), 1);
    // Soon after the player has entered the game, the server shows the badge for tasks that are already done.
    passSeconds(6);
    // Proves that nothing else marks the button, so the change below comes from the guild.
    ASSERT_EQ(taskFlag(), 0);
    // The player is admitted on the server, without a request from the client. One second must be
    // enough for the news to arrive.
    localserver::admitMember(server(), localserver::guilds(server()).front(), player().id);
    step(1);
    EXPECT_EQ(taskFlag(), 1);
}

TEST_F(Tasks, TheWayToAClosedBuildingShowsItsLevel) {
    // Only the client's level is lowered, because the client itself decides whether a building is
    // open. One level is missing for the smithy.
    DataManager::userData->level = 12;
    TaskGoto::go("smithy");
    EXPECT_TRUE(waitForText("13级后开放"));
    EXPECT_EQ(openFeatureName(), "");
}

TEST_F(Tasks, TasksCountOnlyDifferentCardsAndTheWorldChannel) {
    // Forty copies of one card count as a single card, and a message in the guild's channel does
    // not count for the world channel. Both tasks must stay unfinished.
    player().addCard(Card::SHU_SPEARMAN, 40);
    player().recordDeed(Deed::SentChatMessage, ChatChannel::FAMILY);
    openFeature("task");
    // Returns 0 for a task that is not in the list, so a status of 1 also proves that the task is
    // shown.
    const auto statusOf = [&](int task) {
        for (const Value& entry : find<List>("lstBranchTask")->dataProvider()->items())
            if (entry["task_id"].toInt() == task)
                return entry["task_status"].toInt();
        return 0;
    };
    EXPECT_EQ(statusOf(2002), 1);
    EXPECT_EQ(statusOf(2007), 1);
}

TEST_F(Tasks, TheTaskWindowLeadsToTheMap) {
    openFeature("task");
    tapAndWait("go");
    EXPECT_EQ(openFeatureName(), "map");
    // The condition taps on every try, because each tap brings the introduction a little further
    // until the map can be read.
    EXPECT_TRUE(waitUntil([&] {
        tap({480, 300});
        return isReadable("黄巾之战");
    })) << "the map must appear after the introduction to the chapter";
}
