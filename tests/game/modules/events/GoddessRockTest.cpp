// Tests of the goddess's rock, with the local server.
#include "engine/display/FindShown.h"
#include "game/FeatureGameTest.h"
#include "game/modules/goddessRock/parts/GodRockRuleWin.h"
#include "game/net/cmd/GoddessRockCmd.h"
#include "localserver/player/Mailbox.h"

using namespace game;

namespace {

constexpr int PAGE = 25;

struct GoddessRock : FeatureGameTest {
    GoddessRock() {
        // The test begins an hour before the first ranking at noon. The expected amounts of gold
        // below are counted from 9000.
        server().switches.setTimeOfDay(11 * 60);
        setMoney(9000, 0);
        passLongTime(12);
    }
};

}  // namespace

TEST_F(GoddessRock, TheRankAtNoonDecidesTheReward) {
    openActivityPage(PAGE);
    save("goddess-page");
    EXPECT_TRUE(isReadable("12:00"));
    tapAndWait("奖励规则");
    step(0.4);
    EXPECT_TRUE(isReadable("拥有至少200个灵魂"));
    tapAndWait(find<TabWindow>("godRockRuleWin")->tabBar()->tab(2));
    EXPECT_TRUE(isReadable("拥有至少1000个灵魂"));
    tapAndWait(findShown("godRockRuleWin/close"));
    step(0.4);
    // The rules are requested again when their window opens, so the changed limit must appear
    // without a new start of the game.
    changeReplies(GoddessRockCmd::OPEN_RULE, [](Value& rules) { rules.set("limit", 1500); });
    tapAndWait("奖励规则");
    step(0.4);
    EXPECT_TRUE(isReadable("拥有至少1500个灵魂")) << "the server can change the rules while the game runs";
    tapAndWait(findShown("godRockRuleWin/close"));
    step(0.4);

    // These 4000 are spent before noon, so they alone decide the first reward: a tenth, which is
    // 400.
    player().spend("gold", 4000);
    const int requestsBefore = requestCount(GoddessRockCmd::OPEN_GODDESS_ROCK);
    // One minute after noon the ranking is due. The page stays open meanwhile and must notice this
    // itself.
    server().switches.setTimeOfDay(12 * 60 + 1);
    passLongTime(12);
    EXPECT_GT(requestCount(GoddessRockCmd::OPEN_GODDESS_ROCK), requestsBefore)
        << "the open page must load its data again at noon";
    // Gold that the player spends now counts only for the next ranking, at 18 o'clock.
    player().spend("gold", 1000);
    closeWindow();
    openActivityPage(PAGE);
    step(0.4);
    save("goddess-ranking");
    EXPECT_TRUE(isReadable("我的灵魂数：5000"))
        << "while a reward can be claimed, the page must open with the ranking";
    openActivityPage(1);
    EXPECT_FALSE(isReadable("我的灵魂数")) << "the ranking must close with its page";
    openActivityPage(PAGE);
    step(0.4);
    tapAndWait(findShown("godRockRankWin/close"));
    step(0.4);
    tapAndWait("前往领奖");
    step(0.5);
    save("goddess-rules");
    // The counts are taken right before the claim, which must load the page and the rules exactly
    // once each.
    const int pageRequestsBefore = requestCount(GoddessRockCmd::OPEN_GODDESS_ROCK),
              ruleRequestsBefore = requestCount(GoddessRockCmd::OPEN_RULE);
    tapAndWait("领奖");
    step(0.4);
    EXPECT_TRUE(isReadable("领取成功"));
    closeMessages();
    EXPECT_EQ(requestCount(GoddessRockCmd::OPEN_GODDESS_ROCK), pageRequestsBefore + 1);
    EXPECT_EQ(requestCount(GoddessRockCmd::OPEN_RULE), ruleRequestsBefore + 1);
    EXPECT_TRUE(isReadable("已领取"));
    // The player has spent 4000 + 1000 of his 9000 gold, so 4000 are left, and the reward adds
    // 400.
    EXPECT_EQ(gold(), 4000 + 400) << "the reward must be a tenth of the gold that was spent before noon";
}

TEST_F(GoddessRock, TabsForManyHoursFitBesideTheCloseButton) {
    openActivityPage(PAGE);
    tapAndWait("奖励规则");
    const auto window = find<goddessRock::GodRockRuleWin>("godRockRuleWin");
    Value hours = Value::array();
    // The hours 10, 12, 14, 16, 18 and 20 make six tabs.
    for (int hour = 10; hour <= 20; hour += 2)
        hours.append({{"curTime", hour}, {"flag", 2}});
    window->setTarBerData(hours);
    step(0.1);
    EXPECT_TRUE(isReadable("20:00"));
    // The tap lands on the screen, so it would miss the button if a tab covered it. The text of
    // the last tab must then be gone, which shows that the window has closed.
    tapAndWait(findShown("godRockRuleWin/close"));
    step(0.4);
    EXPECT_FALSE(isReadable("20:00"));
}

