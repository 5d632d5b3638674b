// Tests for the rewards that the player gets for topping up and for spending gold.
#include "game/modules/pay/Paying.h"
#include "game/net/cmd/AdventureCmd.h"
#include "game/net/cmd/BuyoneCmd.h"
#include "game/net/cmd/SceneCmd.h"
#include "game/net/cmd/VipCmd.h"
#include "localserver/Calendar.h"
#include "localserver/player/Mailbox.h"
#include "localserver/player/Payments.h"

using namespace game;
using localserver::Mishap;

namespace {

constexpr int VIP_PAGE = 2, CHEST_PAGE = 5, EXCHANGE_PAGE = 32, DAYS_PAGE = 35;

struct Promotions : Paying {
    void hasPaid(int gold) {
        localserver::recordPayment(player(), {gold, localserver::today(server())});
        localserver::promote(server(), player());
    }
    // Spends enough gold for a box, and opens the window of the box.
    void earnBox() {
        player().spend("gold", 500);
        ASSERT_TRUE(sees("宝箱消费"));
        tap("宝箱消费");
        settle();
    }
    bool boxWaits() { return find("宝箱消费")->isVisible(); }
};

}  // namespace

TEST_F(Promotions, FromNoVipToTheHighestEveryLevelMailsItsGiftsOnce) {
    openPage(VIP_PAGE);
    ASSERT_TRUE(reads("1 / 10"));
    EXPECT_TRUE(isReadable("VIP1特权:"));
    EXPECT_TRUE(isReadable("2万"));
    EXPECT_FALSE(find<Button>("left")->isEnabled());
    save("vip-levels");
    tap("right");
    EXPECT_TRUE(reads("VIP2特权:"));

    hasPaid(99979);
    EXPECT_EQ(player().number("vip_lv"), 8);
    hasPaid(1);
    openPage(VIP_PAGE);
    EXPECT_TRUE(reads("再充值100000元宝，你将永远成为VIP10"));
    EXPECT_TRUE(isReadable("10 / 10"));
    EXPECT_FALSE(find<Button>("right")->isEnabled());

    localserver::Mailbox mailbox(player());
    while (mailbox.room() > 2)
        mailbox.add({.title = "满", .text = ""});
    hasPaid(100000);
    openPage(VIP_PAGE);
    EXPECT_TRUE(reads("您当前已经是最高VIP等级"));
    save("vip-top");
    mailbox.removeIf([](const Value& letter) { return letter["mtitle"].text() == "满"; });
    step(11);
    const int silver = player().number("silver");
    for (const Value& letter : mailbox.letters())
        if (letter["mtitle"].text().starts_with("VIP"))
            mailbox.take(letter);
    EXPECT_EQ(player().number("silver") - silver, 10170000);
    EXPECT_EQ(player().cards(575), 1) << "the last level's gifts have waited for room";
    tap("recharge");
    EXPECT_EQ(shown(), "pay");
}

TEST_F(Promotions, TheListOfGiftsAndTheTopUpEachGetTheirOwnStanding) {
    hasPaid(300);
    open("pay");
    tap("刷新");
    EXPECT_TRUE(reads("已到账1笔充值，累计300元宝"));
    readOn();
    tap("VIP奖励");
    ASSERT_EQ(shown(), "vipReward");
    ASSERT_TRUE(reads("5万"));
    EXPECT_TRUE(isReadable("300 /980"));
    save("vip-gifts");
    tap("left");
    EXPECT_TRUE(reads("2万"));
    EXPECT_FALSE(find("left")->isVisible());

    hasPaid(20);
    tap("前往充值");
    EXPECT_TRUE(reads("320 /980"));
    player().set("vip_lv", 14);
    open("vipReward");
    EXPECT_TRUE(reads("500万"));
    EXPECT_FALSE(find("right")->isVisible());
    tap("VIP特权");
    EXPECT_TRUE(reads("VIP10特权:"));
}

TEST_F(Promotions, TheDailyChestOpensOnceADayForVipsOnly) {
    openPage(CHEST_PAGE);
    ASSERT_TRUE(reads("您当前还不是VIP"));
    save("vip-chest-none");
    tap("chest");
    tap("前往充值");
    EXPECT_EQ(shown(), "pay");

    hasPaid(980);
    const int silver = player().number("silver");
    for (const int day : {0, 1}) {
        server().switches.clockShift = day * DAY;
        openPage(CHEST_PAGE);
        ASSERT_TRUE(reads("可以获得12000"));
        save("vip-chest");
        tap("chest");
        ASSERT_TRUE(reads("今日奖励已领取"));
        EXPECT_TRUE(isReadable("你获得了"));
        EXPECT_FALSE(find<Button>("chest")->isEnabled());
        step(0.5);
        save("vip-chest-opened");
        tap({480, 600});
        EXPECT_EQ(user().silver, silver + (day + 1) * 12000);
    }
    EXPECT_EQ((*server().on.find(VipCmd::DEST, VipCmd::GET_DAY_REWARD))(player(), {})["result"].toInt(), 0);

    server().on.instead(VipCmd::DEST, VipCmd::DAY_VIP_INFO, [] {
        return localserver::done(
            {{"listVip", Value::array({Value::object()})}, {"vip_lv", 12}, {"is_get", 1}});
    });
    openPage(CHEST_PAGE);
    EXPECT_TRUE(reads("可以获得0")) << "a list that lacks his level";
}

