/*
 * Plays the money tree, the levy page and the gem mine mostly by taps on the pages, and compares
 * what the player can read there with the money that was spent or earned. The tests steer the
 * local server through its switches: a fault or a refusal is set just before the request that it
 * shall hit, and the clock is moved to finish a miner or to begin a new day. Where the page offers
 * no button for a request, the test sends it through the model. The progress of the levy's tiers
 * is computed by a plain function and is tested without a game.
 */
#include "game/FeatureGameTest.h"
#include "game/modules/amining/AminingModel.h"
#include "game/modules/levyActivity/LevyActivityView.h"
#include "game/modules/miner/MinerModel.h"
#include "game/net/cmd/ActivityCmd.h"
#include "game/net/cmd/AdventureCmd.h"
#include "game/records/common/VipData.h"
#include "localserver/Calendar.h"
#include "localserver/rooms/DungeonRewards.h"

using namespace game;

namespace {

constexpr int LEVY_PAGE = 20, MINE_PAGE = 22;

struct MoneyTree : FeatureGameTest {
    bool areCoinsFalling() {
        return std::ranges::any_of(stage().children(),
                                   [](const auto& part) { return part->name() == "fallingCoin"; });
    }
    /// Waits until the game gives up waiting for a reply. Returns whether the player reads that the server
    /// has not answered.
    bool waitForMissingReplyMessage() {
        // The text has to be read before the messages are closed, as it would be gone afterwards.
        // Closing them frees the page for the next tap.
        passLongTime(20);
        const bool isMessageShown = isReadable("服务器没有回应");
        closeMessages();
        return isMessageShown;
    }
};

struct GemMine : WideFeatureGameTest {
    // Hidden stars stay children of the container, so its size says nothing about the progress and
    // the visibility has to be counted.
    long visibleStarCount() {
        return std::ranges::count_if(find<Container>("minerStars")->children(),
                                     [](const auto& star) { return star->isVisible(); });
    }
    // Opening the page again makes it ask the server for the mine's state, so that a changed clock
    // or a changed reply shows at once.
    void reopenPage() {
        closeWindow();
        step(0.2);
        openActivityPage(MINE_PAGE);
    }
};

}  // namespace

// The result is the share of the tiers that come before the first unreached one. A tier is reached
// when the shakes equal its count.
TEST(LevyLadder, ShowsTheProgressUpToTheFirstUnreachedTier) {
    const auto progressAfter = [](std::vector<int> counts, int shakes) {
        Value tiers = Value::array();
        for (const int count : counts)
            tiers.append({{"count", count}});
        return levyActivity::tierProgress(tiers, shakes);
    };
    // Without tiers, the ladder is complete; a plain division would be zero by zero here.
    EXPECT_DOUBLE_EQ(progressAfter({}, 0), 1);
    EXPECT_DOUBLE_EQ(progressAfter({10, 20, 30}, 30), 1);
    EXPECT_DOUBLE_EQ(progressAfter({10, 20, 30}, 25), 2.0 / 3);
    // The order of the tiers matters: 25 shakes pass 10 but not 30, and the counting stops there
    // although 20 would be reached. That makes one tier of three.
    EXPECT_DOUBLE_EQ(progressAfter({10, 30, 20}, 25), 1.0 / 3);
}

TEST_F(MoneyTree, ShakesBringSilverTodayAndPacksAndABonusTomorrow) {
    player().set("vip_lv", 5);
    setMoney(1500, 0);
    tapAndWait("摇钱树");
    EXPECT_TRUE(waitForText("70000"));
    // The late reply and the tap without a wait let the picture be taken a quarter of a second
    // after the tap. The reward is waited for afterwards.
    server().switches.nextFault = localserver::RequestFault::Late;
    tap("摇十下");
    step(0.25);
    save("tree-960");
    EXPECT_TRUE(waitForText("你获得了"));
    // The first ten shakes of a day cost 100 gold, and at this level they bring 70000 silver.
    EXPECT_EQ(gold(), 1400);
    EXPECT_EQ(silver(), 70000);
    closeMessages();
    EXPECT_TRUE(isReadable("120")) << "the next ten shakes must cost more";
    for (int times = 0; times < 6; ++times) {
        tapAndWait("摇十下");
        closeMessages();
    }
    // Five gold do not pay for even one shake. The silver is set to zero too, so the 21000 below
    // come from the packs alone: 7 packs of 3000 each.
    setMoney(5, 0);
    tapAndWait("摇一下");
    EXPECT_TRUE(isReadable("前往充值"));
    tapAndWait("取消");

    openActivityPage(LEVY_PAGE);
    save("levy-960");
    EXPECT_TRUE(isReadable("已拥有：7"));
    returnAfter(24);
    openActivityPage(LEVY_PAGE);
    tapAndWait("打开礼包");
    EXPECT_EQ(silver(), 21000);
    closeMessages();
    EXPECT_TRUE(isReadable("已拥有：0"));
    tapAndWait("打开礼包");
    EXPECT_TRUE(isReadable("没有可以打开的礼包"));
    closeMessages();
    // Ten shakes bring 70000 silver without the bonus, and 70000 * 1.3 = 91000.
    tapAndWait("去摇钱");
    EXPECT_TRUE(waitForText("91000"))
        << "the player who shook the tree most often yesterday must earn 30 % more";
    constexpr int TREASURE_MAP = 171001, SILVER_IN_CAVE = 2000;
    const int silverBefore = silver();
    // The reward is given directly on the server, without a visit to a cave. 2000 * 13 / 10 =
    // 2600; multiplying first keeps the integer division exact.
    localserver::rewardTreasure(server(), player(), TREASURE_MAP, false);
    EXPECT_EQ(silver() - silverBefore, SILVER_IN_CAVE * 13 / 10)
        << "the page promises the bonus for treasure caves too";
}

