// Tests for the rewards that the player gets for topping up and for spending gold.
#include "game/modules/pay/PaymentTest.h"
#include "game/net/cmd/AdventureCmd.h"
#include "game/net/cmd/BuyoneCmd.h"
#include "game/net/cmd/SceneCmd.h"
#include "game/net/cmd/VipCmd.h"
#include "localserver/Calendar.h"
#include "localserver/player/Mailbox.h"
#include "localserver/player/Payments.h"

using namespace game;
using localserver::RequestFault;

namespace {

// Runs the whole game against a local server and checks what the player gets for paying and for
// spending gold: VIP gifts, a daily chest, rewards for days with a payment, a fund, exchanged
// points and timed boxes. A test usually changes the player on the server first, then opens a
// window and compares the texts, the client's numbers and the server's numbers. Days and hours
// pass by shifting the server's clock. Where a button is no longer offered, a test calls the
// server's handler directly, to prove that the server refuses too.
constexpr int VIP_PAGE = 2, CHEST_PAGE = 5, EXCHANGE_PAGE = 32, DAYS_PAGE = 35;

struct Promotions : PaymentTest {
    // Takes gold, not a price, and writes the payment straight into the server's records under the
    // server's current date, so a shifted clock also shifts the payment. The VIP level is updated
    // second because the payment must already be recorded by then.
    void topUp(int gold) {
        localserver::recordPayment(player(), {gold, localserver::today(server())});
        localserver::updateVipLevel(server(), player());
    }
    // Spends enough gold to get a treasure box, and opens the window of this box.
    void earnBox() {
        player().spend("gold", 500);
        // The icon comes some time after the gold is spent, so the tap has to wait for it.
        ASSERT_TRUE(waitForObject("宝箱消费"));
        tap("宝箱消费");
        waitForServer();
    }
    bool isBoxInCity() { return find("宝箱消费")->isVisible(); }
};

}  // namespace

TEST_F(Promotions, EveryVipLevelSendsItsGiftsByMailOnce) {
    openPage(VIP_PAGE);
    ASSERT_TRUE(waitForText("1 / 10"));
    EXPECT_TRUE(isReadable("VIP1特权:"));
    EXPECT_TRUE(isReadable("2万"));
    EXPECT_FALSE(find<Button>("left")->isEnabled());
    save("vip-levels");
    tap("right");
    EXPECT_TRUE(waitForText("VIP2特权:"));

    // 99979 gold is one short of level 9. One more makes 99980, and the page then asks for another
    // 100000, so level 10 begins at 199980. The later top-up of 100000 reaches that exactly.
    topUp(99979);
    EXPECT_EQ(player().number("vip_lv"), 8);
    topUp(1);
    openPage(VIP_PAGE);
    EXPECT_TRUE(waitForText("再充值100000元宝，你将永远成为VIP10"));
    EXPECT_TRUE(isReadable("10 / 10"));
    EXPECT_FALSE(find<Button>("right")->isEnabled());

    // Leaves at most two free places, so that the gifts of level 10 do not all fit and the server
    // has to keep the rest for later.
    localserver::Mailbox mailbox(player());
    while (mailbox.freeSpace() > 2)
        mailbox.addLetter({.title = "满", .text = ""});
    topUp(100000);
    openPage(VIP_PAGE);
    EXPECT_TRUE(waitForText("您当前已经是最高VIP等级"));
    save("vip-top");
    mailbox.removeIf([](const Value& letter) { return letter["mtitle"].text() == "满"; });
    // Gives the server time to send the gifts that found no room before.
    step(11);
    // Measured before the attachments are taken, so the difference below is the silver from the
    // VIP letters alone. A gift that was sent twice or got lost would change the sum.
    const int silver = player().number("silver");
    for (const Value& letter : mailbox.letters())
        if (letter["mtitle"].text().starts_with("VIP"))
            mailbox.takeAttachment(letter);
    EXPECT_EQ(player().number("silver") - silver, 10170000);
    EXPECT_EQ(player().cardCount(Card::CAO_CAO), 1)
        << "the gifts of the last VIP level must arrive when the mailbox has room again";
    // At the last level there is no next goal, so the page must show the points by themselves,
    // without a slash and a target.
    server().on.replace(VipCmd::VIP_INFO, [] {
        return localserver::successReply({{"vipInfo", {{"vip_lv", 10}, {"point", 7654321}}}});
    });
    openPage(VIP_PAGE);
    EXPECT_TRUE(waitForText("7654321"));
    EXPECT_FALSE(isReadable("7654321 /"));
    tap("recharge");
    EXPECT_EQ(openFeatureName(), "pay");
}

