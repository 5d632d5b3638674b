// The welfare window, and the rewards that all players share.
#include "game/FeatureGame.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/net/cmd/BlissCmd.h"
#include "game/records/bliss/BlissDataVo.h"
#include "game/records/common/UserData.h"
#include "kit/Button.h"

using namespace game;

namespace {

// The tests cover the buttons of the welfare window and the shared rewards behind one of them. A
// shared reward is reached in two steps: a group is selected in "groups", then "rewards" holds its
// entries. The helpers for entries and claim buttons therefore always refer to the group selected
// last, and a test has to select one again after opening the window anew.
struct Welfare : testing::Test, FeatureGame {
    Welfare() { enter(); }

    int buttonCount() { return find<List>("welfare")->dataProvider()->size(); }
    // Reads the data behind the list and not a cell, so it needs no scrolling.
    Ref<VipShareFreeListVO> entry(int index) {
        return find<List>("rewards")->dataProvider()->at<VipShareFreeListVO>(index);
    }
    // Scrolls first and takes a step, because only then is there surely a cell for the entry.
    Button* claimButton(int index) {
        find<List>("rewards")->scrollToIndex(index);
        step();
        return find<List>("rewards")->cellAt(index)->find<Button>("claim");
    }
    void selectGroup(int group) {
        find<List>("groups")->setSelectedIndex(group);
        step(0.5);
    }
};

}  // namespace

TEST_F(Welfare, ShowsTheButtonsThatThePlayersDataAllow) {
    // This is the client's own record. Changes to it do not reach the server, so "changeBtn" is
    // needed to build the buttons again.
    UserData& user = *DataManager::userData;
    openFeature("award");
    step(0.5);
    EXPECT_EQ(buttonCount(), 2);
    save("welfare");
    user.level = 19;
    ModuleManager::tell("award", "changeBtn");
    EXPECT_EQ(buttonCount(), 1);
    user.level = 20;
    // Level 20 brings back the button that was missing at 19, while the 0 in the list takes away
    // the other one. So the count stays 1, and the tap shows which button is left.
    user.activity_reward["list"].setItem(1, 0);
    ModuleManager::tell("award", "changeBtn");
    step(0.5);
    EXPECT_EQ(buttonCount(), 1);
    tapAndWait("有福同享");
    EXPECT_EQ(openFeatureName(), "bliss");
}

TEST_F(Welfare, ABadgeIsShownUntilTheWindowIsOpened) {
    openFeature("more");
    EXPECT_TRUE(hasDot(*find<Container>("奖励")));
    save("welfare-dot");
    tapAndWait("奖励");
    EXPECT_EQ(openFeatureName(), "award");
    EXPECT_EQ(buttonCount(), 2);
    // The mark disappears because the window was opened. Nothing had to be claimed for that.
    openFeature("more");
    EXPECT_FALSE(hasDot(*find<Container>("奖励")));
}

TEST_F(Welfare, EachSharedRewardCanBeClaimedOnce) {
    openFeature("bliss");
    ASSERT_TRUE(waitForText("VIP1有礼"));
    save("shared");
    ASSERT_EQ(entry(0)->get, VipShareFreeListVO::READY);
    EXPECT_FALSE(claimButton(1)->isEnabled()) << "the reward for VIP 2 must not be claimable yet";
    const int silver = player().number("silver");
    tapAndWait(claimButton(0));
    EXPECT_TRUE(isReadable("领取成功"));
    step(2.5);
    EXPECT_FALSE(claimButton(0)->isEnabled());
    EXPECT_EQ(player().number("silver") - silver, 2000);

    selectGroup(6);
    EXPECT_TRUE(waitForText("每有一位玩家达到"));
    // The second entry is claimed before the first, which shows that exactly the tapped reward
    // changes. In this group the request names the player who earned it.
    tapAndWait(claimButton(1));
    step(2.5);
    EXPECT_EQ(entry(1)->get, VipShareFreeListVO::TAKEN);
    EXPECT_EQ(entry(0)->get, VipShareFreeListVO::READY);
    EXPECT_EQ(server().lastRequest(BlissCmd::GET_SHARE_REWARD)["touserid"].toInt(), entry(1)->user_id);

    selectGroup(8);
    EXPECT_TRUE(waitForText("全服累计寻宝"));
    save("shared-goals");
    // After the refusal the goal can still be claimed, so the same button can be tapped again
    // below. For a goal, the request carries its number and not a player.
    server().switches.nextRefusal = "背包已满";
    tapAndWait(claimButton(0));
    step(2.5);
    EXPECT_EQ(server().lastRequest(BlissCmd::GET_SHARE_REWARD)["level"].toInt(), entry(0)->num);

    // From here on, the server answers without any groups. The next claim makes the client load
    // them again, and the old rewards must not stay in the list.
    server().on.replace(BlissCmd::OPEN_BLISS, [](auto&, const Value&) { return localserver::result(1); });
    tapAndWait(claimButton(0));
    step(2.5);
    EXPECT_EQ(find<List>("rewards")->dataProvider()->size(), 0)
        << "the list must be empty if the server sends no rewards";
}