TEST_F(MoneyTree, BringsPacksOnlyWhileTheLevyLasts) {
    constexpr int FRIDAY = 4;
    setMoney(1500, 0);
    tapAndWait("摇钱树");
    tapAndWait("摇十下");
    closeMessages();
    server().switches.areAllActivitiesRunning = false;
    // Weekdays count from Monday as 0, so this leads to the Friday of the next week: 11 days from
    // a Monday, 5 from a Sunday. The added 7 keeps the number positive.
    returnAfter(24 * (7 + FRIDAY - localserver::weekdayOf(localserver::today(server()))));
    openFeature("amining");
    tapAndWait("摇十下");
    // The price starts at 100 again on a new day, so 1500 - 100 - 100 = 1300. At the second price
    // of the first day, 1280 would be left.
    EXPECT_EQ(gold(), 1300);
    closeMessages();
    openActivityPage(LEVY_PAGE);
    EXPECT_TRUE(isReadable("已拥有：2")) << "the packs that the player already had must stay";
    save("levy-over-960");
}

TEST_F(MoneyTree, AllowsAsManyShakesADayAsTheVipPagePromises) {
    openFeature("amining");
    // A shake counts as accepted if it cost gold, and the coins must fall in just that case.
    // Messages of the attempt before are closed first, or they could cover the button.
    const auto isShakeAccepted = [this](const char* button) {
        closeMessages();
        const int goldBefore = gold();
        tapAndWait(button);
        EXPECT_EQ(areCoinsFalling(), gold() < goldBefore);
        return gold() < goldBefore;
    };
    EXPECT_TRUE(isShakeAccepted("摇十下"));
    EXPECT_TRUE(isShakeAccepted("摇一下"));
    // Eleven shakes are done and nine of twenty are left, so ten at once are refused as a whole
    // instead of being cut to nine.
    EXPECT_FALSE(isShakeAccepted("摇十下"));
    EXPECT_TRUE(isReadable("今日只能再摇9次"));
    tapAndWait("取消");

    player().set("vip_lv", 1);
    ASSERT_EQ(DataManager::getVipById(1)->press_num, "每日可摇钱30次");
    // The count is set by hand: ten more shakes reach the limit of 30 exactly, and the single one
    // after them is too many.
    player().own("moneyTree")["today"].set("shakes", 20);
    EXPECT_TRUE(isShakeAccepted("摇十下"));
    EXPECT_FALSE(isShakeAccepted("摇一下"));
    EXPECT_TRUE(isReadable("今日摇钱次数已用完"));
    returnAfter(24);
    openFeature("amining");
    EXPECT_TRUE(isShakeAccepted("摇十下"));
}

TEST_F(MoneyTree, TheLevyBringsSilverOnceADayEvenIfItsReplyIsLost) {
    setMoney(0, 0);
    // Goes past the page and its buttons, so the test can repeat a request whether or not the page
    // would offer it.
    const auto sendRequest = [this](const char* service) {
        ModuleManager::model<amining::AminingModel>()->request(service);
        step(0.2);
    };
    openFeature("amining");
    sendRequest("getlevyRequest");
    EXPECT_EQ(DataManager::userData->collection_type, 1);
    sendRequest("levyRequest");
    EXPECT_TRUE(isReadable("你获得了"));
    EXPECT_FALSE(isReadable("-7000"));
    EXPECT_EQ(DataManager::userData->collection_type, 0);
    EXPECT_EQ(silver(), 7000);

    returnAfter(24);
    openFeature("amining");
    // The server carries out the request, but its reply does not arrive. The second attempt is
    // therefore refused, and the silver grows by 7000 only once that day, to 14000.
    server().switches.nextFault = localserver::RequestFault::Lost;
    sendRequest("levyRequest");
    EXPECT_TRUE(waitForMissingReplyMessage());
    sendRequest("levyRequest");
    EXPECT_TRUE(isReadable("今日已经摇过钱了"));
    EXPECT_EQ(silver(), 14000);
}

