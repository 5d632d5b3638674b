// Tests for topping up: the player pays the price that he has seen, and always reads how the payment has
// ended.
#include "game/controls/vip/VipProgress.h"
#include "game/manager/BuildSettings.h"
#include "game/manager/PlatformManager.h"
#include "game/modules/pay/PaymentTest.h"
#include "game/net/cmd/AwardCoupleCmd.h"
#include "game/net/cmd/LoginCmd.h"
#include "game/net/cmd/SceneCmd.h"
#include "game/net/cmd/VipCmd.h"
#include "game/platform/ChannelSdk.h"
#include "game/records/common/PayData.h"
#include "localserver/player/Mailbox.h"
#include "support/ContainsPicture.h"

using namespace game;

namespace {

// Buys packs of gold through the game's top-up window and the payment window of the channel, or
// reports a payment straight to the server. A payment travels in two steps: the channel reports
// the order over HTTP, and the server then credits the gold and tells the game. The tests break
// either step with refused requests, lost connections, restarts or a stopped server. Expected gold
// is counted from the 5000 that the player starts with, so a payment that is lost or credited
// twice shows up in the sum.
constexpr int START_GOLD = 5000;

struct TopUp : PaymentTest {
    Button* buyButton(int row) { return buttonOf("packs", row, "buy"); }
    // The id of the pack in this row. Row and id are different things: the rows change their order
    // when the month card cannot be bought.
    int packIdAt(int row) { return find<List>("packs")->dataProvider()->at<PayData>(row)->id; }
    // Taps a button that leads to a purchase, checks the price in the channel's question, and
    // confirms it. The price is in yuan, not in gold.
    void payFor(const TapTarget& button, int price) {
        tap(button);
        ASSERT_TRUE(waitForText("充值 " + std::to_string(price) + " 元？"));
        tap("支付");
    }
    // From now on, a purchase does not bring twice the gold any more.
    void endDoubleGold() {
        // Set on both sides, because the client has already loaded its own copy and would
        // otherwise go on offering double gold.
        player().userData().set("first_pay_flag", {{"flag", 1}});
        user().first_pay_flag->flag = 1;
    }
};

}  // namespace

TEST_F(TopUp, TheFirstPurchaseOffersABiggerPackAndCountsDouble) {
    tap("red-diamond-more");
    ASSERT_TRUE(waitForText("再充值60元宝，你将永远成为VIP1"));
    waitForServer();
    EXPECT_FALSE(find("vipFill")->isVisible());
    save("pay-packs");
    tap(buyButton(1));
    ASSERT_TRUE(waitForText("充 30"));
    EXPECT_TRUE(isReadable("充 6"));
    save("pay-upsell");
    payFor("maxPrice", 30);
    ASSERT_TRUE(waitForText("充值成功！"));
    ASSERT_TRUE(waitForText("您可以领取1倍元宝奖励"));
    EXPECT_FALSE(stage().find("maxPrice"));
    // The pack for 30 yuan brings 300 gold and 15 extra. The first purchase doubles the 300 but
    // not the 15: 5000 + 600 + 15 = 5615.
    EXPECT_EQ(user().gold, START_GOLD + 2 * 300 + 15);
    waitForMessageToClose();
    save("pay-award");

    // A refused request must leave the award in place, so that the second tap can still take it.
    server().switches.nextRefusal = "稍后再试";
    tap("takeAward");
    ASSERT_TRUE(waitForText("稍后再试"));
    waitForMessageToClose();
    tap("takeAward");
    ASSERT_TRUE(waitForText("获得充值返利300元宝"));
    waitForMessageToClose();
    EXPECT_TRUE(isReadable("再充值680元宝，你将永远成为VIP3"));
    save("pay-go-on");
    tap("继续充值");
    // The bar has a fixed part of 24 and grows by up to 420 with the progress: 300 of 980 gold
    // give 24 + 128.6 = 152.6.
    EXPECT_NEAR(find("vipFill")->width(), 24 + 420 * 300 / 980.0, 0.5);
    player().set("vip_lv", 7);
    waitForServer();
    EXPECT_TRUE(containsPicture(stage(), vipLevelTexture(7))) << "the new level can arrive last";

    payFor(buyButton(2), 30);
    ASSERT_TRUE(waitForText("继续充值"));
    waitForServer();
    // 615 from the first purchase, 300 from the award and 315 from this pack, which is no longer
    // doubled, make 6230 in all.
    EXPECT_EQ(user().gold, START_GOLD + 615 + 300 + 315)
        << "the second purchase must bring neither double gold nor an award";
    EXPECT_FALSE(stage().find("takeAward"));
}

