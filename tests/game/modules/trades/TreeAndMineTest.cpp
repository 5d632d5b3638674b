#include "game/modules/amining/AminingModel.h"
#include "game/modules/levyActivity/LevyActivityView.h"
#include "game/modules/miner/MinerModel.h"
#include "game/modules/trades/Trading.h"
#include "game/net/cmd/ActivityCmd.h"
#include "game/net/cmd/AdventureCmd.h"
#include "game/records/common/VipData.h"
#include "localserver/Calendar.h"

using namespace game;

namespace {

constexpr int LEVY_PAGE = 20, MINE_PAGE = 22;

struct MoneyTree : Trading {
    bool coinsFall() {
        return std::ranges::any_of(stage().children(),
                                   [](const auto& part) { return part->name() == "fallingCoin"; });
    }
    /// Waits until the game gives up waiting for a reply. Returns whether the player reads that the server
    /// has not answered.
    bool saysNoAnswer() {
        wait(20);
        const bool says = isReadable("服务器没有回应");
        dismiss();
        return says;
    }
};

struct GemMine : WideTrading {
    long stars() {
        return std::ranges::count_if(find<Container>("minerStars")->children(),
                                     [](const auto& star) { return star->isVisible(); });
    }
    void comeBack() {
        closeWindow();
        step(0.2);
        openPage(MINE_PAGE);
    }
};

}  // namespace

TEST(LevyLadder, IsClimbedUpToTheFirstTierThatIsNotReached) {
    const auto climbed = [](std::vector<int> counts, int shakes) {
        Value tiers = Value::array();
        for (const int count : counts)
            tiers.append(Value::object({{"count", count}}));
        return levyActivity::climbed(tiers, shakes);
    };
    EXPECT_DOUBLE_EQ(climbed({}, 0), 1);
    EXPECT_DOUBLE_EQ(climbed({10, 20, 30}, 30), 1);
    EXPECT_DOUBLE_EQ(climbed({10, 20, 30}, 25), 2.0 / 3);
    EXPECT_DOUBLE_EQ(climbed({10, 30, 20}, 25), 1.0 / 3);
}

TEST_F(MoneyTree, ShakesPaySilverTodayAndPacksAndABonusTomorrow) {
    player().set("vip_lv", 5);
    setPurse(1500, 0);
    press("摇钱树");
    EXPECT_TRUE(reads("70000"));
    server().switches.next = localserver::Mishap::Late;
    tap("摇十下");
    step(0.25);
    save("tree-960");
    EXPECT_TRUE(reads("你获得了"));
    EXPECT_EQ(gold(), 1400);
    EXPECT_EQ(silver(), 70000);
    dismiss();
    EXPECT_TRUE(isReadable("120")) << "the next ten are dearer";
    for (int times = 0; times < 6; ++times) {
        press("摇十下");
        dismiss();
    }
    setPurse(5, 0);
    press("摇一下");
    EXPECT_TRUE(isReadable("前往充值"));
    press("取消");

    openPage(LEVY_PAGE);
    save("levy-960");
    EXPECT_TRUE(isReadable("已拥有：7"));
    beAway(24);
    openPage(LEVY_PAGE);
    press("打开礼包");
    EXPECT_EQ(silver(), 21000);
    dismiss();
    EXPECT_TRUE(isReadable("已拥有：0"));
    press("打开礼包");
    EXPECT_TRUE(isReadable("没有可以打开的礼包"));
    dismiss();
    press("去摇钱");
    EXPECT_TRUE(reads("91000")) << "yesterday's first earns three tenths more";
}

TEST_F(MoneyTree, BringsPacksOnlyWhileTheLevyLasts) {
    constexpr int FRIDAY = 4;
    setPurse(1500, 0);
    press("摇钱树");
    press("摇十下");
    dismiss();
    server().switches.allActivities = false;
    beAway(24 * (7 + FRIDAY - localserver::weekdayOf(localserver::today(server()))));
    open("amining");
    press("摇十下");
    EXPECT_EQ(gold(), 1300);
    dismiss();
    openPage(LEVY_PAGE);
    EXPECT_TRUE(isReadable("已拥有：2")) << "what he had before stays his";
    save("levy-over-960");
}