TEST_F(MoneyTree, AfterALostReplyPricesAndPacksMatchTheServer) {
    setMoney(100, 0);
    openFeature("amining");
    // The shakes are paid although the client hears nothing. The page must still learn that the
    // first ten are used up and show the next price of 120.
    server().switches.nextFault = localserver::RequestFault::Lost;
    tapAndWait("摇十下");
    EXPECT_TRUE(waitForMissingReplyMessage());
    EXPECT_TRUE(isReadable("120"));

    openActivityPage(LEVY_PAGE);
    server().switches.nextFault = localserver::RequestFault::Lost;
    tapAndWait("打开礼包");
    EXPECT_TRUE(waitForMissingReplyMessage());
    EXPECT_TRUE(isReadable("已拥有：0"));
    // This is the client's own copy of the silver. It must hold 70000 from the shakes and 6000
    // from the packs, though both replies were lost.
    EXPECT_EQ(DataManager::userData->silver, 76000);
}

TEST_F(GemMine, EachMinerBringsGoldOnceAndTheLastOneCanBeCollectedTomorrow) {
    using localserver::RequestFault;
    setMoney(2000, 2000);
    // After a lost reply, the game waits about 20 seconds before it gives up, so 21 have to pass;
    // three are enough for the other mishaps.
    const auto tapWithMishap = [this](const char* button, RequestFault mishap) {
        server().switches.nextFault = mishap;
        tapAndWait(button);
        passLongTime(mishap == RequestFault::Lost ? 21 : 3);
        closeMessages();
    };
    const RequestFault mishaps[] = {RequestFault::Lost, RequestFault::Doubled, RequestFault::Late};
    openActivityPage(MINE_PAGE);
    for (int hire = 0; hire < 7; ++hire) {
        tapWithMishap("hire", mishaps[hire % 3]);
        // Ten minutes on the server's clock are enough for the miner to finish.
        server().switches.clockShiftSeconds += 600;
        reopenPage();
        tapWithMishap("collect", mishaps[hire % 3]);
        ASSERT_TRUE(isVisible("hire")) << hire;
    }
    // The eighth miner is hired without a mishap and left in the mine overnight. His gold is still
    // there the next day, while the stars begin at one again.
    tapAndWait("hire");
    EXPECT_EQ(visibleStarCount(), 8);

    returnAfter(24);
    openActivityPage(MINE_PAGE);
    // At midnight, the goddess's rock has given the player a part of the gold that he had spent.
    const int goldBefore = gold();
    tapAndWait("collect");
    EXPECT_EQ(gold(), goldBefore + 1560);
    EXPECT_EQ(DataManager::userData->gold, gold());
    EXPECT_EQ(visibleStarCount(), 1);
}

TEST_F(GemMine, AMinerHiredForSilverBringsGoldOnce) {
    setMoney(0, 2000);
    openActivityPage(MINE_PAGE);
    EXPECT_EQ(visibleStarCount(), 1);
    save("mine-1136");
    tapAndWait("hire");
    EXPECT_EQ(silver(), 0);
    EXPECT_TRUE(isReadable("请等候挖掘完毕"));
    EXPECT_FALSE(isEnabled("collect"));
    server().switches.clockShiftSeconds += 600;
    // The page stays open and is not touched. Within about a minute, it has to notice by itself
    // that the miner has finished.
    passSeconds(61);
    EXPECT_TRUE(isEnabled("collect")) << "the page must show without a tap that the miner is done";

    returnAfter(1);
    openActivityPage(MINE_PAGE);
    tapAndWait("collect");
    step(0.3);
    save("mine-collected");
    EXPECT_TRUE(isReadable("2000"));
    EXPECT_EQ(gold(), 10);
    closeMessages();
    EXPECT_FALSE(isVisible("collect"));
    // The first hire took 2000 silver, but this one costs gold, and 10 are too few. The request
    // count stays at 1, so the client stops the hire without asking the server.
    tapAndWait("hire");
    EXPECT_TRUE(isReadable("您的元宝不足！"));
    EXPECT_EQ(requestCount(AdventureCmd::HIRE_LORD), 1);
    tapAndWait("取消");

    setMoney(20, 0);
    server().switches.nextRefusal = "矿洞塌了";
    tapAndWait("hire");
    closeMessages();
    setMoney(19, 0);
    tapAndWait("hire");
    EXPECT_TRUE(isReadable("您的元宝不足！")) << "a refused hire must not change the price";
}

