// The dice board from the first throw to the last box.
#include "game/FeatureGame.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/passFuns/PassFunsView.h"
#include "game/modules/scene/SceneView.h"
#include "game/net/cmd/PassFunsCmd.h"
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

// This task leads to the chat over the scene rather than to a window, so the test of all
// destinations treats it separately.
constexpr int GUILD_CHAT_TASK = 1007;

// The tests write the state they need straight into the server's saved board and then play through
// the window, so they do not depend on what the die shows. The client knows only what it loaded,
// so a change to the board is seen after "passFuns" is opened again or the next request is
// answered. After a throw, the figure has to finish its walk before the button returns or rewards
// can be closed.
struct DiceBoard : testing::Test, FeatureGame {
    DiceBoard() {
        enter();
        // The client already has its own copy of the level when the constructor gets here, so both
        // sides are set to 30 in one statement.
        player().userData().set("level", DataManager::userData->level = 30);
        player().set("gold", 100000);
    }

    // The module must exist, so "passFuns" has to be opened before the first call.
    passFuns::PassFunsView& view() {
        return *dynamic_cast<passFuns::PassFunsView*>(ModuleManager::getViewByName("passFuns"));
    }
    // The returned value refers to the saved board itself: calling set on it changes what the
    // server will read next.
    Value savedBoard() { return player().own("dice"); }
    bool canThrow() { return find("btnDiceStart")->isVisible() && !isBusy(); }
    // Polls for up to 60 * 0.1 = 6 seconds, then waits for requests sent on arrival and for the
    // windows that follow. A failed assertion here ends only this helper, and the test that called
    // it goes on.
    void waitForWalk() {
        for (int tenths = 0; tenths < 60 && view().activityView()->isMoving(); ++tenths)
            step(0.1);
        ASSERT_FALSE(view().activityView()->isMoving()) << "even six squares take less than six seconds";
        waitForServer();
        step(1.5);
    }
    void closeRewards() {
        // Several rewards can lie over each other. Three taps close them, and the number is fixed
        // because nothing tells how many there are.
        for (int count = 0; count < 3; ++count) {
            tap({480, 628});
            step(0.4);
        }
    }
};

}  // namespace

TEST_F(DiceBoard, ThePlayerThrowsUntilHeHasWonTheLastBox) {
    openFeature("passFuns");
    ASSERT_TRUE(canThrow());
    step(0.5);
    save("dice");
    int throws = 0;
    // The limit of 200 throws stops the loop if the boxes never fill up. The check after the loop
    // then fails.
    while (savedBoard()["boxes"].toInt() < 6 && throws < 200) {
        // Give the player new throws, as if another day had begun.
        savedBoard().set("throws", 12);
        tapAndWait("btnDiceStart");
        ++throws;
        if (throws == 1) {
            EXPECT_FALSE(find("btnDiceStart")->isVisible());
            save("dice-rolls");
        }
        waitForWalk();
        if (throws == 1)
            save("dice-task");
        closeRewards();
        // A task blocks the button for the next throw. Here it has not been done, so "claimTask"
        // first asks a question, which "confirm" answers.
        if (savedBoard()["task"].toInt() != 0) {
            ASSERT_TRUE(view().isOpen()) << throws;
            tapAndWait("claimTask");
            tapAndWait("confirm");
            closeRewards();
            ASSERT_TRUE(waitUntil([&] { return canThrow(); })) << throws;
        }
    }
    EXPECT_EQ(savedBoard()["boxes"].toInt(), 6);
    step(1);
    save("dice-boxes");
    tapAndWait("box6");
    EXPECT_TRUE(waitForText("获得的物品直接发放到角色物品栏"));
    step(0.5);
    save("dice-preview");
}

