// The list of tasks, with their rewards and with the buttons that lead to the right feature.
#include "game/Playing.h"
#include "game/controls/TaskGoto.h"
#include "game/controls/windows/TabWindow.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/scene/SceneModel.h"
#include "game/net/cmd/TaskCmd.h"
#include "game/records/chat/ChatContentData.h"
#include "game/records/common/TaskData.h"
#include "game/records/common/UserData.h"
#include "game/records/provision/ProvisionVO.h"
#include "kit/Button.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Experience.h"

using namespace game;
using localserver::Deed;
using localserver::Mishap;

namespace {

struct Tasks : testing::Test, Playing {
    Tasks() { enter(); }

    int listed(const char* list) { return find<List>(list)->dataProvider()->size(); }
    bool isReady() {
        return find("btnTaskReward")->isVisible() && find<Button>("btnTaskReward")->isEnabled();
    }
};

}  // namespace

TEST_F(Tasks, TheFirstThatIsDoneIsShownAndPaidOnce) {
    open("task");
    ASSERT_TRUE(reads("通关第一章【黄巾之战1】"));
    EXPECT_TRUE(find("go")->isVisible());
    EXPECT_FALSE(find("btnTaskReward")->isVisible());
    save("tasks");

    // A finished branch task is shown before an unfinished main task.
    player().did(Deed::Spoke);
    open("mail");
    open("task");
    ASSERT_TRUE(reads("在世界频道发言一次"));
    EXPECT_TRUE(isReady());

    player().did(Deed::WonStage, 162001);
    open("mail");
    open("task");
    ASSERT_TRUE(reads("通关第一章【黄巾之战1】"));
    ASSERT_TRUE(isReady());
    const int silver = player().number("silver"), branches = listed("lstBranchTask");
    tap("btnTaskReward");
    tapAtOnce("btnTaskReward");
    settle();
    EXPECT_EQ(requests(TaskCmd::DEST, TaskCmd::GET_REWARD), 1);
    EXPECT_TRUE(isReadable("你获得了"));
    save("task-reward");
    EXPECT_EQ(player().number("silver") - silver, 700);
    tap({480, 600});
    ASSERT_TRUE(reads("在世界频道发言一次"));
    EXPECT_EQ(find<List>("lstMainTask")->dataProvider()->size(), 1);
    EXPECT_EQ(listed("lstBranchTask"), branches);
}

TEST_F(Tasks, ARefusedOrLostClaimLosesNothing) {
    player().did(Deed::WonStage, 162001);
    open("task");
    server().switches.refuseNext = "背包已满";
    press("btnTaskReward");
    EXPECT_TRUE(reads("背包已满"));
    step(2.5);
    EXPECT_TRUE(isReady());

    server().switches.next = Mishap::Lost;
    tap("btnTaskReward");
    // The server gave the reward, although its reply was lost. So the list shows the next task.
    EXPECT_TRUE(reads("编辑一次卡组"));
}

TEST_F(Tasks, ADoneTaskLightsTheCitysButtonUntilTheWindowCloses) {
    const auto flag = [] {
        return ModuleManager::model<scene::SceneModel>()->getNavitionDataByName("任务")->flag;
    };
    player().did(Deed::WonStage, 162001);
    ASSERT_TRUE(until([&] { return flag() == 1; }));
    open("task");
    step(0.5);
    closeWindow();
    EXPECT_TRUE(until([&] { return flag() == 0; }));
}

TEST_F(Tasks, EveryWordOfATaskLeadsWhereItSays) {
    const auto firstOf = [](std::string_view words) { return std::string(words.substr(0, words.find('|'))); };
    std::set<std::string> known;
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
        ModuleManager::closeAllModule();
        TaskGoto::go(words);
        settle();
        EXPECT_EQ(shown(), feature) << words;
        known.insert(firstOf(words));
    }
    for (const auto& [id, task] : DataManager::taskMap)
        EXPECT_TRUE(known.contains(firstOf(task->task_goto))) << task->task_name;
    for (const auto& [id, task] : DataManager::taskList)
        EXPECT_TRUE(known.contains(firstOf(task->dest))) << task->task;
}