TEST_F(Promotions, TheTopUpAndTheVipGiftsBothShowHowMuchGoldWasToppedUp) {
    topUp(300);
    openFeature("pay");
    tap("刷新");
    EXPECT_TRUE(waitForText("已到账1笔充值，累计充值300元宝"));
    waitForMessageToClose();
    tap("VIP奖励");
    ASSERT_EQ(openFeatureName(), "vipReward");
    ASSERT_TRUE(waitForText("5万"));
    EXPECT_TRUE(isReadable("300 /980"));
    save("vip-gifts");
    tap("left");
    EXPECT_TRUE(waitForText("2万"));
    EXPECT_FALSE(find("left")->isVisible());

    // Paid while the window of the gifts is open: the total shown next must be 300 + 20 = 320, not
    // the 300 that was read earlier.
    topUp(20);
    tap("前往充值");
    EXPECT_TRUE(waitForText("320 /980"));
    // A level beyond the last one, 10, must lead to the last page instead of running past the end
    // of the gifts.
    player().set("vip_lv", 14);
    openFeature("vipReward");
    EXPECT_TRUE(waitForText("500万"));
    EXPECT_FALSE(find("right")->isVisible());
    tap("VIP特权");
    EXPECT_TRUE(waitForText("VIP10特权:"));
}

TEST_F(Promotions, TheDailyChestOpensOnceADayForVipsOnly) {
    openPage(CHEST_PAGE);
    ASSERT_TRUE(waitForText("您当前还不是VIP"));
    save("vip-chest-none");
    tap("chest");
    tap("前往充值");
    EXPECT_EQ(openFeatureName(), "pay");

    topUp(980);
    const int silver = player().number("silver");
    // The second pass proves that the chest is available again after one day. The silver grows by
    // 12000 per pass: 12000 after day 0 and 24000 after day 1.
    for (const int day : {0, 1}) {
        server().switches.clockShiftSeconds = day * SECONDS_PER_DAY;
        openPage(CHEST_PAGE);
        ASSERT_TRUE(waitForText("可以获得12000"));
        save("vip-chest");
        tap("chest");
        ASSERT_TRUE(waitForText("今日奖励已领取"));
        EXPECT_TRUE(isReadable("你获得了"));
        EXPECT_FALSE(find<Button>("chest")->isEnabled());
        step(0.5);
        save("vip-chest-opened");
        tap({480, 600});
        EXPECT_EQ(user().silver, silver + (day + 1) * 12000);
    }
    // The clock still stands on the second day, whose chest is already open, so the server must
    // answer a further request with result 0.
    EXPECT_EQ((*server().on.find(VipCmd::GET_DAY_REWARD))(player(), {})["result"].toInt(), 0);

    server().on.replace(VipCmd::DAY_VIP_INFO, [] {
        return localserver::successReply(
            {{"listVip", Value::array({Value::object()})}, {"vip_lv", 12}, {"is_get", 1}});
    });
    openPage(CHEST_PAGE);
    EXPECT_TRUE(waitForText("可以获得0"))
        << "the page must show 0 if the server's list does not contain the player's VIP level";
}

