// Tests for topping up: the player pays the price that he has seen, and always reads how the payment has
// ended.
#include "game/manager/BuildSettings.h"
#include "game/manager/PlatformManager.h"
#include "game/modules/pay/Paying.h"
#include "game/net/cmd/AwardCoupleCmd.h"
#include "game/net/cmd/LoginCmd.h"
#include "game/net/cmd/SceneCmd.h"
#include "game/net/cmd/VipCmd.h"
#include "game/platform/ChannelSdk.h"
#include "game/records/common/PayData.h"
#include "localserver/player/Mailbox.h"

using namespace game;

namespace {

constexpr int START = 5000;

struct TopUp : Paying {
    Button* buy(int row) { return buttonOf("packs", row, "buy"); }
    int idAt(int row) { return find<List>("packs")->dataProvider()->at<PayData>(row)->id; }
    void payFor(const Place& button, int price) {
        tap(button);
        ASSERT_TRUE(reads("充值 " + std::to_string(price) + " 元？"));
        tap("支付");
    }
    // From now on, a purchase does not bring twice the gold any more.
    void endTheDouble() {
        player().user().set("first_pay_flag", Value::object({{"flag", 1}}));
        user().first_pay_flag->flag = 1;
    }
};

}  // namespace

TEST_F(TopUp, TheFirstPurchaseOffersABiggerPackAndCountsDouble) {
    tap("red-diamond-more");
    ASSERT_TRUE(reads("再充值60元宝，你将永远成为VIP1"));
    settle();
    EXPECT_FALSE(find("vipFill")->isVisible());
    save("pay-packs");
    tap(buy(1));
    ASSERT_TRUE(reads("充 30"));
    EXPECT_TRUE(isReadable("充 6"));
    save("pay-upsell");
    payFor("maxPrice", 30);
    ASSERT_TRUE(reads("充值成功！"));
    ASSERT_TRUE(reads("您可以领取1倍元宝奖励"));
    EXPECT_FALSE(stage().find("maxPrice"));
    EXPECT_EQ(user().gold, START + 2 * 300 + 15);
    readOn();
    save("pay-award");

    server().switches.refuseNext = "稍后再试";
    tap("takeAward");
    ASSERT_TRUE(reads("稍后再试"));
    readOn();
    tap("takeAward");
    ASSERT_TRUE(reads("获得充值返利300元宝"));
    readOn();
    EXPECT_TRUE(isReadable("再充值680元宝，你将永远成为VIP3"));
    save("pay-go-on");
    tap("继续充值");
    EXPECT_NEAR(find("vipFill")->width(), 24 + 420 * 300 / 980.0, 0.5);

    payFor(buy(2), 30);
    ASSERT_TRUE(reads("继续充值"));
    settle();
    EXPECT_EQ(user().gold, START + 615 + 300 + 315) << "no double and no award the second time";
    EXPECT_FALSE(stage().find("takeAward"));
}

TEST_F(TopUp, CancelledRefusedOrClosedNothingIsPaidAndItIsSaid) {
    endTheDouble();
    open("pay");
    tap(buy(1));
    tap("取消");
    ASSERT_TRUE(reads("支付已取消"));
    tap("知道了");

    DataManager::payMap.at(2)->pay_price = 7;
    payFor(buy(1), 7);
    ASSERT_TRUE(reads("支付失败，没有扣款"));
    save("pay-refused");
    tap("知道了");

    PlatformManager::channelData().isPay = 0;
    tap(buy(2));
    EXPECT_TRUE(reads("充值暂未开放"));
    EXPECT_FALSE(stage().find("sdkWindow"));
    EXPECT_EQ(player().number("gold"), START);
    EXPECT_EQ(report(32, false), 400) << "the month card's price buys no pack";
}

TEST_F(TopUp, APaymentThatTheLineMissedIsToldOnceAfterReconnectingOrRestarting) {
    endTheDouble();
    int gold = START;
    for (const bool restarts : {false, true}) {
        SCOPED_TRACE(restarts);
        const int heard = requests(AwardCoupleCmd::DEST, AwardCoupleCmd::POP_PAY_AWARD_PANEL);
        server().setOpen(false);
        ASSERT_EQ(report(6), 200);
        server().setOpen(true);
        if (restarts) {
            restart();
            enter();
        } else {
            reconnect();
        }
        EXPECT_TRUE(reads("充值成功！"));
        EXPECT_EQ(user().gold, gold += 60);
        step(11);
        EXPECT_EQ(requests(AwardCoupleCmd::DEST, AwardCoupleCmd::POP_PAY_AWARD_PANEL), heard + 1);
    }
    open("pay");
    EXPECT_TRUE(reads("继续充值")) << "it has waited for the window";
}

