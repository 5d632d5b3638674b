// The dice board from the first throw to the last box.
#include "game/Playing.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/passFuns/PassFunsView.h"
#include "game/modules/scene/SceneView.h"
#include "game/records/common/ItemData.h"
#include "game/records/common/UserData.h"
#include "game/records/passFuns/PassFunsTaskData.h"
#include "kit/Button.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/ItemUses.h"

using namespace game;
using localserver::Deed;

namespace {

constexpr int BOARD = 33;
constexpr int SPEAK_TO_THE_GUILD = 1007;

struct DiceBoard : testing::Test, Playing {
    DiceBoard() {
        enter();
        player().user().set("level", DataManager::userData->level = 30);
        player().set("gold", 100000);
    }

    passFuns::PassFunsView& view() {
        return *dynamic_cast<passFuns::PassFunsView*>(ModuleManager::getViewByName("passFuns"));
    }
    Value kept() { return player().own("dice"); }
    bool mayThrow() { return find("btnDiceStart")->isVisible() && !isBusy(); }
    void walk() {
        ASSERT_TRUE(until([&] { return !view().activityView()->isMoving(); }));
        settle();
        step(1.5);
    }
    void dismissAll() {
        for (int count = 0; count < 3; ++count) {
            tap({480, 628});
            step(0.4);
        }
    }
};

}  // namespace

TEST_F(DiceBoard, ARoundOfTheBoardToTheLastBox) {
    open("passFuns");
    ASSERT_TRUE(mayThrow());
    step(0.5);
    save("dice");
    int throws = 0;
    while (kept()["boxes"].toInt() < 6 && throws < 200) {
        // Give the player new throws, as if another day had begun.
        kept().set("throws", 12);
        press("btnDiceStart");
        ++throws;
        if (throws == 1) {
            EXPECT_FALSE(find("btnDiceStart")->isVisible());
            save("dice-rolls");
        }
        walk();
        if (throws == 1)
            save("dice-task");
        dismissAll();
        if (kept()["task"].toInt() != 0) {
            ASSERT_TRUE(view().isOpen()) << throws;
            press("claimTask");
            press("confirm");
            dismissAll();
            ASSERT_TRUE(until([&] { return mayThrow(); })) << throws;
        }
    }
    EXPECT_EQ(kept()["boxes"].toInt(), 6);
    step(1);
    save("dice-boxes");
    press("box6");
    EXPECT_TRUE(reads("获得的物品直接发放到角色物品栏"));
    step(0.5);
    save("dice-preview");
}

TEST_F(DiceBoard, ATaskIsDoneElsewhereAndPaidOnce) {
    kept().set("day", 0);
    open("passFuns");
    kept().set("square", 3);
    kept().set("task", 1002);
    kept().set("before", 0);
    open("mail");
    open("passFuns");
    EXPECT_FALSE(mayThrow());
    EXPECT_TRUE(isReadable("任务进行中"));
    press("taskButton");
    step(0.5);
    EXPECT_TRUE(reads("强化任意装备3次（0/3）"));
    press("go");
    EXPECT_EQ(shown(), "smithy");
    for (int time = 0; time < 3; ++time)
        player().did(Deed::StrengthenedItem, 1);
    open("passFuns");
    ASSERT_TRUE(reads("（3/3）"));
    const int silver = player().number("silver");
    press("claimTask");
    EXPECT_TRUE(isReadable("你获得了"));
    EXPECT_GT(player().number("silver"), silver);
    EXPECT_EQ(server().lastRequest(BOARD, 6)["task_id"].toInt(), 1002);
    dismissAll();
    EXPECT_TRUE(until([&] { return mayThrow(); }));
    EXPECT_FALSE(view().isOpen());
}

TEST_F(DiceBoard, ATaskWhoseEndWasNotAnsweredLeavesTheBoardFree) {
    kept().set("task", 1002);
    open("passFuns");
    press("taskButton");
    step(0.5);
    press("claimTask");
    server().switches.next = localserver::Mishap::Lost;
    tap("confirm");
    step(25);
    dismissAll();
    EXPECT_FALSE(view().isOpen()) << "its handle is gone";
    EXPECT_TRUE(mayThrow());
}

TEST_F(DiceBoard, ARefreshDuringTheWalkWaitsForItsEnd) {
    open("passFuns");
    press("btnDiceStart");
    step(0.4);
    ASSERT_TRUE(view().activityView()->isMoving());
    view().dispatch("updataView");
    settle();
    ASSERT_TRUE(view().activityView()->isMoving());
    EXPECT_FALSE(find("btnDiceStart")->isVisible());
    walk();
    EXPECT_EQ(requests(BOARD, 2), 1);
}