TEST_F(Promotions, EachDayWithAPaymentCountsOnce) {
    // Two payments on day 0 and one on day 2 make two days with a payment, which leaves 15 - 2 =
    // 13. Day 1 has none, so the days need not follow each other.
    for (const int day : {0, 0, 2}) {
        server().switches.clockShiftSeconds = day * SECONDS_PER_DAY;
        topUp(60);
    }
    server().switches.clockShiftSeconds = 3 * SECONDS_PER_DAY;
    openPage(DAYS_PAGE);
    ASSERT_TRUE(waitForText("距终极奖励剩余13天"));
    save("pay-days");
    // Rows count from 0 but rewards from day 1: row 2 is the third reward, which two days of
    // payment do not reach.
    EXPECT_FALSE(buttonOf("days", 2, "claim")->isVisible());
    EXPECT_TRUE(isReadable("储值"));

    const int silver = user().silver;
    tap(buttonOf("days", 1, "claim"));
    ASSERT_TRUE(waitForText("已领"));
    EXPECT_TRUE(isReadable("你获得了"));
    EXPECT_EQ(user().silver, silver + 30000);
    tap({200, 600});
    buttonOf("days", 14, "claim");
    step(0.5);
    save("pay-days-last");
    // Day 2 has been claimed, day 3 is not reached yet, and 0 and 16 lie outside the fifteen days.
    // The server must refuse all four.
    for (const int day : {2, 3, 0, 16})
        EXPECT_EQ((*server().on.find(AdventureCmd::GET_CONTINUOUS_PAY))(
                      player(), Value::object({{"day", day}}))["result"]
                      .toInt(),
                  0)
            << day;

    // The reward of day 1 is left unclaimed on purpose. When the round is over, its 20000 silver
    // must arrive without a claim, while the 30000 of day 2 must not be paid again.
    const int before = player().number("silver");
    server().switches.clockShiftSeconds = 30 * SECONDS_PER_DAY;
    openPage(DAYS_PAGE);
    EXPECT_TRUE(waitForText("距终极奖励剩余15天")) << "a new round of fifteen days must begin";
    EXPECT_EQ(player().number("silver"), before + 20000)
        << "the unclaimed reward of the first day must be given when the round ends";
    EXPECT_EQ(localserver::Mailbox(player()).letters()[0]["mtitle"].toText(), "储值奖励");
}

TEST_F(Promotions, TheListScrollsToTheFirstClaimableRewardOrElseToToday) {
    // Opens the page anew, so that the list chooses its position again, and turns this position
    // into a row: 336 / 168 gives row 2. The text stays at 15 - 4 = 11 days in all three calls,
    // because claiming a reward does not change the number of paid days.
    const auto firstVisibleRow = [this] {
        openPage(DAYS_PAGE);
        EXPECT_TRUE(waitForText("距终极奖励剩余11天"));
        const auto* days = find<List>("days");
        constexpr double ROW_HEIGHT = 168;
        return std::lround(days->scrollY() / ROW_HEIGHT);
    };
    for (int day = 0; day < 4; ++day) {
        server().switches.clockShiftSeconds = day * SECONDS_PER_DAY;
        topUp(60);
    }
    // Claims on the server without touching the list, so the scroll position comes from opening
    // the page alone.
    const auto claim = [this](int day) {
        (*server().on.find(AdventureCmd::GET_CONTINUOUS_PAY))(player(), {{"day", day}});
    };
    EXPECT_EQ(firstVisibleRow(), 0);
    for (const int day : {1, 2})
        claim(day);
    // Days 1 and 2 are claimed, so the first claimable reward is that of day 3, in row 2.
    EXPECT_EQ(firstVisibleRow(), 2);
    for (const int day : {3, 4})
        claim(day);
    // All four rewards are claimed and the fifth day has no payment yet. Nothing can be claimed,
    // so the list must go to today, in row 4.
    server().switches.clockShiftSeconds = 4 * SECONDS_PER_DAY;
    EXPECT_EQ(firstVisibleRow(), 4);
    save("pay-days-today");
}

TEST_F(Promotions, TheFundReturnsFiveTimesItsPriceAndThenDisappears) {
    // Reads the client's copy of the activities, which decides what the player is offered, and not
    // the server's data.
    const auto isOffered = [] { return user().activity_reward["list"][1].toInt() == 1; };
    server().switches.nextRefusal = "稍后再试";
    tap("更多");
    ASSERT_TRUE(waitForObject("基金"));
    tapAndWait("基金");
    EXPECT_TRUE(isOffered()) << "the fund must still be offered after the server has refused a request";
    waitForMessageToClose();
    closeWindow();

    // One gold less than the price of 250, to test the exact limit.
    player().set("gold", 249);
    openFeature("fund");
    save("fund");
    tap("buy");
    ASSERT_TRUE(waitForText("您的元宝不足"));
    player().set("gold", 250);
    waitForMessageToClose();
    tap("buy");
    ASSERT_TRUE(waitUntil([&] { return !find("buy")->isVisible(); }));
    EXPECT_FALSE(buttonOf("returns", 5, "claim")->isEnabled());

    // The last return was still locked after the purchase. Level 60 is enough to unlock all six.
    player().userData().set("level", 60);
    for (int row = 0; row < 6; ++row) {
        // Checked before each claim: the fund must stay on offer until the last return has been
        // taken.
        EXPECT_TRUE(isOffered());
        waitForMessageToClose();
        if (row == 1)
            save("fund-bought");
        tap(buttonOf("returns", row, "claim"));
        ASSERT_TRUE(waitUntil([&] { return !buttonOf("returns", row, "claim")->isVisible(); }));
    }
    // The purchase used up all 250 gold, so what the player has now comes from the returns: 5 *
    // 250 = 1250.
    EXPECT_EQ(user().gold, 1250);
    EXPECT_FALSE(isOffered());
}