TEST_F(TopUp, TheChannelRepeatsAnOrderUntilTheServerAnswersAlsoInTheNextRun) {
    std::vector<std::string> told;
    bool isUp = false;
    server().web.route("/shaky", [&](const localserver::WebRequest& request) {
        told.push_back(request["customInfo"]);
        if (isUp)
            return localserver::WebAnswer{told.back()};
        return localserver::WebAnswer{"<html>Welcome to our hotel</html>", told.size() == 1 ? 200 : 503};
    });
    BuildSettings::set("payNotifyUrl", server().web.url("/shaky"));
    endTheDouble();
    open("pay");
    payFor(buy(1), 6);
    ASSERT_TRUE(reads("恢复后会自动到账"));
    tap("知道了");
    tap(buy(1));
    EXPECT_TRUE(reads("上一笔付款还在路上"));
    ASSERT_TRUE(until([&] { return told.size() == 2; }));
    step(0.2);

    ChannelSdk::current().dispose();
    ChannelSdk::setCurrent(nullptr);
    isUp = true;
    restart();
    enter();
    step(7);
    ASSERT_EQ(told.size(), 3u);
    EXPECT_EQ(told.front(), told.back());
}

TEST_F(TopUp, APaymentThatArrivesWhileTheGameLoadsIsToldWithItsBalance) {
    restart();
    signIn();
    const int entries = requests(LoginCmd::DEST, LoginCmd::ENTER_GAME);
    pickServer();
    ASSERT_TRUE(until([&] { return requests(LoginCmd::DEST, LoginCmd::ENTER_GAME) > entries; }));
    ASSERT_FALSE(ModuleManager::getModuleByName("pay"));
    ASSERT_EQ(report(32, true), 200);
    EXPECT_TRUE(reads("充值成功！"));
    EXPECT_EQ(user().gold, START + 600);
    EXPECT_EQ(user().month_reward_data[1].toInt(), 30);
}

TEST_F(TopUp, EveryDayOfTheMonthCardIsPaidAlsoToWhoIsAway) {
    ASSERT_EQ(report(32, true), 200);
    const auto paid = [&] {
        const localserver::Mailbox mailbox(player());
        int sum = 0;
        for (const Value& letter : mailbox.letters())
            sum += letter["mtitle"].text() == "月卡奖励" ? letter["attachment_num"].toInt() : 0;
        return sum;
    };
    beAway(3 * 24);
    EXPECT_EQ(paid(), 300);
    for (const int result : {1, 0})
        EXPECT_EQ(
            (*server().on.find(SceneCmd::MONTH_DEST, SceneCmd::GET_MONTH_REWARD))(player(), {})["result"]
                .toInt(),
            result)
            << "today is his to claim";
    beAway(60 * 24);
    EXPECT_EQ(paid(), 3000);
}

TEST_F(TopUp, AConfirmationThatIsRepeatedIsAnnouncedOnce) {
    int announced = 0;
    gameEvents().on("PaymentArrived", &stage(), [&] { ++announced; });
    server().switches.next = localserver::Mishap::Refused;
    report(6);
    ASSERT_TRUE(
        until([&] { return requests(AwardCoupleCmd::DEST, AwardCoupleCmd::POP_PAY_AWARD_PANEL) == 2; }));
    EXPECT_EQ(announced, 1);
    report(6);
    step(0.5);
    EXPECT_EQ(announced, 2);
}

TEST_F(TopUp, APaymentMadeAsTheServerDiesIsCreditedOnceFromItsFile) {
    localserver::Server::Options options{.file =
                                             testing::TempDir() + "paid" + std::to_string(getpid()) + ".db"};
    auto kept = make<localserver::Server>(options);
    kept->switches.seasoned = true;
    options.port = kept->port();
    options.webPort = kept->web.port();
    const auto endServer = [&] { std::exchange(kept, nullptr)->dispose(); };
    BuildSettings::set("listHost", "127.0.0.1:" + std::to_string(options.webPort));
    BuildSettings::set("payNotifyUrl", kept->web.url("/api/quav/pay_api.php"));
    restart();
    signIn();
    pickServer();
    ASSERT_TRUE(sees("join"));
    tap("join");
    ASSERT_TRUE(sees("月卡"));
    settle();
    open("pay");

    // The server adds the gold, but stops before the channel has received the whole answer.
    kept->web.fail(localserver::WebFault::CutOff, 1, "/api/quav/pay_api.php");
    kept->switches.silent = true;
    payFor(buy(0), 32);
    ASSERT_TRUE(reads("恢复后会自动到账"));
    ASSERT_EQ(kept->players.of("bao")->number("gold"), START + 600);
    endServer();
    ASSERT_TRUE(reads("连接断开"));

    kept = make<localserver::Server>(options);
    reconnect();
    EXPECT_TRUE(reads("充值成功！"));
    EXPECT_TRUE(until([&] { return std::ranges::count(kept->web.asked(), "/api/quav/pay_api.php") == 1; }));
    step(0.5);
    EXPECT_FALSE(stage().find("sdkWindow")) << "the order is neither refused nor still on its way";
    EXPECT_EQ(kept->players.of("bao")->number("gold"), START + 600);
    EXPECT_EQ(user().gold, START + 600);
    EXPECT_EQ(user().month_reward_data[1].toInt(), 30);
    endServer();
    std::remove(options.file.c_str());
}

