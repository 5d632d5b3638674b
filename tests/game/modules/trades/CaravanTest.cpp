#include "game/modules/trade/TradeView.h"
#include "game/modules/trade/patrs/GradeStrip.h"
#include "game/modules/trade/patrs/TradeWin.h"
#include "game/modules/trades/Trading.h"
#include "game/net/cmd/MotorcadeCmd.h"
#include "game/records/common/CardEvoGropressData.h"
#include "game/records/trade/TradeExpData.h"
#include "game/records/trade/TradeStateData.h"
#include "kit/List.h"
#include "localserver/player/Bag.h"
#include "localserver/player/ItemUses.h"

using namespace game;
using namespace game::trade;

namespace {

constexpr int PILL = 1111089, SMALL_PILL = 1111091;

struct Caravan : Trading {
    using Trading::Trading;
    void send(int quality) {
        player().own("caravans").set("quality", quality);
        press("btnStart");
        press("确定");
    }
    GradeStrip& grades() {
        for (const auto& part : ModuleManager::view<TradeView>()->tradeWin()->children())
            if (auto* strip = dynamic_cast<GradeStrip*>(part.get()))
                return *strip;
        throw std::logic_error("no grades");
    }
};

struct WideCaravan : Caravan {
    WideCaravan() : Caravan(1136) {}
};

}  // namespace

TEST_F(WideCaravan, EachArrivalIsCollectedAndShownOnceAlsoBehindTheClosedWindow) {
    open("trade");
    send(2);
    wait(240);
    send(6);
    wait(200);
    send(4);
    EXPECT_TRUE(isReadable("已出发车队数: 3"));
    save("caravan-1136");
    closeWindow();
    wait(463);
    EXPECT_TRUE(reads("获得的经验卡存放在【背包】中"));
    save("caravan-award");
    EXPECT_EQ(player().items(PILL), 1);
    dismiss();
    const int collects = requests(MotorcadeCmd::DESC, MotorcadeCmd::GET_AWARD);
    wait(30);
    EXPECT_EQ(requests(MotorcadeCmd::DESC, MotorcadeCmd::GET_AWARD), collects);
    EXPECT_TRUE(isFree());

    open("trade");
    const int before = gold();
    press("speedUp");
    save("caravan-question");
    press("确定");
    EXPECT_TRUE(reads("获得的经验卡存放在【背包】中"));
    EXPECT_EQ(gold(), before - 20);
    EXPECT_EQ(player().items(PILL), 1 + 6 + 3);
    dismiss();
    press("?");
    save("caravan-help");
}

TEST_F(Caravan, EveryGradeBringsTheExperienceThatItPromises) {
    open("trade");
    for (int quality = 1; quality <= 3; ++quality) {
        const int pill = quality == 1 ? SMALL_PILL : PILL, pills = player().items(pill);
        send(quality);
        wait(1803);
        EXPECT_GT(player().items(pill), pills) << quality;
        dismiss();
    }

    // The reward is an item. When the player uses it, he gets books, and each book is worth some experience.
    // Together they must bring the experience that the window promises.
    localserver::Bag bag(player());
    for (int quality = 1; quality <= TradeStateData::TOP_QUALITY; ++quality) {
        player().own("caravans").set("quality", quality);
        const Value state =
            (*server().on.find(MotorcadeCmd::DESC, MotorcadeCmd::OPEN_TRADE))(player(), Value::object());
        const Value award = state["award_list"][1];
        int experience = 0;
        for (const Value& stack : bag.give(award["award_id"].toInt(), award["num"].toInt()))
            for (const Value& book :
                 localserver::useItem(player(), stack, award["num"].toInt())["returnItemVO"])
                experience +=
                    book["num"].toInt() * DataManager::getCardEvoGropressByID(book["id"].toInt())->add_exp;
        EXPECT_EQ(experience, DataManager::getTradeExpByID(quality)->exp) << quality;
        EXPECT_EQ(experience, state["cur_exp"].toInt());
    }
}

TEST_F(Caravan, OneThatArrivesDuringABattleIsCollectedAfterIt) {
    open("trade");
    send(2);
    closeWindow();
    hooks().isInBattle = [] { return true; };
    wait(903);
    EXPECT_EQ(requests(MotorcadeCmd::DESC, MotorcadeCmd::GET_AWARD), 0);
    EXPECT_TRUE(isFree()) << "nothing lies over the board";
    hooks().isInBattle = [] { return false; };
    gameEvents().dispatch("BackFromBattle");
    EXPECT_TRUE(reads("获得的经验卡存放在【背包】中"));
    EXPECT_EQ(player().items(PILL), 1);
}