TEST_F(Promotions, SpendingGoldBringsPointsThatAreExchangedOnSundays) {
    // Moves the clock off a Sunday, because otherwise the result would depend on the day on which
    // the test runs.
    while (localserver::isSunday(server()))
        server().switches.clockShiftSeconds += SECONDS_PER_DAY;
    // Ten gold bring one point and the rest is rounded down: 199 gold show 19 points, one too few
    // for an exchange.
    player().spend("gold", 199);
    openPage(EXCHANGE_PAGE);
    ASSERT_TRUE(waitForText("积分：19"));
    save("pay-exchange");
    tap("exchange");
    EXPECT_TRUE(waitForText("积分点不足"));
    // The client must notice the lack of points itself, without asking the server.
    EXPECT_EQ(requestCount(BuyoneCmd::CHANGE_TWO_FOR_ONE), 0);
    waitForMessageToClose();
    user().level = 19;
    tap("前往军团");
    EXPECT_TRUE(waitForText("20级后开放"));
    waitForMessageToClose();
    user().level = 20;

    // Together 199 + 201 = 400 gold, which makes 40 points, enough for two exchanges. Rounding
    // each spending by itself would give 19 + 20 = 39 and spoil the second one.
    player().spend("gold", 201);
    openPage(EXCHANGE_PAGE);
    tap("exchange");
    EXPECT_TRUE(waitForText("只在每周日开放"));
    waitForMessageToClose();
    while (!localserver::isSunday(server()))
        server().switches.clockShiftSeconds += SECONDS_PER_DAY;
    const int tickets = player().itemCount(Item::GOLD_PACK_TICKET);
    // Two triggers without a frame between them: the second comes before the reply to the first,
    // and both must be carried out.
    find("exchange")->dispatch("triggered");
    find("exchange")->dispatch("triggered");
    EXPECT_TRUE(waitForText("积分：0"));
    EXPECT_EQ(player().itemCount(Item::GOLD_PACK_TICKET), tickets + 2);
}

TEST_F(Promotions, ABoxIsNotLostWhileThePlayerTopsUpToOpenIt) {
    topUp(60);
    earnBox();
    save("box");
    tap("豪华打开");
    ASSERT_TRUE(waitForText("只要充值任意金额即可"))
        << "payments from before the player got the box must not count";
    save("box-prompt");
    RealTime::step(2000);
    tap("recharge");
    EXPECT_EQ(openFeatureName(), "pay");
    EXPECT_FALSE(isReadable("只要充值任意金额即可"));
    // Leaving for the top-up window must not use up the box.
    EXPECT_TRUE(isBoxInCity());
    closeWindow();
    EXPECT_TRUE(isReadable("01:59"));
    reportPayment(6);

    // Both the box and the payment made for it must outlast a restart of the game.
    restart();
    enter();
    ASSERT_TRUE(waitForObject("宝箱消费"));
    step(8);
    save("box-in-city");
    tap("宝箱消费");
    waitForServer();
    // After a refused request the box must still be there, and the next attempt must succeed
    // without another payment.
    server().switches.nextFault = RequestFault::Refused;
    tap("豪华打开");
    ASSERT_TRUE(waitForText("服务器繁忙"));
    EXPECT_TRUE(isBoxInCity());
    waitForMessageToClose();
    const int pills = player().itemCount(Item::EXPERIENCE_PACK);
    tap("豪华打开");
    ASSERT_TRUE(waitForText("你获得了"));
    EXPECT_EQ(player().itemCount(Item::EXPERIENCE_PACK), pills + 1);
    EXPECT_EQ(openFeatureName(), "");
    EXPECT_FALSE(isBoxInCity());
}

