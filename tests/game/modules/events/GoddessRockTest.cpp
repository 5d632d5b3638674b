// Tests of the goddess's rock, with the local server.
#include "engine/display/FindShown.h"
#include "game/controls/windows/TabWindow.h"
#include "game/modules/trades/Trading.h"
#include "game/net/cmd/GoddessRockCmd.h"
#include "localserver/player/Mailbox.h"

using namespace game;

namespace {

constexpr int PAGE = 25;

struct GoddessRock : Trading {
    GoddessRock() {
        server().switches.setTimeOfDay(11 * 60);
        setPurse(9000, 0);
        wait(12);
    }
    int sent(int cmd) { return requests(GoddessRockCmd::DEST, cmd); }
};

}  // namespace

TEST_F(GoddessRock, PaysThePlaceThatAnHourHasSeen) {
    openPage(PAGE);
    save("goddess-page");
    EXPECT_TRUE(isReadable("12:00"));
    press("奖励规则");
    step(0.4);
    EXPECT_TRUE(isReadable("拥有至少200个灵魂"));
    press(find<TabWindow>("godRockRuleWin")->tabBar()->tab(2));
    EXPECT_TRUE(isReadable("拥有至少1000个灵魂"));
    press(findShown("godRockRuleWin/close"));
    step(0.4);

    player().spend("gold", 4000);
    const int looks = sent(GoddessRockCmd::OPEN_GODDESS_ROCK);
    server().switches.setTimeOfDay(12 * 60 + 1);
    wait(12);
    EXPECT_EQ(sent(GoddessRockCmd::OPEN_GODDESS_ROCK), looks + 1) << "the hour has come while he looks";
    // Gold that the player spends now only counts for the next hour.
    player().spend("gold", 1000);
    closeWindow();
    openPage(PAGE);
    step(0.4);
    save("goddess-ranking");
    EXPECT_TRUE(isReadable("我的灵魂数：5000")) << "with a reward waiting it opens with the ranking";
    openPage(1);
    EXPECT_FALSE(isReadable("我的灵魂数")) << "it goes with its page";
    openPage(PAGE);
    step(0.4);
    press(findShown("godRockRankWin/close"));
    step(0.4);
    press("前往领奖");
    step(0.5);
    save("goddess-rules");
    const int pages = sent(GoddessRockCmd::OPEN_GODDESS_ROCK), rules = sent(GoddessRockCmd::OPEN_RULE);
    press("领奖");
    step(0.4);
    EXPECT_TRUE(isReadable("领取成功"));
    dismiss();
    EXPECT_EQ(sent(GoddessRockCmd::OPEN_GODDESS_ROCK), pages + 1);
    EXPECT_EQ(sent(GoddessRockCmd::OPEN_RULE), rules + 1);
    EXPECT_TRUE(isReadable("已领取"));
    EXPECT_EQ(gold(), 4000 + 400) << "a tenth of what was spent by then";
}

TEST_F(GoddessRock, StaysAtThePlaceThatWasClaimed) {
    // This is enough for a rank, but not for one of the first three.
    player().spend("gold", 500);
    server().switches.setTimeOfDay(12 * 60 + 1);
    wait(12);
    openPage(PAGE);
    step(0.4);
    press(findShown("godRockRankWin/close"));
    step(0.4);
    press("前往领奖");
    step(1);
    EXPECT_FALSE(isReadable("第1名奖励"));
    press("领奖");
    dismiss();
    step(1);
    EXPECT_FALSE(isReadable("第1名奖励"));
    EXPECT_TRUE(isReadable("已领取"));
}

TEST_F(GoddessRock, PaysAtMidnightWhatWasNotClaimed) {
    player().spend("gold", 4000);
    beAway(24);
    EXPECT_EQ(gold(), 5000 + 400 + 600 + 1000);
    openPage(PAGE);
    EXPECT_FALSE(isReadable("我的灵魂数")) << "nothing is left to claim";
}

TEST_F(GoddessRock, PaysWhatAnOlderFileHasKept) {
    player().spend("gold", 4000);
    player().own("merits").remove("goddessRock");
    Value kept = player().own("goddessRock");
    kept.set("souls12", 4000);
    kept.set("claimedsouls12", true);
    kept.set("souls18", 4000);
    beAway(24);
    EXPECT_EQ(gold(), 5000 + 600 + 1000) << "noon was claimed, and by ten he had as much";
    beAway(24);
    EXPECT_EQ(gold(), 5000 + 600 + 1000);
}

TEST_F(GoddessRock, MakesSilverOfYesterdaysSouls) {
    player().spend("gold", 300);
    beAway(24);
    ASSERT_FALSE(localserver::Mailbox(player()).letters().isEmpty());
    EXPECT_EQ(localserver::Mailbox(player()).letters()[0]["mtitle"].toText(), "女神石");
    openPage(PAGE);
    press("查看排名");
    step(0.4);
    EXPECT_TRUE(isReadable("我的灵魂数：0"));
}