TEST_F(Promotions, EachDayWithAPaymentCountsOnce) {
    for (const int day : {0, 0, 2}) {
        server().switches.clockShift = day * DAY;
        hasPaid(60);
    }
    server().switches.clockShift = 3 * DAY;
    openPage(DAYS_PAGE);
    ASSERT_TRUE(reads("距终极奖励剩余13天"));
    save("pay-days");
    EXPECT_FALSE(buttonOf("days", 2, "claim")->isVisible());
    EXPECT_TRUE(isReadable("储值"));

    const int silver = user().silver;
    tap(buttonOf("days", 1, "claim"));
    ASSERT_TRUE(reads("已领"));
    EXPECT_TRUE(isReadable("你获得了"));
    EXPECT_EQ(user().silver, silver + 30000);
    tap({200, 600});
    buttonOf("days", 14, "claim");
    step(0.5);
    save("pay-days-last");
    for (const int day : {2, 3, 0, 16})
        EXPECT_EQ((*server().on.find(AdventureCmd::DEST, AdventureCmd::GET_CONTINUOUS_PAY))(
                      player(), Value::object({{"day", day}}))["result"]
                      .toInt(),
                  0)
            << day;

    const int before = player().number("silver");
    server().switches.clockShift = 30 * DAY;
    openPage(DAYS_PAGE);
    EXPECT_TRUE(reads("距终极奖励剩余15天")) << "a new round";
    EXPECT_EQ(player().number("silver"), before + 20000) << "the first day's reward was never claimed";
    EXPECT_EQ(localserver::Mailbox(player()).letters()[0]["mtitle"].toText(), "储值奖励");
}

TEST_F(Promotions, TheFifteenDaysOpenAtTheFirstThatCanBeClaimedOrElseAtTodays) {
    const auto first = [this] {
        openPage(DAYS_PAGE);
        EXPECT_TRUE(reads("距终极奖励剩余11天"));
        const auto* days = find<List>("days");
        constexpr double ROW = 168;
        return std::lround(days->scrollY() / ROW);
    };
    for (int day = 0; day < 4; ++day) {
        server().switches.clockShift = day * DAY;
        hasPaid(60);
    }
    const auto claim = [this](int day) {
        (*server().on.find(AdventureCmd::DEST, AdventureCmd::GET_CONTINUOUS_PAY))(
            player(), Value::object({{"day", day}}));
    };
    EXPECT_EQ(first(), 0);
    for (const int day : {1, 2})
        claim(day);
    EXPECT_EQ(first(), 2);
    for (const int day : {3, 4})
        claim(day);
    server().switches.clockShift = 4 * DAY;
    EXPECT_EQ(first(), 4);
    save("pay-days-today");
}

TEST_F(Promotions, TheFundPaysFiveTimesItsPriceAndThenLeavesTheWelfare) {
    const auto isOffered = [] { return user().activity_reward["list"][1].toInt() == 1; };
    server().switches.refuseNext = "稍后再试";
    tap("更多");
    ASSERT_TRUE(sees("基金"));
    press("基金");
    EXPECT_TRUE(isOffered()) << "a refusal is no empty fund";
    readOn();
    closeWindow();

    player().set("gold", 249);
    open("fund");
    save("fund");
    tap("buy");
    ASSERT_TRUE(reads("您的元宝不足"));
    player().set("gold", 250);
    readOn();
    tap("buy");
    ASSERT_TRUE(until([&] { return !find("buy")->isVisible(); }));
    EXPECT_FALSE(buttonOf("returns", 5, "claim")->isEnabled());

    player().user().set("level", 60);
    for (int row = 0; row < 6; ++row) {
        EXPECT_TRUE(isOffered());
        readOn();
        if (row == 1)
            save("fund-bought");
        tap(buttonOf("returns", row, "claim"));
        ASSERT_TRUE(until([&] { return !buttonOf("returns", row, "claim")->isVisible(); }));
    }
    EXPECT_EQ(user().gold, 1250);
    EXPECT_FALSE(isOffered());
}