TEST_F(Promotions, ABoxWhoseReplyWasLostLeavesTheCityAndAnExpiredBoxStaysClosed) {
    earnBox();
    closeWindow();
    EXPECT_TRUE(isReadable("即可回到宝箱界面"));
    step(3);
    tap("宝箱消费");
    waitForServer();
    // The server opens the box but the connection breaks before the reply. After reconnecting, the
    // client must learn that the box is gone.
    server().switches.nextFault = RequestFault::Cut;
    tap("普通打开");
    reconnect();
    EXPECT_TRUE(waitUntil([&] { return !isBoxInCity(); }));
    waitForServer();
    EXPECT_TRUE(waitForText("服务器没有回应")) << "the player must read that the reply was lost";
    waitForMessageToClose();

    earnBox();
    // A box lasts two hours. Opening it too late must not cost the player a key.
    server().switches.clockShiftSeconds += 2 * 60 * 60;
    const int keys = player().itemCount(Item::COMMON_KEY);
    tap("普通打开");
    EXPECT_TRUE(waitForText("已过期"));
    EXPECT_EQ(player().itemCount(Item::COMMON_KEY), keys);
}

TEST_F(Promotions, WhenTheTimeOfABoxIsOverNobodyIsAskedToTopUpForIt) {
    // The time runs out once while the question is on the screen, and once after the player has
    // gone on to the top-up window, which must then stay open.
    for (const bool isToppingUp : {false, true}) {
        earnBox();
        constexpr int SECONDS_LEFT = 10;
        server().switches.clockShiftSeconds += 2 * 60 * 60 - SECONDS_LEFT;
        // The clock moved after the window had been opened, so the module has to look at the box
        // again to count down the ten seconds that are left.
        ModuleManager::tell("boxConsume", "watch");
        waitForServer();
        tap("豪华打开");
        ASSERT_TRUE(waitForText("只要充值任意金额即可"));
        step(1);
        if (isToppingUp)
            tap("recharge");
        step(SECONDS_LEFT - 1);
        EXPECT_TRUE(waitForText("宝箱已经过期"));
        save(isToppingUp ? "box-expired-top-up" : "box-expired");
        EXPECT_FALSE(isReadable("只要充值任意金额即可"));
        EXPECT_EQ(openFeatureName(), isToppingUp ? "pay" : "");
        EXPECT_FALSE(isBoxInCity());
        waitForMessageToClose();
    }
}

TEST_F(Promotions, ALatePaymentClosesTheQuestionForATopUp) {
    earnBox();
    tap("豪华打开");
    ASSERT_TRUE(waitForText("只要充值任意金额即可"));
    reportPayment(6);
    waitForMessageToClose();
    EXPECT_FALSE(isReadable("只要充值任意金额即可"));

    const int pills = player().itemCount(Item::EXPERIENCE_PACK);
    // The box is opened on the server but the reply never comes. The window must close by itself,
    // and the player must have received the contents exactly once.
    server().switches.nextFault = RequestFault::Lost;
    tap("豪华打开");
    EXPECT_TRUE(waitUntil([&] { return openFeatureName().empty(); }))
        << "the empty window of the box must close";
    EXPECT_EQ(player().itemCount(Item::EXPERIENCE_PACK), pills + 1);
}

TEST_F(Promotions, PushesAboutABoxDoNotEmptyItsOpenWindow) {
    earnBox();
    // Covers a running time, the last second, the end of the time and an empty array instead of a
    // number. None of them may disturb a window that is already open.
    for (const Value& state : {Value(7000), Value(1), Value(0), Value(Value::array())}) {
        player().push(
            SceneCmd::UPDATE_USER_INFO,
            Value::object(
                {{"list", Value::array({Value::object({{"type", "box_consume"}, {"value", state}})})}}));
        waitForServer();
        EXPECT_EQ(openFeatureName(), "boxConsume");
    }
    tap("普通打开");
    EXPECT_TRUE(waitForText("你获得了"));
    EXPECT_FALSE(isBoxInCity());
}

TEST_F(Promotions, ANewBoxIsOfferedAfterAnExpiredOne) {
    player().spend("gold", 500);
    ASSERT_TRUE(waitForObject("宝箱消费"));
    server().switches.clockShiftSeconds += 2 * 60 * 60;
    // Zero seconds end the old offer in the city, so the icon awaited below belongs to the new
    // box.
    ModuleManager::tell("scene", "showOffer", {{"name", "宝箱消费"}, {"seconds", 0}});
    player().spend("gold", 500);
    EXPECT_TRUE(waitForObject("宝箱消费"));
}