TEST_F(GemMine, AfterItsLastEveningItStillBringsGoldButHiresNobody) {
    constexpr int THURSDAY = 3, MINE_ACTIVITY_TYPE = 25;
    // Asks the server's handler directly, so the answer does not depend on a list that the client
    // loaded earlier.
    const auto isListed = [this] {
        const Value list = (*server().on.find(ActivityCmd::OPEN_ACTIVITY))(player(), {})["listVO"];
        return std::ranges::any_of(
            list, [](const Value& activity) { return activity["type"].toInt() == MINE_ACTIVITY_TYPE; });
    };
    server().switches.areAllActivitiesRunning = false;
    // Whole days keep the time of day. The loop ends after at most six steps and has to run before
    // the page is opened.
    while (localserver::weekdayOf(localserver::today(server())) != THURSDAY)
        server().switches.clockShiftSeconds += 24 * 60 * 60;
    setMoney(100, 4000);
    openActivityPage(MINE_PAGE);
    tapAndWait("hire");
    EXPECT_EQ(silver(), 2000);

    // Two days after that Thursday the mine is over, yet it stays listed as long as a miner's gold
    // waits to be collected.
    server().switches.clockShiftSeconds += 2 * 24 * 60 * 60;
    ASSERT_TRUE(isListed());
    reopenPage();
    const int goldBefore = gold();
    tapAndWait("collect");
    EXPECT_EQ(gold(), goldBefore + 10);
    closeMessages();
    save("mine-over");
    EXPECT_TRUE(isReadable("活动已结束"));
    EXPECT_FALSE(isEnabled("hire"));
    EXPECT_FALSE(isListed()) << "the activity must disappear when the player has collected everything";
    ModuleManager::model<miner::MinerModel>()->request("hireLord");
    step(0.5);
    EXPECT_TRUE(isReadable("活动已经结束")) << "the server must refuse a hire from a page that is still open";
    EXPECT_EQ(silver(), 2000);
}

TEST_F(GemMine, ButtonStarsAndPeriodFollowEachState) {
    int hires = 0, seconds = 2;
    // The function changes the replies when the page is opened and reads both variables by
    // reference, so a new value takes effect with the next reopening. The first number falls with
    // the hires: at 5 the page shows four stars, at 0 it shows eight and hires nobody.
    changeReplies(AdventureCmd::OPEN_LORD_MINE, [&](Value& state) {
        state.set("lord_time", hires);
        state.set("act_left_time", seconds);
    });
    openActivityPage(MINE_PAGE);
    EXPECT_EQ(visibleStarCount(), 8);
    EXPECT_FALSE(isEnabled("hire"));
    passLongTime(3);
    EXPECT_TRUE(isReadable("活动已结束"));
    hires = 5, seconds = 1000;
    reopenPage();
    EXPECT_EQ(visibleStarCount(), 4);
    EXPECT_TRUE(isEnabled("hire"));
    EXPECT_FALSE(isReadable("活动已结束"));

    // Five hires are still left, so only the end of the period can disable the button here.
    seconds = 2;
    reopenPage();
    EXPECT_TRUE(isEnabled("hire"));
    passLongTime(3);
    EXPECT_FALSE(isEnabled("hire")) << "the open page must not offer a miner after the end";
}

TEST_F(GemMine, TheLogShowsFiveLinesAtOnceThenOneASecondAndKeepsTen) {
    int newest = 12;
    changeReplies(AdventureCmd::OPEN_LORD_MINE, [&](Value& state) {
        state.set("announce_list", Value::array());
        // The newest line comes first in the reply, here 12 down to 1, but the page begins with
        // the oldest.
        for (int line = newest; line > newest - 12; --line)
            state["announce_list"].append("第" + std::to_string(line) + "条");
    });
    openActivityPage(MINE_PAGE);
    EXPECT_TRUE(isReadable("第5条"));
    EXPECT_FALSE(isReadable("第7条"));
    step(8);
    EXPECT_TRUE(isReadable("第12条"));
    EXPECT_FALSE(isReadable("第2条"));
    newest = 13;
    reopenPage();
    EXPECT_TRUE(waitForText("第13条"));
}