TEST_F(Promotions, SpendingEarnsPointsThatAreExchangedOnSundays) {
    while (localserver::isSunday(server()))
        server().switches.clockShift += DAY;
    player().spend("gold", 199);
    openPage(EXCHANGE_PAGE);
    ASSERT_TRUE(reads("积分：19"));
    save("pay-exchange");
    tap("exchange");
    EXPECT_TRUE(reads("积分点不足"));
    EXPECT_EQ(requests(BuyoneCmd::DEST, BuyoneCmd::CHANGE_TWO_FOR_ONE), 0);
    readOn();
    tap("前往军团");
    EXPECT_TRUE(reads("30级以后才开放军团"));
    readOn();

    player().spend("gold", 201);
    openPage(EXCHANGE_PAGE);
    tap("exchange");
    EXPECT_TRUE(reads("只在每周日开放"));
    readOn();
    while (!localserver::isSunday(server()))
        server().switches.clockShift += DAY;
    const int tickets = player().items(1111078);
    find("exchange")->dispatch("triggered");
    find("exchange")->dispatch("triggered");
    EXPECT_TRUE(reads("积分：0"));
    EXPECT_EQ(player().items(1111078), tickets + 2);
}

TEST_F(Promotions, ABoxIsNeverLostOnTheWayToItsLuxuryOpening) {
    hasPaid(60);
    earnBox();
    save("box");
    tap("豪华打开");
    ASSERT_TRUE(reads("只要充值任意金额即可")) << "what he paid before does not count";
    save("box-prompt");
    RealTime::step(2000);
    tap("recharge");
    EXPECT_EQ(shown(), "pay");
    EXPECT_FALSE(isReadable("只要充值任意金额即可"));
    EXPECT_TRUE(boxWaits());
    closeWindow();
    EXPECT_TRUE(isReadable("01:59"));
    report(6);

    restart();
    enter();
    ASSERT_TRUE(sees("宝箱消费"));
    step(8);
    save("box-in-city");
    tap("宝箱消费");
    settle();
    server().switches.next = Mishap::Refused;
    tap("豪华打开");
    ASSERT_TRUE(reads("服务器繁忙"));
    EXPECT_TRUE(boxWaits());
    readOn();
    const int pills = player().items(1111089);
    tap("豪华打开");
    ASSERT_TRUE(reads("你获得了"));
    EXPECT_EQ(player().items(1111089), pills + 1);
    EXPECT_EQ(shown(), "");
    EXPECT_FALSE(boxWaits());
}

TEST_F(Promotions, ABoxThatWasOpenedUnheardLeavesTheCityAndAnExpiredOneStaysShut) {
    earnBox();
    closeWindow();
    EXPECT_TRUE(isReadable("即可回到宝箱界面"));
    step(3);
    tap("宝箱消费");
    settle();
    server().switches.next = Mishap::Cut;
    tap("普通打开");
    reconnect();
    EXPECT_TRUE(until([&] { return !boxWaits(); }));
    settle();
    EXPECT_TRUE(reads("服务器没有回应")) << "what was lost with the line is told now";
    readOn();

    earnBox();
    server().switches.clockShift += 2 * 60 * 60;
    const int keys = player().items(1111109);
    tap("普通打开");
    EXPECT_TRUE(reads("已过期"));
    EXPECT_EQ(player().items(1111109), keys);
}

TEST_F(Promotions, APaymentThatArrivesLateEndsTheBoxsDemandForOne) {
    earnBox();
    tap("豪华打开");
    ASSERT_TRUE(reads("只要充值任意金额即可"));
    report(6);
    readOn();
    EXPECT_FALSE(isReadable("只要充值任意金额即可"));

    const int pills = player().items(1111089);
    server().switches.next = Mishap::Lost;
    tap("豪华打开");
    EXPECT_TRUE(until([&] { return shown().empty(); })) << "no empty window stays behind";
    EXPECT_EQ(player().items(1111089), pills + 1);
}

TEST_F(Promotions, WhateverIsPushedOfABoxItsWindowKeepsTheContents) {
    earnBox();
    for (const Value& state : {Value(7000), Value(1), Value(0), Value(Value::array())}) {
        player().push(
            SceneCmd::PUSH_DEST, SceneCmd::UPDATE_USER_INFO,
            Value::object(
                {{"list", Value::array({Value::object({{"type", "box_consume"}, {"value", state}})})}}));
        settle();
        EXPECT_EQ(shown(), "boxConsume");
    }
    tap("普通打开");
    EXPECT_TRUE(reads("你获得了"));
    EXPECT_FALSE(boxWaits());
}

TEST_F(Promotions, AfterABoxThatRanOutTheNextIsOffered) {
    player().spend("gold", 500);
    ASSERT_TRUE(sees("宝箱消费"));
    server().switches.clockShift += 2 * 60 * 60;
    ModuleManager::tell("scene", "showOffer", Value::object({{"name", "宝箱消费"}, {"seconds", 0}}));
    player().spend("gold", 500);
    EXPECT_TRUE(sees("宝箱消费"));
}
