// The rewards for what the player has reached: achievements and army pay.
#include "game/Playing.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/net/cmd/AchievementCmd.h"
#include "game/records/common/UserData.h"
#include "kit/Button.h"
#include "localserver/player/Deeds.h"

using namespace game;
using localserver::Deed;
using localserver::Mishap;

namespace {

struct Achievements : testing::Test, Playing {
    Achievements() { enter(); }

    ListCell* row(const char* list, int index) { return find<List>(list)->cellAt(index); }
    /// Taps the upper part of a row, where there is nothing to press. This folds or unfolds the row.
    void tapHead(int index) {
        tap(row("achievements", index)->toStage({60, 20}));
        step(0.4);
    }
    double height(int index) { return row("achievements", index)->height(); }
    void readOn() {
        tap({480, 635});
        step(2.5);
    }
};

}  // namespace

TEST_F(Achievements, UnfoldOneAtATimeAndPayOnce) {
    open("achievement");
    ASSERT_TRUE(reads("平步青云"));
    EXPECT_TRUE(reads("20/20"));
    EXPECT_EQ(find<List>("achievements")->dataProvider()->size(), 6) << "three more are unknown";
    tapHead(0);
    EXPECT_EQ(height(0), 333);
    save("achievements");
    tapHead(1);
    EXPECT_EQ(height(0), 99);
    EXPECT_EQ(height(1), 333);
    EXPECT_FALSE(row("achievements", 1)->find<Button>("claim")->isEnabled());
    tapHead(1);
    EXPECT_EQ(height(1), 99);
    find<List>("achievements")->scrollToEnd();
    step();
    tapHead(5);
    EXPECT_EQ(height(5), 99);
    find<List>("achievements")->scrollToStart();
    step();

    tapHead(0);
    const int silver = player().number("silver");
    press(row("achievements", 0)->find("claim"));
    EXPECT_TRUE(isReadable("你获得了"));
    EXPECT_EQ(player().number("silver") - silver, 5000);
    readOn();
    EXPECT_EQ(height(0), 99);
    EXPECT_TRUE(reads("20/40"));
    EXPECT_EQ(requests(AchievementCmd::DEST, AchievementCmd::GET_ACHIEVE_REWARD), 1);
}

TEST_F(Achievements, ARefusalIsToldAndChangesNothing) {
    open("achievement");
    tapHead(0);
    server().switches.refuseNext = "背包已满";
    press(row("achievements", 0)->find("claim"));
    EXPECT_TRUE(isReadable("背包已满"));
    EXPECT_TRUE(row("achievements", 0)->find<Button>("claim")->isEnabled());
    readOn();
    tap(row("classes", 5));
    EXPECT_TRUE(reads("高朋满座"));
    tapHead(0);
    EXPECT_EQ(height(0), 333);
}

TEST_F(Achievements, TheArmyPaysForEveryGoalOnce) {
    player().did(Deed::WonStage, 162001);
    open("provisions");
    ASSERT_TRUE(reads("通过第一章【黄巾之战1】即可领取"));
    save("army-pay");
    EXPECT_TRUE(ModuleManager::ask("provisions", "hasArmyPay").toBool());
    const int silver = player().number("silver");
    for (int due = 3; due > 0; --due) {
        press(row("goals", 0)->find("claim"));
        EXPECT_TRUE(isReadable("领取成功"));
        readOn();
    }
    EXPECT_GT(player().number("silver"), silver);
    EXPECT_FALSE(ModuleManager::ask("provisions", "hasArmyPay").toBool());
    EXPECT_FALSE(row("goals", 0)->find("claim")->isVisible());
    press(row("goals", 0)->find("go"));
    EXPECT_EQ(shown(), "map");
}

TEST_F(Achievements, TheWayToAGoalOpensWithItsHouse) {
    DataManager::userData->level = 13;
    open("provisions");
    find<List>("goals")->scrollToEnd();
    step();
    press(row("goals", find<List>("goals")->dataProvider()->size() - 1)->find("go"));
    EXPECT_EQ(shown(), "smithy");
    DataManager::userData->level = 12;
    open("provisions");
    find<List>("goals")->scrollToEnd();
    step();
    press(row("goals", find<List>("goals")->dataProvider()->size() - 1)->find("go"));
    EXPECT_TRUE(isReadable("13级后开放"));
    EXPECT_EQ(shown(), "provisions");
}