TEST_F(Tasks, TheWayToATaskOpensThePageOnWhichItIsDone) {
    const auto page = [] {
        return dynamic_cast<TabWindow*>(ModuleManager::showingWindow())->lastSelectedIndex();
    };
    for (const auto& [feature, task] : {std::pair("alchemy", 2004), {"smithy", 2005}, {"shop", 1004}}) {
        for (const int other : {0, 1}) {
            open(feature);
            ModuleManager::tell(feature, "showTab", other);
            settle();
            closeWindow();
            TaskGoto::go(DataManager::getTaskByID(task)->task_goto);
            settle();
            EXPECT_EQ(shown(), feature);
            EXPECT_EQ(page(), task == 2004 ? 1 : 0) << feature;
            closeWindow();
        }
    }
}

TEST_F(Tasks, TheWholeMainLineIsPaidOnceAndTheTowerStaysListed) {
    player().user().set("level", 60);
    player().user().set("family_id", 1);
    for (int stage = 162001; stage <= 162070; ++stage)
        player().did(Deed::WonStage, stage);
    player().did(Deed::WonDungeon, 170001, 5);
    for (const Deed deed : {Deed::StrengthenedItem, Deed::UpgradedCard, Deed::ClimbedTower})
        player().did(deed, 10);
    for (const Deed deed :
         {Deed::SavedDeck, Deed::OpenedPack, Deed::WoreItem, Deed::ShookTree, Deed::FoughtLadder,
          Deed::TookAttachment, Deed::Spoke, Deed::WonEncounter, Deed::TurnedLotteryCard, Deed::BoughtFish,
          Deed::DugUnderground, Deed::Divined, Deed::ThrewDie, Deed::SentCaravan, Deed::ClimbedSkyCity,
          Deed::WonDeathGame, Deed::AwakenedCard})
        player().did(deed, 0, 3);
    for (int card = 1; card <= 400; card += 10)
        player().addCard(card, 1);
    open("task");
    const int silver = player().number("silver");
    int paid = 0;
    while (isReady() && paid < 90) {
        press("btnTaskReward");
        tap({480, 630});
        step(0.4);
        ++paid;
    }
    EXPECT_EQ(paid, 54);
    EXPECT_GT(player().number("silver"), silver);
    EXPECT_TRUE(reads("再通过通天塔一层"));
    EXPECT_EQ(listed("lstMainTask") + listed("lstBranchTask"), 1);
}

TEST_F(Tasks, BeforeAHouseOpensTheMainLineAsksForItsLevel) {
    const auto flag = [] {
        return ModuleManager::model<scene::SceneModel>()->getNavitionDataByName("任务")->flag;
    };
    for (const int task : {1001, 1002, 1003, 1004, 1005, 1006, 1008, 1010, 1011, 1014, 1105, 1108})
        player().own("tasks").set(std::to_string(task), 1);
    player().user().set("level", DataManager::userData->level = 10);
    open("task");
    ASSERT_TRUE(reads("将等级提升到11级"));
    EXPECT_TRUE(find("go")->isVisible());
    closeWindow();
    ASSERT_TRUE(until([&] { return flag() == 0; }));
    localserver::reachLevel(player(), 11);
    ASSERT_TRUE(until([&] { return flag() == 1; }));
    open("task");
    press("btnTaskReward");
    tap({480, 630});
    EXPECT_TRUE(reads("在抽奖中翻开一张牌"));
}

TEST_F(Tasks, AWayToAClosedHouseTellsItsLevel) {
    DataManager::userData->level = 12;
    TaskGoto::go("smithy");
    EXPECT_TRUE(reads("13级后开放"));
    EXPECT_EQ(shown(), "");
}

TEST_F(Tasks, OnlyDifferentCardsAndTheWorldsChannelCount) {
    player().addCard(1, 40);
    player().did(Deed::Spoke, ChatChannel::FAMILY);
    open("task");
    const auto status = [&](int task) {
        for (const Value& one : find<List>("lstBranchTask")->dataProvider()->items())
            if (one["task_id"].toInt() == task)
                return one["task_status"].toInt();
        return 0;
    };
    EXPECT_EQ(status(2002), 1);
    EXPECT_EQ(status(2007), 1);
}

TEST_F(Tasks, TheWayIsTakenFromTheWindow) {
    open("task");
    press("go");
    EXPECT_EQ(shown(), "map");
    EXPECT_TRUE(until([&] {
        tap({480, 300});
        return isReadable("黄巾之战");
    })) << "once the chapter's opening is read";
}
