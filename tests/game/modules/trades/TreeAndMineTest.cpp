#include "game/modules/levyActivity/LevyActivityView.h"
#include "game/modules/trades/Trading.h"

using namespace game;

namespace {

constexpr int LEVY_PAGE = 20, MINE_PAGE = 22;

using MoneyTree = Trading;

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
    EXPECT_EQ(requests(24, 21), 1);
    press("取消");

    setPurse(20, 0);
    server().switches.refuseNext = "矿洞塌了";
    press("hire");
    dismiss();
    setPurse(19, 0);
    press("hire");
    EXPECT_TRUE(isReadable("您的元宝不足！")) << "a refusal leaves the price as it was";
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