TEST_F(TopUp, APaymentThatFailsCostsNothingAndThePlayerReadsWhy) {
    // Without double gold the bigger pack is not offered, so a tap on a pack leads directly to the
    // channel's question.
    endDoubleGold();
    openFeature("pay");
    tap(buyButton(1));
    tap("取消");
    ASSERT_TRUE(waitForText("支付已取消"));
    tap("知道了");

    // Changes the price in the client alone. The channel asks for 7 yuan, which does not fit the
    // pack on the server, so the server refuses the order and nothing may be charged.
    DataManager::payMap.at(2)->pay_price = 7;
    payFor(buyButton(1), 7);
    ASSERT_TRUE(waitForText("支付失败，没有扣款"));
    save("pay-refused");
    tap("知道了");
    // One failed report makes the channel try again. The second report reaches the server, which
    // refuses the wrong price, and so the payment is returned.
    server().web.failNextRequests(localserver::WebFault::Refuse, 1, "/api");
    payFor(buyButton(1), 7);
    ASSERT_TRUE(waitForText("已付款，但暂时联系不上游戏服务器"));
    ASSERT_TRUE(waitForText("付款已退回"));
    tap("知道了");

    // With payments switched off, the game must stop before it opens the channel's window.
    PlatformManager::channelData().isPay = 0;
    tap(buyButton(2));
    EXPECT_TRUE(waitForText("充值暂未开放"));
    EXPECT_FALSE(stage().find("sdkWindow"));
    EXPECT_EQ(player().number("gold"), START_GOLD);
    EXPECT_EQ(reportPayment(32, false), 400)
        << "the server must refuse the month card's price for a pack of gold";
}

TEST_F(TopUp, APaymentDuringALostConnectionIsAnnouncedOnceAfterwards) {
    endDoubleGold();
    int gold = START_GOLD;
    for (const bool restarts : {false, true}) {
        SCOPED_TRACE(restarts);
        const int requestsBefore = requestCount(AwardCoupleCmd::POP_PAY_AWARD_PANEL);
        // Cuts off the game but not the web side: the report is still answered with 200, so the
        // gold is credited while the player cannot be told.
        server().setOpen(false);
        ASSERT_EQ(reportPayment(6), 200);
        server().setOpen(true);
        if (restarts) {
            restart();
            enter();
        } else {
            reconnect();
        }
        EXPECT_TRUE(waitForText("充值成功！"));
        // The expected sum grows by 60 for the 6 yuan in each pass and carries over to the next
        // one.
        EXPECT_EQ(user().gold, gold += 60);
        // Long enough for a wrongly repeated announcement to show up in the number of requests.
        step(11);
        EXPECT_EQ(requestCount(AwardCoupleCmd::POP_PAY_AWARD_PANEL), requestsBefore + 1);
    }
    openFeature("pay");
    EXPECT_TRUE(waitForText("您可以领取1倍元宝奖励"))
        << "the announcement of the payment must appear when the top-up window opens";
}