TEST_F(TopUp, AServerWithoutVipShowsNoneAndOneUnderReviewNoGirl) {
    PlatformManager::channelData().isVip = 0;
    PlatformManager::channelData().isTishen = 1;
    open("pay");
    EXPECT_FALSE(isReadable("VIP"));
    tap(buy(1));
    EXPECT_LT(find("nowPrice")->parent()->width(), 600);
    save("pay-upsell-review");
    payFor("nowPrice", 6);
    ASSERT_TRUE(reads("继续充值"));
    EXPECT_FALSE(isReadable("VIP"));
    readOn();
    save("pay-go-on-plain");
}

TEST_F(TopUp, ANewCatalogueReplacesTheRowsWhileTheyAreShown) {
    endTheDouble();
    DataManager::payMap.clear();
    user().month_reward_data = Value::array({1, 12});
    open("pay");
    EXPECT_TRUE(find<List>("packs")->dataProvider()->isEmpty());
    PlatformManager::PayInit();
    ASSERT_TRUE(reads("招兵买马"));
    EXPECT_EQ(idAt(0), 2);
    EXPECT_EQ(idAt(6), 1);
    EXPECT_FALSE(buy(6)->isEnabled());
    EXPECT_TRUE(isReadable("12天后可购买"));

    DataManager::payMap.clear();
    tap(buy(1));
    EXPECT_TRUE(reads("充值 30 元？")) << "the record on show is paid";
    tap("取消");
}

TEST_F(TopUp, TheMonthCardIsBoughtOnceAndPaysByMailForThirtyDays) {
    endTheDouble();
    open("month");
    save("pay-month");
    tap("claim");
    ASSERT_EQ(shown(), "pay");
    settle();
    payFor(buy(0), 32);
    ASSERT_TRUE(reads("30天后可购买"));
    EXPECT_FALSE(buy(0)->isEnabled());
    EXPECT_EQ(report(32, true), 400);
    EXPECT_EQ(user().gold, START + 300);
    settle();

    const auto goldLetters = [&] {
        return std::ranges::count_if(localserver::Mailbox(player()).letters(), [](const Value& letter) {
            return letter["mtitle"].text() == "月卡奖励";
        });
    };
    for (const auto& [day, answer, letters] :
         {std::tuple{0, "已发送到您的邮箱", 1}, {0, "已经领取", 1}, {29, "已发送到您的邮箱", 2}}) {
        server().switches.clockShift = day * DAY;
        readOn();
        open("month");
        tap("claim");
        ASSERT_TRUE(reads(answer));
        EXPECT_EQ(goldLetters(), letters);
        if (isReadable("立即前往"))
            tap("立即前往");
    }
    readOn();
    open("pay");
    server().switches.clockShift = 30 * DAY;
    EXPECT_TRUE(until([&] { return buy(0)->isEnabled(); }));
}

TEST_F(WidePaying, TheFirstGiftWaitsForAPaymentAndIsGivenOnce) {
    tap("首充奖励");
    settle();
    save("pay-first-gift");
    tap("right");
    step(0.3);
    EXPECT_EQ(find<List>("gifts")->scrollX(), std::min(119.0, find<List>("gifts")->maxScrollX()));
    tap("claim");
    ASSERT_TRUE(reads("完成首次充值即可领取大奖"));
    tap("前往充值");
    EXPECT_EQ(shown(), "pay");
    settle();
    save("pay-packs-wide");
    closeWindow();

    open("payReward");
    report(6);
    readOn();
    const int purses = player().items(1111075);
    tap("claim");
    ASSERT_TRUE(reads("你获得了"));
    step(0.5);
    save("pay-first-taken");
    EXPECT_EQ(shown(), "");
    EXPECT_FALSE(find("首充奖励")->isVisible());
    EXPECT_EQ(user().gold, START + 120 + 100);
    EXPECT_EQ(player().cards(1805), 1);
    EXPECT_EQ(player().items(1111075), purses + 10);
    EXPECT_EQ((*server().on.find(VipCmd::DEST, VipCmd::GET_FIRST_PAY))(player(), {})["result"].toInt(), 0);
}