TEST_F(Welfare, OnlyTheGoalsBeginAgainEveryWeek) {
    constexpr int VIP_GROUP = 0, VIP7_GROUP = 6, VIP8_GROUP = 7, GOAL_GROUP = 8;
    const auto group = [this](int index) {
        return find<List>("groups")->dataProvider()->at<BlissDataVo>(index);
    };
    openFeature("bliss");
    for (const int index : {VIP_GROUP, GOAL_GROUP}) {
        selectGroup(index);
        tapAndWait(claimButton(0));
        step(2.5);
        EXPECT_EQ(entry(0)->get, VipShareFreeListVO::TAKEN);
    }
    const int vipPlayers = group(VIP_GROUP)->cur;
    // Whoever reached VIP 8 has passed VIP 7 as well, so each player in the higher group must also
    // be in the lower one.
    std::set<int> playersWithVip7;
    for (const auto& reward : group(VIP7_GROUP)->awardList)
        playersWithVip7.insert(reward->user_id);
    for (const auto& reward : group(VIP8_GROUP)->awardList)
        EXPECT_TRUE(playersWithVip7.contains(reward->user_id)) << reward->name;

    // The test begins on a Saturday.
    EXPECT_TRUE(isReadable("每周四 00:00 重置"));
    // Five days of 24 hours lead from Saturday to Thursday, the day of the reset.
    returnAfter(5 * 24);
    openFeature("bliss");
    selectGroup(VIP_GROUP);
    EXPECT_EQ(entry(0)->get, VipShareFreeListVO::TAKEN);
    EXPECT_EQ(group(VIP_GROUP)->cur, vipPlayers);
    selectGroup(GOAL_GROUP);
    // The goal is not just open for a new claim: its progress has started again, so it is not
    // reached yet.
    EXPECT_EQ(entry(0)->get, VipShareFreeListVO::NOT_YET);
}

TEST_F(Welfare, WhatOtherPlayersReachCountsForEverybody) {
    constexpr int PURPLE_GOAL = 9, PURPLE_CARD = Card::HUANG_ZHONG;
    // Creates another player on the same server, before the window is opened, so that the first
    // reply already contains him.
    const auto friendOfAll = server().players.findOrCreate("rich");
    friendOfAll->userData().set("playerName", "沈万三");
    friendOfAll->userData().set("vip_lv", 7);
    openFeature("bliss");
    selectGroup(6);
    save("shared-named");
    EXPECT_TRUE(isReadable("沈万三"));
    tapAndWait(claimButton(0));
    EXPECT_TRUE(isReadable("领取成功"));
    step(2.5);
    selectGroup(PURPLE_GOAL);
    // The cards of all players are counted together, so the test remembers the number and expects
    // it to grow by the one card that the other player gets.
    const int cardsBefore = entry(0)->cur;
    closeWindow();

    friendOfAll->addCard(PURPLE_CARD, 1);
    openFeature("bliss");
    selectGroup(PURPLE_GOAL);
    EXPECT_EQ(entry(0)->cur, cardsBefore + 1);
}