TEST_F(MoneyTree, GivesAsManyShakesADayAsTheVipPagePromisesAndCoinsOnlyForThose) {
    open("amining");
    const auto isGranted = [this](const char* button) {
        dismiss();
        const int before = gold();
        press(button);
        EXPECT_EQ(coinsFall(), gold() < before);
        return gold() < before;
    };
    EXPECT_TRUE(isGranted("摇十下"));
    EXPECT_TRUE(isGranted("摇一下"));
    EXPECT_FALSE(isGranted("摇十下"));
    EXPECT_TRUE(isReadable("今日只能再摇9次"));
    press("取消");

    player().set("vip_lv", 1);
    ASSERT_EQ(DataManager::getVipById(1)->press_num, "每日可摇钱30次");
    player().own("moneyTree")["today"].set("shakes", 20);
    EXPECT_TRUE(isGranted("摇十下"));
    EXPECT_FALSE(isGranted("摇一下"));
    EXPECT_TRUE(isReadable("今日摇钱次数已用完"));
    beAway(24);
    open("amining");
    EXPECT_TRUE(isGranted("摇十下"));
}

TEST_F(MoneyTree, TheLevyPaysOnceADayEvenWhenItsReplyIsLost) {
    setPurse(0, 0);
    const auto ask = [this](const char* service) {
        ModuleManager::model<amining::AminingModel>()->request(service);
        step(0.2);
    };
    open("amining");
    ask("getlevyRequest");
    EXPECT_EQ(DataManager::userData->collection_type, 1);
    ask("levyRequest");
    EXPECT_TRUE(isReadable("你获得了"));
    EXPECT_FALSE(isReadable("-7000"));
    EXPECT_EQ(DataManager::userData->collection_type, 0);
    EXPECT_EQ(silver(), 7000);

    beAway(24);
    open("amining");
    server().switches.next = localserver::Mishap::Lost;
    ask("levyRequest");
    EXPECT_TRUE(saysNoAnswer());
    ask("levyRequest");
    EXPECT_TRUE(isReadable("今日已经征收过了"));
    EXPECT_EQ(silver(), 14000);
}

TEST_F(MoneyTree, AfterALostReplyPricesAndPacksAreTheServers) {
    setPurse(100, 0);
    open("amining");
    server().switches.next = localserver::Mishap::Lost;
    press("摇十下");
    EXPECT_TRUE(saysNoAnswer());
    EXPECT_TRUE(isReadable("120"));

    openPage(LEVY_PAGE);
    server().switches.next = localserver::Mishap::Lost;
    press("打开礼包");
    EXPECT_TRUE(saysNoAnswer());
    EXPECT_TRUE(isReadable("已拥有：0"));
    EXPECT_EQ(DataManager::userData->silver, 76000);
}

TEST_F(GemMine, AllHiresOfADayPayOnceThoughTheLineFailsAndTheLastIsCollectedTomorrow) {
    using localserver::Mishap;
    setPurse(2000, 2000);
    const auto pressWith = [this](const char* button, Mishap mishap) {
        server().switches.next = mishap;
        press(button);
        wait(mishap == Mishap::Lost ? 21 : 3);
        dismiss();
    };
    const Mishap mishaps[] = {Mishap::Lost, Mishap::Doubled, Mishap::Late};
    openPage(MINE_PAGE);
    for (int hire = 0; hire < 7; ++hire) {
        pressWith("hire", mishaps[hire % 3]);
        server().switches.clockShift += 600;
        comeBack();
        pressWith("collect", mishaps[hire % 3]);
        ASSERT_TRUE(isShown("hire")) << hire;
    }
    press("hire");
    EXPECT_EQ(stars(), 8);

    beAway(24);
    openPage(MINE_PAGE);
    // At midnight, the goddess's rock has given the player a part of the gold that he had spent.
    const int before = gold();
    press("collect");
    EXPECT_EQ(gold(), before + 1560);
    EXPECT_EQ(DataManager::userData->gold, gold());
    EXPECT_EQ(stars(), 1);
}