TEST_F(TopUp, TheChannelRepeatsAnOrderUntilTheServerConfirmsItEvenAfterARestart) {
    std::vector<std::string> orders, confirmedOrders;
    // Answers first with status 200 but a foreign page, and then with 503. The channel must take
    // neither for a confirmation, so it has to look at the text as well as the status.
    server().web.route("/shaky", [&](const localserver::WebRequest& request) {
        orders.push_back(request["customInfo"]);
        return localserver::WebAnswer{"<html>Welcome to our hotel</html>", orders.size() == 1 ? 200 : 503};
    });
    server().web.route("/working", [&](const localserver::WebRequest& request) {
        confirmedOrders.push_back(request["customInfo"]);
        // Many servers confirm an order with this word. The local server sends the name of the order.
        return localserver::WebAnswer{"success"};
    });
    BuildSettings::set("payNotifyUrl", server().web.url("/shaky"));
    endDoubleGold();
    openFeature("pay");
    payFor(buyButton(1), 6);
    ASSERT_TRUE(waitForText("恢复后会自动到账"));
    tap("知道了");
    // While an order is still unconfirmed, the player must not be able to start a second payment.
    tap(buyButton(1));
    EXPECT_TRUE(waitForText("上一笔付款还在路上"));
    ASSERT_TRUE(waitUntil([&] { return orders.size() == 2; }));
    step(0.2);

    // Removes the channel together with its memory, so after the restart the order can only come
    // from what was stored.
    ChannelSdk::current().dispose();
    ChannelSdk::setCurrent(nullptr);
    // ./play starts each server with another port.
    BuildSettings::set("payNotifyUrl", server().web.url("/working"));
    restart();
    enter();
    step(7);
    // Exactly one entry: the order comes back under the same name as before, and is not sent again
    // once the server has confirmed it.
    EXPECT_EQ(confirmedOrders, std::vector{orders.front()});
}

TEST_F(TopUp, APaymentWhileTheGameLoadsIsAnnouncedAndBringsItsGold) {
    restart();
    signIn();
    // Counted beforehand, because earlier entries into the game are included in the number. The
    // wait below then ends at the moment when the game is entering but the module for payments
    // does not exist yet.
    const int entries = requestCount(LoginCmd::ENTER_GAME);
    pickServer();
    ASSERT_TRUE(waitUntil([&] { return requestCount(LoginCmd::ENTER_GAME) > entries; }));
    ASSERT_FALSE(ModuleManager::getModuleByName("pay"));
    ASSERT_EQ(reportPayment(32, true), 200);
    EXPECT_TRUE(waitForText("充值成功！"));
    // The 300 gold of the month card count double, as this is the first purchase. The card itself
    // then has 30 days left.
    EXPECT_EQ(user().gold, START_GOLD + 600);
    EXPECT_EQ(user().month_reward_data[1].toInt(), 30);
}

TEST_F(TopUp, TheMonthCardAlsoBringsGoldForDaysOnWhichThePlayerWasAway) {
    ASSERT_EQ(reportPayment(32, true), 200);
    const auto goldInMailbox = [&] {
        const localserver::Mailbox mailbox(player());
        int sum = 0;
        for (const Value& letter : mailbox.letters())
            sum += letter["mtitle"].text() == "月卡奖励" ? letter["attachment_num"].toInt() : 0;
        return sum;
    };
    // The card brings 100 gold a day. After three days away, the letters hold 3 * 100, and today's
    // gold is still left for the player to claim.
    returnAfter(3 * 24);
    EXPECT_EQ(goldInMailbox(), 300);
    for (const int result : {1, 0})
        EXPECT_EQ((*server().on.find(SceneCmd::GET_MONTH_REWARD))(player(), {})["result"].toInt(), result)
            << "the player must be able to claim today's gold exactly once";
    // Sixty more days go far beyond the end of the card, so the sum must stop at 30 * 100 = 3000.
    returnAfter(60 * 24);
    EXPECT_EQ(goldInMailbox(), 3000);
}

TEST_F(TopUp, ARepeatedConfirmationOfAPaymentIsAnnouncedOnce) {
    int announcements = 0;
    gameEvents().on("PaymentArrived", &stage(), [&] { ++announcements; });
    // The game's first question about the payment is refused, so it asks a second time. This
    // repetition must not announce the payment again.
    server().switches.nextFault = localserver::RequestFault::Refused;
    reportPayment(6);
    ASSERT_TRUE(waitUntil([&] { return requestCount(AwardCoupleCmd::POP_PAY_AWARD_PANEL) == 2; }));
    EXPECT_EQ(announcements, 1);
    // A new order with its own number, which must be announced even though the price is the same.
    reportPayment(6);
    step(0.5);
    EXPECT_EQ(announcements, 2);
}

