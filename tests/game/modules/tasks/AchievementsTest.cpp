// The rewards for what the player has reached: achievements and army pay.
#include "game/FeatureGame.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/net/cmd/AchievementCmd.h"
#include "game/records/common/UserData.h"
#include "kit/Button.h"
#include "localserver/player/Deeds.h"

using namespace game;
using localserver::Deed;
using localserver::RequestFault;

namespace {

// Enters the game while the fixture is built, so a test can open its feature at once.
struct Achievements : testing::Test, FeatureGame {
    Achievements() { enter(); }

    // Looks the cell up at each call, so a test need not hold on to a cell while the list changes.
    ListCell* row(const char* list, int index) { return find<List>(list)->cellAt(index); }
    /// Taps the upper part of a row, where there is nothing to press. This folds or unfolds the row.
    void tapRow(int index) {
        // The point is relative to the cell and is converted to the stage, so it fits wherever the
        // row has moved.
        tap(row("achievements", index)->toStage({60, 20}));
        step(0.4);
    }
    double rowHeight(int index) { return row("achievements", index)->height(); }
    void closeRewards() {
        tap({480, 635});
        step(2.5);
    }
};

}  // namespace

TEST_F(Achievements, UnfoldOneAtATimeAndBringTheirRewardOnce) {
    openFeature("achievement");
    ASSERT_TRUE(waitForText("平步青云"));
    EXPECT_TRUE(waitForText("20/20"));
    EXPECT_EQ(find<List>("achievements")->dataProvider()->size(), 6)
        << "three achievements that are still unknown must follow the three known ones";
    tapRow(0);
    EXPECT_EQ(rowHeight(0), 333);
    save("achievements");
    // A row is 99 high when folded and 333 when unfolded. Unfolding row 1 must fold row 0 without
    // a tap on it.
    tapRow(1);
    EXPECT_EQ(rowHeight(0), 99);
    EXPECT_EQ(rowHeight(1), 333);
    EXPECT_FALSE(row("achievements", 1)->find<Button>("claim")->isEnabled());
    tapRow(1);
    EXPECT_EQ(rowHeight(1), 99);
    find<List>("achievements")->scrollToEnd();
    step();
    // Row 5 is one of the unknown achievements, so the tap must not unfold it.
    tapRow(5);
    EXPECT_EQ(rowHeight(5), 99);
    find<List>("achievements")->scrollToStart();
    step();

    // Row 0 was folded when row 1 opened, and has to be unfolded again to reach its button.
    tapRow(0);
    const int silver = player().number("silver");
    tapAndWait(row("achievements", 0)->find("claim"));
    EXPECT_TRUE(isReadable("你获得了"));
    EXPECT_EQ(player().number("silver") - silver, 5000);
    closeRewards();
    EXPECT_EQ(rowHeight(0), 99);
    // The claimed goal of 20 makes way for the next one of 40, while the progress stays at 20.
    EXPECT_TRUE(waitForText("20/40"));
    EXPECT_EQ(requestCount(AchievementCmd::GET_ACHIEVE_REWARD), 1);
}

TEST_F(Achievements, ARefusedClaimShowsTheReasonAndChangesNothing) {
    openFeature("achievement");
    tapRow(0);
    // Applies to the claim that follows. The button must stay enabled afterwards, so that the
    // player can try again.
    server().switches.nextRefusal = "背包已满";
    tapAndWait(row("achievements", 0)->find("claim"));
    EXPECT_TRUE(isReadable("背包已满"));
    EXPECT_TRUE(row("achievements", 0)->find<Button>("claim")->isEnabled());
    closeRewards();
    tap(row("classes", 5));
    EXPECT_TRUE(waitForText("高朋满座"));
    // Row 0 was left unfolded in the former class. That must not carry over, or this tap would
    // fold the row instead.
    tapRow(0);
    EXPECT_EQ(rowHeight(0), 333);
}

TEST_F(Achievements, TheChosenClassStaysChosenIfTheOrderChanges) {
    openFeature("achievement");
    tap(row("classes", 5));
    ASSERT_TRUE(waitForText("高朋满座"));
    // Turns the order of the classes round. The vector is complete before it is assigned, so the
    // reply is not overwritten while it is being read. The class chosen at index 5 of six then
    // comes to index 0, and the selection must move with it.
    changeReplies(AchievementCmd::GET_ACHIEVE_INFO,
                  [](Value& reply) { reply = std::vector(reply.items().rbegin(), reply.items().rend()); });
    ModuleManager::getModelByName("achievement")->request("openAchievement");
    waitForServer();
    step(0.5);
    EXPECT_EQ(find<List>("classes")->selectedIndex(), 0);
    EXPECT_TRUE(isReadable("高朋满座"));
}

TEST_F(Achievements, ANewTitleIsAnnouncedToEverybody) {
    // The card must be there before the window opens, so that the achievement in row 1 can be
    // claimed.
    player().addCard(Card::LU_BU, 1);
    openFeature("achievement");
    tap(row("classes", 1));
    step(0.4);
    tapRow(1);
    EXPECT_TRUE(isReadable("慧眼识珠"));
    tapAndWait(row("achievements", 1)->find("claim"));
    closeRewards();
    // The announcement is awaited only after the rewards and the window are closed.
    closeWindow();
    EXPECT_TRUE(waitForText("获得称号"));
    save("new-title");
}

TEST_F(Achievements, ArmyPayIsGivenOnceForEachGoal) {
    player().recordDeed(Deed::WonMission, 162001);
    openFeature("provisions");
    ASSERT_TRUE(waitForText("通过第一章【黄巾之战1】即可领取"));
    save("army-pay");
    EXPECT_TRUE(ModuleManager::ask("provisions", "hasArmyPay").toBool());
    const int silver = player().number("silver");
    // Each claim must bring the next reward into row 0, so the same row is tapped three times.
    // After the third, its claim button gives way to the one that leads to the map.
    for (int reward = 3; reward > 0; --reward) {
        tapAndWait(row("goals", 0)->find("claim"));
        EXPECT_TRUE(isReadable("领取成功"));
        closeRewards();
    }
    EXPECT_GT(player().number("silver"), silver);
    EXPECT_FALSE(ModuleManager::ask("provisions", "hasArmyPay").toBool());
    EXPECT_FALSE(row("goals", 0)->find("claim")->isVisible());
    tapAndWait(row("goals", 0)->find("go"));
    EXPECT_EQ(openFeatureName(), "map");
}

TEST_F(Achievements, TheWayToAGoalIsClosedUntilItsBuildingOpens) {
    // Sets the level in the game's own record, not in the server's player. At 13 the last goal
    // leads to the smithy, and at 12 the same tap only shows the required level.
    DataManager::userData->level = 13;
    openFeature("provisions");
    find<List>("goals")->scrollToEnd();
    step();
    tapAndWait(row("goals", find<List>("goals")->dataProvider()->size() - 1)->find("go"));
    EXPECT_EQ(openFeatureName(), "smithy");
    DataManager::userData->level = 12;
    // The smithy has taken the place of this window, so it is opened and scrolled again with the
    // lower level.
    openFeature("provisions");
    find<List>("goals")->scrollToEnd();
    step();
    tapAndWait(row("goals", find<List>("goals")->dataProvider()->size() - 1)->find("go"));
    EXPECT_TRUE(isReadable("13级后开放"));
    EXPECT_EQ(openFeatureName(), "provisions");
}