TEST_F(Caravan, TheDaysDispatchesRunOutAndTheAwardsWaitOvernight) {
    open("trade");
    const Colour sky = colourAt(340, 60);
    press({340, 60});
    EXPECT_EQ(colourAt(340, 60), sky) << "the frame of a chosen grade hides nothing";
    save("caravan-960");
    press("addTrade");
    running().dispatch("escape");
    EXPECT_TRUE(isFree());
    for (int sent = 0; sent < 5; ++sent)
        send(4);
    EXPECT_TRUE(isReadable("今日委派次数已用完"));
    dismiss();
    setPurse(5, 0);
    press("yinbi");
    EXPECT_TRUE(isReadable("银币不足"));
    EXPECT_TRUE(isEnabled("yinbi"));
    dismiss();
    press("addTrade");
    press("购买");
    EXPECT_TRUE(isReadable("前往充值"));
    EXPECT_TRUE(isEnabled("addTrade"));
    press("取消");
    setPurse(20, 0);
    press("addTrade");
    press("购买");
    send(4);
    EXPECT_TRUE(isReadable("2000")) << "the fifth finds a purse";

    beAway(24);
    EXPECT_EQ(player().items(PILL), 0);
    open("trade");
    EXPECT_EQ(player().items(PILL), 15);
    EXPECT_EQ(silver(), 2000 + 5 * 1800);
    dismiss();
    EXPECT_TRUE(isReadable("今日剩余委派次数: 4"));

    openPage(24);
    save("caravan-points");
    const auto* strip = find<List>("activityStrip");
    EXPECT_GT(strip->selectedIndex(), 4);
    const Rect icon = strip->layout()->place(strip->selectedIndex());
    EXPECT_TRUE(icon.x >= strip->scrollX() && icon.right() <= strip->scrollX() + strip->width())
        << "the page's icon is in sight";
    press("兑换");
    EXPECT_EQ(player().items(PILL), 16);
    dismiss();
    press("兑换");
    EXPECT_TRUE(isReadable("委派点数不足"));
    dismiss();
    press("toCaravans");
    EXPECT_TRUE(reads("当前委派点数: 5"));
}

TEST_F(Caravan, TheLightRunsToTheTopAndStopsOnTheNewGradeOrOnNone) {
    player().own("caravans").set("quality", 2);
    open("trade");
    int quality = 4;
    bend(23, 2, [&](Value& state) {
        state.set("quality", quality);
        state.set("time_consume", 3600);
    });
    std::string lit;
    beforeFrame = [&] {
        if (const char now = static_cast<char>('0' + grades().lit()); !lit.ends_with(now))
            lit += now;
    };
    tap("yinbi");
    step(1);
    EXPECT_EQ(lit, "23456234");
    EXPECT_TRUE(isReadable("60分钟"));
    quality = 7;
    tap("yuanbao");
    step(1);
    EXPECT_EQ(lit, "234562347");
    EXPECT_TRUE(isEnabled("yuanbao"));
    beforeFrame = nullptr;
}

TEST_F(Caravan, NobodyPaysAgainBeforeHeHasSeenTheNewGrade) {
    player().own("caravans").set("quality", 2);
    player().user().set("gold", 1000);
    open("trade");
    bend(23, 2, [](Value& state) {
        state.set("quality", 5);
        state.set("time_consume", 3600);
    });
    step(1);
    tap("yuanbao");
    step(0.3);
    for (const char* button : {"yinbi", "btnStart"})
        tapAtOnce(button);
    ASSERT_FALSE(isReadable("60分钟")) << "the light still runs";
    EXPECT_EQ(kit::PopUps::all().size(), 1U);
    EXPECT_TRUE(until([this] { return isReadable("60分钟"); }));
    step(0.1);
    tapAtOnce("yuanbao");
    EXPECT_EQ(requests(23, 2), 1);
    step(0.5);
    tapAtOnce("yuanbao");
    EXPECT_EQ(requests(23, 2), 2);
}

TEST_F(Caravan, AStubbornServerStartsNoEndlessChase) {
    bend(23, 1, [](Value& state) {
        state.set("status", 1);
        state.set("cold_consume", Value::array());
        for (int car = 0; car < 12; ++car)
            state["car_list"].append(
                Value::object({{"status", 2}, {"car_quality", car}, {"award_list", state["award_list"]}}));
    });
    beAway(0);
    const int asked = requests(MotorcadeCmd::DESC, MotorcadeCmd::OPEN_TRADE);
    step(4);
    EXPECT_LE(requests(MotorcadeCmd::DESC, MotorcadeCmd::OPEN_TRADE), asked + 1);
    wait(20);
    EXPECT_GT(requests(MotorcadeCmd::DESC, MotorcadeCmd::OPEN_TRADE), asked);
    open("trade");
    step(1);
    EXPECT_EQ(requests(MotorcadeCmd::DESC, MotorcadeCmd::GET_AWARD), 1);
}