TEST_F(GemMine, AMinerHiredForSilverBringsGoldOnce) {
    setPurse(0, 2000);
    openPage(MINE_PAGE);
    EXPECT_EQ(stars(), 1);
    save("mine-1136");
    press("hire");
    EXPECT_EQ(silver(), 0);
    EXPECT_TRUE(isReadable("请等候挖掘完毕"));
    EXPECT_FALSE(isEnabled("collect"));

    beAway(1);
    openPage(MINE_PAGE);
    press("collect");
    step(0.3);
    save("mine-collected");
    EXPECT_TRUE(isReadable("2000"));
    EXPECT_EQ(gold(), 10);
    dismiss();
    EXPECT_FALSE(isShown("collect"));
    press("hire");
    EXPECT_TRUE(isReadable("您的元宝不足！"));
    EXPECT_EQ(requests(AdventureCmd::DEST, AdventureCmd::HIRE_LORD), 1);
    press("取消");

    setPurse(20, 0);
    server().switches.refuseNext = "矿洞塌了";
    press("hire");
    dismiss();
    setPurse(19, 0);
    press("hire");
    EXPECT_TRUE(isReadable("您的元宝不足！")) << "a refusal leaves the price as it was";
}

TEST_F(GemMine, AfterItsLastEveningItPaysAndHiresNobody) {
    constexpr int THURSDAY = 3, EVENT = 25;
    const auto isListed = [this] {
        const Value list = (*server().on.find(ActivityCmd::ACTIVITY_DEST, ActivityCmd::OPEN_ACTIVITY))(
            player(), {})["listVO"];
        return std::ranges::any_of(list, [](const Value& one) { return one["type"].toInt() == EVENT; });
    };
    server().switches.allActivities = false;
    while (localserver::weekdayOf(localserver::today(server())) != THURSDAY)
        server().switches.clockShift += 24 * 60 * 60;
    setPurse(100, 4000);
    openPage(MINE_PAGE);
    press("hire");
    EXPECT_EQ(silver(), 2000);

    server().switches.clockShift += 2 * 24 * 60 * 60;
    ASSERT_TRUE(isListed());
    comeBack();
    const int before = gold();
    press("collect");
    EXPECT_EQ(gold(), before + 10);
    dismiss();
    save("mine-over");
    EXPECT_TRUE(isReadable("活动已结束"));
    EXPECT_FALSE(isEnabled("hire"));
    EXPECT_FALSE(isListed()) << "there is nothing left to fetch";
    ModuleManager::model<miner::MinerModel>()->request("hireLord");
    step(0.5);
    EXPECT_TRUE(isReadable("活动已经结束")) << "a page may have been open since yesterday";
    EXPECT_EQ(silver(), 2000);
}

TEST_F(GemMine, ButtonStarsAndPeriodFollowEachState) {
    int hires = 0, seconds = 2;
    bend(24, 20, [&](Value& state) {
        state.set("lord_time", hires);
        state.set("act_left_time", seconds);
    });
    openPage(MINE_PAGE);
    EXPECT_EQ(stars(), 8);
    EXPECT_FALSE(isEnabled("hire"));
    wait(3);
    EXPECT_TRUE(isReadable("活动已结束"));
    hires = 5, seconds = 1000;
    comeBack();
    EXPECT_EQ(stars(), 4);
    EXPECT_TRUE(isEnabled("hire"));
    EXPECT_FALSE(isReadable("活动已结束"));
}

TEST_F(GemMine, TheLogShowsFiveLinesAtOnceThenOneASecondAndKeepsTen) {
    int newest = 12;
    bend(24, 20, [&](Value& state) {
        state.set("announce_list", Value::array());
        for (int line = newest; line > newest - 12; --line)
            state["announce_list"].append("第" + std::to_string(line) + "条");
    });
    openPage(MINE_PAGE);
    EXPECT_TRUE(isReadable("第5条"));
    EXPECT_FALSE(isReadable("第7条"));
    step(8);
    EXPECT_TRUE(isReadable("第12条"));
    EXPECT_FALSE(isReadable("第2条"));
    newest = 13;
    comeBack();
    EXPECT_TRUE(reads("第13条"));
}