TEST_F(DiceBoard, ATaskIsDoneInAnotherFeatureAndRewardedOnce) {
    // The board is opened once before the task is written, so that whatever the first opening does
    // to a board of day 0 cannot replace the task.
    savedBoard().set("day", 0);
    openFeature("passFuns");
    savedBoard().set("square", 3);
    savedBoard().set("task", 1002);
    // Progress is the number of deeds since "before", so the panel begins at 0/3.
    savedBoard().set("before", 0);
    // Going to another feature and back makes the client load the changed board.
    openFeature("mail");
    openFeature("passFuns");
    EXPECT_FALSE(canThrow());
    EXPECT_TRUE(isReadable("任务进行中"));
    tapAndWait("taskButton");
    step(0.5);
    EXPECT_TRUE(waitForText("强化任意装备3次（0/3）"));
    tapAndWait("go");
    EXPECT_EQ(openFeatureName(), "smithy");
    for (int time = 0; time < 3; ++time)
        player().recordDeed(Deed::StrengthenedItem, 1);
    openFeature("passFuns");
    ASSERT_TRUE(waitForText("（3/3）"));
    const int silver = player().number("silver");
    // The task is finished, so no question follows and the reward comes at once.
    tapAndWait("claimTask");
    EXPECT_TRUE(isReadable("你获得了"));
    EXPECT_GT(player().number("silver"), silver);
    EXPECT_EQ(server().lastRequest(PassFunsCmd::GET_TASK_AWARD)["task_id"].toInt(), 1002);
    closeRewards();
    EXPECT_TRUE(waitUntil([&] { return canThrow(); }));
    EXPECT_FALSE(view().isOpen());
}

TEST_F(DiceBoard, ThePlayerCanThrowAgainIfTheReplyToAFinishedTaskWasLost) {
    savedBoard().set("task", 1002);
    openFeature("passFuns");
    tapAndWait("taskButton");
    step(0.5);
    tapAndWait("claimTask");
    // The fault is set after "claimTask", so it hits the request that "confirm" sends. The server
    // has carried that out, and the client must find this out after its long wait.
    server().switches.nextFault = localserver::RequestFault::Lost;
    tap("confirm");
    step(25);
    closeRewards();
    EXPECT_FALSE(view().isOpen()) << "the panel with the task must be closed";
    EXPECT_TRUE(canThrow());
}

TEST_F(DiceBoard, ARefreshWaitsUntilTheFigureHasArrived) {
    openFeature("passFuns");
    tapAndWait("btnDiceStart");
    step(0.4);
    ASSERT_TRUE(view().activityView()->isMoving());
    // Asks for the board in the middle of the walk. The reply arrives while the figure still
    // moves, as the second assertion makes sure, and must neither stop it nor bring the button
    // back early.
    view().dispatch("updataView");
    waitForServer();
    ASSERT_TRUE(view().activityView()->isMoving());
    EXPECT_FALSE(find("btnDiceStart")->isVisible());
    waitForWalk();
    EXPECT_EQ(requestCount(PassFunsCmd::THROW_PROC), 1);
}

TEST_F(DiceBoard, TheBoardOnlyGivesTasksThatThePlayerCanDo) {
    std::set<int> drawnTasks;
    for (int count = 0; count < 400; ++count) {
        // Every draw starts with enough throws and without a task, since either could make the
        // server refuse the next throw.
        savedBoard().set("throws", 12);
        savedBoard().remove("task");
        (*server().on.find(PassFunsCmd::THROW_PROC))(player(), {});
        drawnTasks.insert(savedBoard()["task"].toInt());
    }
    // Shows that the draws were varied. Without this, the missing tasks below would prove little.
    EXPECT_GT(drawnTasks.size(), 10u);
    // These tasks need the guild chat, the sky city and the caravans. The player has no guild, and the other
    // two features open at a higher level.
    for (const int closedTask : {1007, 2002, 1019, 2003})
        EXPECT_FALSE(drawnTasks.contains(closedTask)) << closedTask;

    // The player can still have such a task from an older version of the game.
    savedBoard().set("task", 2002);
    openFeature("passFuns");
    tapAndWait("taskButton");
    step(0.5);
    // The player has level 30 and the feature needs 35, so he gets a message and the board stays
    // open.
    tapAndWait("go");
    EXPECT_TRUE(waitForText("35级后开放"));
    EXPECT_EQ(openFeatureName(), "passFuns");
}