TEST_F(TopUp, APaymentIsCreditedOnceIfTheServerStopsBeforeItAnswers) {
    // This test needs a server of its own that it can stop. Its data lies in a file, so that the
    // next server finds the payment, and the process number keeps runs at the same time apart.
    localserver::Server::Options options{.file =
                                             testing::TempDir() + "paid" + std::to_string(getpid()) + ".db"};
    auto otherServer = make<localserver::Server>(options);
    otherServer->switches.areNewPlayersAdvanced = true;
    // The second server must take over the same ports, because the game and the stored order still
    // use the old addresses.
    options.port = otherServer->port();
    options.webPort = otherServer->web.port();
    const auto endServer = [&] { std::exchange(otherServer, nullptr)->dispose(); };
    // Both addresses must be set before the restart, so that the game signs in at the new server.
    BuildSettings::set("listHost", "127.0.0.1:" + std::to_string(options.webPort));
    BuildSettings::set("payNotifyUrl", otherServer->web.url("/api/quav/pay_api.php"));
    restart();
    signIn();
    pickServer();
    ASSERT_TRUE(waitForObject("join"));
    tap("join");
    ASSERT_TRUE(waitForObject("月卡"));
    waitForServer();
    openFeature("pay");

    // The server adds the gold, but stops before the channel has received the whole answer.
    otherServer->web.failNextRequests(localserver::WebFault::CutOff, 1, "/api/quav/pay_api.php");
    // Neither side may learn of the success: the channel gets a broken answer, and the silent
    // server does not tell the game.
    otherServer->switches.isSilent = true;
    payFor(buyButton(0), 32);
    ASSERT_TRUE(waitForText("恢复后会自动到账"));
    ASSERT_EQ(otherServer->players.findOrCreate("bao")->number("gold"), START_GOLD + 600);
    endServer();
    ASSERT_TRUE(waitForText("连接断开"));

    otherServer = make<localserver::Server>(options);
    reconnect();
    EXPECT_TRUE(waitForText("充值成功！"));
    // The list of the new server starts empty, so a count of one means that the channel has
    // repeated the order once and then stopped.
    EXPECT_TRUE(waitUntil(
        [&] { return std::ranges::count(otherServer->web.requestedPaths(), "/api/quav/pay_api.php") == 1; }));
    step(0.5);
    EXPECT_FALSE(stage().find("sdkWindow")) << "the server must have confirmed the repeated order";
    // The gold is the same as before the stop: the server must recognise the order from its file
    // and confirm it without crediting it again.
    EXPECT_EQ(otherServer->players.findOrCreate("bao")->number("gold"), START_GOLD + 600);
    EXPECT_EQ(user().gold, START_GOLD + 600);
    EXPECT_EQ(user().month_reward_data[1].toInt(), 30);
    endServer();
    std::remove(options.file.c_str());
}

TEST_F(TopUp, VipLevelsAndThePictureOfAGirlAreHiddenIfTheChannelWantsIt) {
    // Then no activity offers the gold of the top-up once more.
    server().switches.areAllActivitiesRunning = false;
    PlatformManager::channelData().isVip = 0;
    PlatformManager::channelData().isTishen = 1;
    openFeature("pay");
    EXPECT_FALSE(isReadable("VIP"));
    tap(buyButton(1));
    // Without the picture, the window that offers the bigger pack is narrower.
    EXPECT_LT(find("nowPrice")->parent()->width(), 600);
    save("pay-upsell-review");
    payFor("nowPrice", 6);
    ASSERT_TRUE(waitForText("继续充值"));
    EXPECT_FALSE(isReadable("VIP"));
    waitForMessageToClose();
    save("pay-go-on-plain");
}