TEST_F(DiceBoard, ItsTasksLeadOnlyToOpenHouses) {
    std::set<int> drawn;
    for (int count = 0; count < 400; ++count) {
        kept().set("throws", 12);
        kept().remove("task");
        (*server().on.find(BOARD, 2))(player(), {});
        drawn.insert(kept()["task"].toInt());
    }
    EXPECT_GT(drawn.size(), 10u);
    // The tasks for the guild chat, the sky city and the caravans. These features open at a higher level.
    for (const int closed : {1007, 2002, 1019, 2003})
        EXPECT_FALSE(drawn.contains(closed)) << closed;

    // The player can still have such a task from an older version of the game.
    kept().set("task", 2002);
    open("passFuns");
    press("taskButton");
    step(0.5);
    press("go");
    EXPECT_TRUE(reads("35级后开放"));
    EXPECT_EQ(shown(), "passFuns");
}

TEST_F(DiceBoard, TheChestThatATaskAsksForLiesWhereItLeads) {
    constexpr int CHEST = 1111108, KEY = 1111111;
    player().user().set("level", DataManager::userData->level = 60);
    kept().set("task", 2001);
    // The saved count is too high, as if the player had got this task when it still counted something else.
    kept().set("before", 50);
    open("passFuns");
    press("taskButton");
    step(0.5);
    press("go");
    step(1);
    save("dice-chest");
    EXPECT_TRUE(reads(DataManager::getItemByID(CHEST)->item_name));
    EXPECT_EQ(DataManager::getItemByID(CHEST)->item_name, "土豪宝箱");

    for (const int item : {CHEST, KEY})
        player().addItem(item, 1);
    const std::vector<Value> bag = localserver::Bag(player()).entries().items();
    localserver::useItem(
        player(), *std::ranges::find(bag, CHEST, [](const Value& one) { return one["item_id"].toInt(); }), 1);
    open("passFuns");
    EXPECT_TRUE(reads("（1/1）"));
}

TEST_F(DiceBoard, EveryTaskLeadsWhereItIsDone) {
    player().user().set("level", DataManager::userData->level = 60);
    for (const auto& [id, task] : DataManager::passFunsTaskMap) {
        kept().set("task", Value(id).toInt());
        open("passFuns");
        // The panel may still be open from the last task. Then the first tap closes it. The client requests
        // the task only when the panel opens.
        do {
            press("taskButton");
            step(0.5);
        } while (find("taskPanel")->x() < 0);
        press("go");
        if (Value(id).toInt() == SPEAK_TO_THE_GUILD) {
            EXPECT_TRUE(ModuleManager::view<scene::SceneView>()->isOpenChat());
            tap("chatHandle");
            step(0.5);
            continue;
        }
        // A window that has to load its pictures first appears a little later.
        EXPECT_TRUE(until([] {
            return ModuleManager::showingFullWindow() || (shown() != "passFuns" && shown() != "");
        })) << task->name;
        EXPECT_FALSE(isReadable("未开放")) << task->name;
        ModuleManager::closeAllModule();
    }
}

TEST_F(DiceBoard, TheLateAnswerToAnEarlierThrowDisturbsNoWalk) {
    open("passFuns");
    press("btnDiceStart");
    step(0.4);
    ASSERT_TRUE(view().activityView()->isMoving());
    const auto late = make<PassFunsThrowInfoVO>();
    late->rand_num = 3;
    late->cur_pos = 9;
    view().throwProcCallback(late);
    walk();
    EXPECT_FALSE(view().activityView()->isMoving());
    EXPECT_EQ(requests(BOARD, 2), 1);
}

TEST_F(DiceBoard, ATaskThatWasNotToldOffersNothing) {
    kept().set("task", 1005);
    open("passFuns");
    server().switches.statusNext = 1;
    press("taskButton");
    step(0.5);
    for (const char* choice : {"go", "giveUp", "claimTask"})
        EXPECT_FALSE(dynamic_cast<kit::Button*>(find(choice))->isEnabled()) << choice;
}

TEST_F(DiceBoard, ARefusedThrowMovesNothing) {
    open("passFuns");
    kept().set("throws", 0);
    press("btnDiceStart");
    EXPECT_TRUE(isReadable("今日投掷次数已用完"));
    EXPECT_TRUE(mayThrow());
    EXPECT_FALSE(view().activityView()->isMoving());
}