TEST_F(DiceBoard, ATaskLeadsToTheChestThatItNeeds) {
    player().userData().set("level", DataManager::userData->level = 60);
    // With 50 as the starting point, one opened chest would count as 1 - 50 = -49. The last line
    // of this test expects 1/1, so the starting point has to be corrected when the board is
    // loaded.
    savedBoard().set("task", 2001);
    // "before" is the number of deeds when the player got this task. It can be too high if an older version
    // of the game counted other deeds for this task.
    savedBoard().set("before", 50);
    openFeature("passFuns");
    tapAndWait("taskButton");
    step(0.5);
    tapAndWait("go");
    step(1);
    save("dice-chest");
    EXPECT_TRUE(waitForText(DataManager::getItemByID(Item::LUXURY_BOX)->item_name));
    EXPECT_EQ(DataManager::getItemByID(Item::LUXURY_BOX)->item_name, "土豪宝箱");

    // The chest is added together with its key, so that it can be opened.
    for (const int item : {Item::LUXURY_BOX, Item::LUXURY_KEY})
        player().addItem(item, 1);
    // The entries are kept in a variable because the search below returns a position inside them.
    // The search must succeed, as the chest was just added.
    const std::vector<Value> bag = localserver::Bag(player()).entries().items();
    localserver::useItem(player(),
                         *std::ranges::find(bag, Item::LUXURY_BOX,
                                            [](const Value& entry) { return entry["item_id"].toInt(); }),
                         1);
    openFeature("passFuns");
    EXPECT_TRUE(waitForText("（1/1）"));
}

TEST_F(DiceBoard, EveryTaskLeadsToItsFeature) {
    player().userData().set("level", DataManager::userData->level = 60);
    for (const auto& [id, task] : DataManager::passFunsTaskMap) {
        savedBoard().set("task", Value(id).toInt());
        openFeature("passFuns");
        // The panel may still be open from the last task. Then the first tap closes it. The client requests
        // the task only when the panel opens.
        do {
            // The panel waits beyond the left edge while it is closed, so x < 0 means that this
            // tap closed it and another one is needed.
            tapAndWait("taskButton");
            step(0.5);
        } while (find("taskPanel")->x() < 0);
        tapAndWait("go");
        if (Value(id).toInt() == GUILD_CHAT_TASK) {
            EXPECT_TRUE(ModuleManager::view<scene::SceneView>()->isOpenChat());
            // Closes the chat again, or it would lie over the board in the next round. The checks
            // for windows below do not apply to it.
            tap("chatHandle");
            step(0.5);
            continue;
        }
        // If a window has to load pictures, it appears a little later.
        EXPECT_TRUE(waitUntil([] {
            // A full window counts as well as a named feature. An empty name means that nothing is
            // open yet.
            return ModuleManager::showingFullWindow() ||
                   (openFeatureName() != "passFuns" && openFeatureName() != "");
        })) << task->name;
        EXPECT_FALSE(isReadable("未开放")) << task->name;
        ModuleManager::closeAllModule();
    }
}

TEST_F(DiceBoard, ALateReplyToAnEarlierThrowDoesNotDisturbTheFigure) {
    openFeature("passFuns");
    tapAndWait("btnDiceStart");
    step(0.4);
    ASSERT_TRUE(view().activityView()->isMoving());
    // Builds a reply that no request asked for and gives it to the view during the walk. The
    // figure must still arrive in time, and no second throw may be sent.
    const auto lateReply = make<PassFunsThrowInfoVO>();
    lateReply->rand_num = 3;
    lateReply->cur_pos = 9;
    view().throwProcCallback(lateReply);
    waitForWalk();
    EXPECT_FALSE(view().activityView()->isMoving());
    EXPECT_EQ(requestCount(PassFunsCmd::THROW_PROC), 1);
}

TEST_F(DiceBoard, AllButtonsAreDisabledIfTheTaskCouldNotBeLoaded) {
    savedBoard().set("task", 1005);
    openFeature("passFuns");
    // Set after the board has loaded, so it is the request for the task that fails. Without a
    // task, no choice in the panel would have a meaning.
    server().switches.nextStatus = 1;
    tapAndWait("taskButton");
    step(0.5);
    for (const char* choice : {"go", "giveUp", "claimTask"})
        EXPECT_FALSE(dynamic_cast<kit::Button*>(find(choice))->isEnabled()) << choice;
}

TEST_F(DiceBoard, ARefusedThrowDoesNotMoveTheFigure) {
    openFeature("passFuns");
    // The client loaded the board before this change and still believes that throws are left. So
    // it sends the request, and the refusal comes from the server.
    savedBoard().set("throws", 0);
    tapAndWait("btnDiceStart");
    EXPECT_TRUE(isReadable("今日投掷次数已用完"));
    EXPECT_TRUE(canThrow());
    EXPECT_FALSE(view().activityView()->isMoving());
}