TEST_F(Caravan, OneThatIsOverdueIsCollectedOnceAndThenOnlyAskedAfter) {
    open("trade");
    send(2);
    bool isOverdue = true;
    bend(23, 1, [&](Value& state) {
        for (Value car : state["car_list"].items())
            if (isOverdue)
                car.set("status", 1);
    });
    server().on.instead(
        MotorcadeCmd::DESC, MotorcadeCmd::GET_AWARD,
        [&, real = *server().on.find(MotorcadeCmd::DESC, MotorcadeCmd::GET_AWARD)](
            localserver::Player& asking) { return isOverdue ? localserver::done() : real(asking, {}); });
    wait(903);
    const int asked = requests(MotorcadeCmd::DESC, MotorcadeCmd::OPEN_TRADE);
    step(12);
    EXPECT_EQ(requests(MotorcadeCmd::DESC, MotorcadeCmd::GET_AWARD), 1);
    EXPECT_EQ(requests(MotorcadeCmd::DESC, MotorcadeCmd::OPEN_TRADE), asked + 1);
    isOverdue = false;
    EXPECT_TRUE(reads("获得的经验卡存放在【背包】中"));
    EXPECT_EQ(player().items(PILL), 1);
}

TEST_F(Caravan, ALostCollectIsToldOfAndTheWindowCatchesUp) {
    open("trade");
    send(2);
    server().switches.mishapOf = [](int dest, int cmd) {
        return dest == 23 && cmd == 4 ? localserver::Mishap::Lost : localserver::Mishap::None;
    };
    player().own("caravans")["cars"][0].set("arrivesAt", 0);
    send(4);
    EXPECT_TRUE(reads("服务器没有回应"));
    step(0.2);
    EXPECT_TRUE(isReadable("已出发车队数: 1"));
    EXPECT_EQ(player().items(PILL), 1);
    dismiss();

    // If the server refuses every request for the rewards immediately, the client must not repeat it all the
    // time.
    const auto real = *server().on.find(MotorcadeCmd::DESC, MotorcadeCmd::GET_AWARD);
    server().switches.mishapOf = nullptr;
    server().on.instead(MotorcadeCmd::DESC, MotorcadeCmd::GET_AWARD,
                        [](localserver::Player&) { return Value(); });
    const int collects = requests(MotorcadeCmd::DESC, MotorcadeCmd::GET_AWARD);
    press("speedUp");
    press("确定");
    step(3);
    EXPECT_EQ(requests(MotorcadeCmd::DESC, MotorcadeCmd::GET_AWARD), collects + 2);
    server().on.instead(MotorcadeCmd::DESC, MotorcadeCmd::GET_AWARD, real);
    dismiss();
    closeWindow();
    open("trade");
    EXPECT_EQ(player().items(PILL), 1 + 3);
}

TEST_F(Caravan, ACollectThatIsTooEarlyForTheServerIsMadeUpForAndOneThatLandsItIsShown) {
    open("trade");
    send(2);
    const auto real = *server().on.find(MotorcadeCmd::DESC, MotorcadeCmd::GET_AWARD);
    bool isEarly = true;
    server().on.instead(MotorcadeCmd::DESC, MotorcadeCmd::GET_AWARD, [&](localserver::Player& asking) {
        return std::exchange(isEarly, false) ? localserver::refused("车队还在路上") : real(asking, {});
    });
    wait(903);
    EXPECT_TRUE(reads("获得的经验卡存放在【背包】中"));
    EXPECT_EQ(player().items(PILL), 1);
    dismiss();

    // Some servers let a caravan arrive and pay its reward in one step, when the client requests it.
    send(2);
    server().on.instead(MotorcadeCmd::DESC, MotorcadeCmd::GET_AWARD, [&](localserver::Player& asking) {
        asking.own("caravans").set("cars", Value::array());
        return localserver::done();
    });
    wait(903);
    EXPECT_TRUE(reads("获得的经验卡存放在【背包】中"));
    dismiss();
    EXPECT_FALSE(isReadable("已出发车队数: 1"));
}

TEST_F(Caravan, AHighVipRefreshesForFreeAsOftenADayAsHisPagePromises) {
    player().set("vip_lv", 9);
    setPurse(0, 0);
    open("trade");
    for (const bool isFreeOfCharge : {true, true, false}) {
        press("yuanbao");
        EXPECT_EQ(isReadable("元宝不足"), !isFreeOfCharge);
        step(1);
    }
    beAway(24);
    open("trade");
    press("yuanbao");
    EXPECT_FALSE(isReadable("元宝不足"));
}

TEST_F(Caravan, WhateverBefallsACollectItPaysOnce) {
    using localserver::Mishap;
    int pills = 0;
    for (Mishap mishap : {Mishap::Late, Mishap::Doubled, Mishap::Refused, Mishap::Cut}) {
        SCOPED_TRACE(static_cast<int>(mishap));
        const bool isCut = mishap == Mishap::Cut;
        server().switches.mishapOf = [&](int dest, int cmd) {
            return dest == 23 && cmd == 4 ? std::exchange(mishap, Mishap::None) : Mishap::None;
        };
        open("trade");
        send(2);
        press("speedUp");
        press("确定");
        wait(3);
        if (isCut) {
            ASSERT_TRUE(reads("连接断开"));
            tap("重连中");
            step(3);
        }
        server().switches.mishapOf = nullptr;
        dismiss();
        ModuleManager::closeAllModule();
        open("trade");
        dismiss();
        EXPECT_EQ(player().items(PILL), ++pills);
        EXPECT_EQ(DataManager::userData->silver, silver());
        EXPECT_FALSE(isReadable("已出发车队数"));
    }
}