TEST_F(TopUp, ANewListOfPacksReplacesTheRowsOfTheOpenWindow) {
    endDoubleGold();
    DataManager::payMap.clear();
    // The card still has 12 days to run, so its pack moves from the first row to the last and
    // cannot be bought.
    user().month_reward_data = Value::array({1, 12});
    openFeature("pay");
    EXPECT_TRUE(find<List>("packs")->dataProvider()->isEmpty());
    // Loads the packs while the window is already open, and its empty list must fill without being
    // opened again.
    PlatformManager::PayInit();
    ASSERT_TRUE(waitForText("招兵买马"));
    EXPECT_EQ(packIdAt(0), 2);
    EXPECT_EQ(packIdAt(6), 1);
    EXPECT_FALSE(buyButton(6)->isEnabled());
    EXPECT_TRUE(isReadable("12天后可购买"));

    // With the map empty, the price can only come from the row that the player sees.
    DataManager::payMap.clear();
    tap(buyButton(1));
    EXPECT_TRUE(waitForText("充值 30 元？")) << "the player must pay the price that the row shows";
    tap("取消");
}

TEST_F(TopUp, TheMonthCardIsBoughtOnceAndBringsGoldByMailForThirtyDays) {
    endDoubleGold();
    openFeature("month");
    save("pay-month");
    tap("claim");
    ASSERT_EQ(openFeatureName(), "pay");
    waitForServer();
    payFor(buyButton(0), 32);
    ASSERT_TRUE(waitForText("30天后可购买"));
    EXPECT_FALSE(buyButton(0)->isEnabled());
    // A second card must be refused while the first one is running, even if the payment does not
    // come from the game's window.
    EXPECT_EQ(reportPayment(32, true), 400);
    EXPECT_EQ(user().gold, START_GOLD + 300);
    waitForServer();

    const auto goldLetters = [&] {
        return std::ranges::count_if(localserver::Mailbox(player()).letters(), [](const Value& letter) {
            return letter["mtitle"].text() == "月卡奖励";
        });
    };
    // The first claim sends a letter, a second one on the same day sends none, and day 29 is the
    // last of the thirty days, counted from 0.
    for (const auto& [day, answer, letters] :
         {std::tuple{0, "已发送到您的邮箱", 1}, {0, "已经领取", 1}, {29, "已发送到您的邮箱", 2}}) {
        server().switches.clockShiftSeconds = day * SECONDS_PER_DAY;
        waitForMessageToClose();
        openFeature("month");
        tap("claim");
        ASSERT_TRUE(waitForText(answer));
        EXPECT_EQ(goldLetters(), letters);
        if (isReadable("立即前往"))
            tap("立即前往");
    }
    waitForMessageToClose();
    openFeature("pay");
    // The card ends while the window is open, and the button must become usable again without
    // reopening it.
    server().switches.clockShiftSeconds = 30 * SECONDS_PER_DAY;
    EXPECT_TRUE(waitUntil([&] { return buyButton(0)->isEnabled(); }));
}

TEST_F(WidePaymentTest, TheGiftForTheFirstPaymentIsGivenOnce) {
    tap("首充奖励");
    waitForServer();
    save("pay-first-gift");
    tap("right");
    step(0.3);
    // One tap moves the list by 119, or to its end if less than that is left.
    EXPECT_EQ(find<List>("gifts")->scrollX(), std::min(119.0, find<List>("gifts")->maxScrollX()));
    tap("claim");
    ASSERT_TRUE(waitForText("完成首次充值即可领取大奖"));
    tap("前往充值");
    EXPECT_EQ(openFeatureName(), "pay");
    waitForServer();
    save("pay-packs-wide");
    closeWindow();

    // The gift's window is already open when the payment arrives, so it has to notice the change
    // by itself.
    openFeature("payReward");
    reportPayment(6);
    waitForMessageToClose();
    const int rewardItems = player().itemCount(Item::COIN_PURSE);
    tap("claim");
    ASSERT_TRUE(waitForText("你获得了"));
    step(0.5);
    save("pay-first-taken");
    EXPECT_EQ(openFeatureName(), "");
    EXPECT_FALSE(find("首充奖励")->isVisible());
    // 6 yuan bring 60 gold, doubled to 120 for the first purchase, and the gift adds another 100.
    EXPECT_EQ(user().gold, START_GOLD + 120 + 100);
    EXPECT_EQ(player().cardCount(atGrade(Card::LU_BU, 5)), 1);
    EXPECT_EQ(player().itemCount(Item::COIN_PURSE), rewardItems + 10);
    EXPECT_EQ((*server().on.find(VipCmd::GET_FIRST_PAY))(player(), {})["result"].toInt(), 0);
}