TEST_F(GoddessRock, TheRankingIsUpdatedEveryHalfHour) {
    const auto openRanking = [this] {
        openActivityPage(PAGE);
        tapAndWait("查看排名");
        step(0.4);
    };
    player().spend("gold", 4000);
    openRanking();
    // The souls appear at once, but the rank stays '-' until the next update of the ranking.
    EXPECT_TRUE(isReadable("我的灵魂数：4000"));
    EXPECT_TRUE(isReadable("我的排名：-"));
    closeWindow();
    // The update is due at 11:30. The window was closed before, so the ranking is loaded again.
    server().switches.setTimeOfDay(11 * 60 + 30);
    openRanking();
    EXPECT_TRUE(isReadable("我的排名：1"));
}

TEST_F(GoddessRock, TheOpenPageShowsANewRewardWhileAnOlderOneIsStillWaiting) {
    player().spend("gold", 4000);
    // At 17:01 the reward of noon is still unclaimed. The page must nevertheless load its data
    // again when the next one is added at 18 o'clock.
    server().switches.setTimeOfDay(17 * 60 + 1);
    passLongTime(12);
    openActivityPage(PAGE);
    const int requestsBefore = requestCount(GoddessRockCmd::OPEN_GODDESS_ROCK);
    server().switches.setTimeOfDay(18 * 60 + 1);
    passLongTime(12);
    EXPECT_GT(requestCount(GoddessRockCmd::OPEN_GODDESS_ROCK), requestsBefore);
}

TEST_F(GoddessRock, TheListOfRewardsDoesNotScrollAfterAClaim) {
    // This is enough for a rank, but not for one of the first three.
    player().spend("gold", 500);
    server().switches.setTimeOfDay(12 * 60 + 1);
    passLongTime(12);
    // The server may leave out the flag of a reward that can be claimed, because it is 0.
    changeReplies(GoddessRockCmd::OPEN_GODDESS_ROCK, [](Value& page) {
        // The flag is removed only where it is 0, so rewards in other states keep theirs.
        for (Value hour : page["nvShenAwardListVO"])
            if (hour["flag"].toInt() == 0)
                hour.remove("flag");
    });
    openActivityPage(PAGE);
    step(0.4);
    tapAndWait(findShown("godRockRankWin/close"));
    step(0.4);
    tapAndWait("前往领奖");
    step(1);
    // The list shows the part with the player's own rank, so the row for the first rank is out of
    // sight. It must stay out of sight after the claim, when the page loads its data again.
    EXPECT_FALSE(isReadable("第1名奖励"));
    tapAndWait("领奖");
    closeMessages();
    step(1);
    EXPECT_FALSE(isReadable("第1名奖励"));
    EXPECT_TRUE(isReadable("已领取"));
}

TEST_F(GoddessRock, UnclaimedRewardsArriveAtMidnight) {
    player().spend("gold", 4000);
    returnAfter(24);
    // Of the 9000 gold, 5000 are left. The 4000 souls bring a reward at each of the three
    // rankings: 400 at 12, 600 at 18 and 1000 at 22 o'clock.
    EXPECT_EQ(gold(), 5000 + 400 + 600 + 1000);
    openActivityPage(PAGE);
    EXPECT_FALSE(isReadable("我的灵魂数"))
        << "no reward can be claimed, so the page must open without the ranking";
}

TEST_F(GoddessRock, RewardsInOlderFilesOfPlayersAreStillGiven) {
    player().spend("gold", 4000);
    // The newer record is removed and the older fields are written instead, so the server must
    // work out the rewards from those.
    player().own("merits").remove("goddessRock");
    Value savedData = player().own("goddessRock");
    savedData.set("souls12", 4000);
    savedData.set("claimedsouls12", true);
    savedData.set("souls18", 4000);
    returnAfter(24);
    EXPECT_EQ(gold(), 5000 + 600 + 1000)
        << "the reward of noon was claimed, so only those of 18 and 22 o'clock must arrive";
    // A second night must add nothing, because a reward may be paid only once.
    returnAfter(24);
    EXPECT_EQ(gold(), 5000 + 600 + 1000);
}

TEST_F(GoddessRock, YesterdaysSoulsBecomeSilver) {
    player().spend("gold", 300);
    returnAfter(24);
    ASSERT_FALSE(localserver::Mailbox(player()).letters().isEmpty());
    EXPECT_EQ(localserver::Mailbox(player()).letters()[0]["mtitle"].toText(), "女神石");
    openActivityPage(PAGE);
    tapAndWait("查看排名");
    step(0.4);
    // The 300 souls belong to the day before, so the new day must begin with 0.
    EXPECT_TRUE(isReadable("我的灵魂数：0"));
}
