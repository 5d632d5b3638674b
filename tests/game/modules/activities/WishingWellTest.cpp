/*
 * Plays the wishing page against the local server and judges it by the texts and buttons on
 * screen. The server's behaviour is steered beforehand, by switches for the next request or by
 * rewriting the OPEN_WISH reply. The rewriting functions read a local variable, so a test changes
 * that variable and opens the page again to see the new state.
 */
#include "game/modules/pay/PaymentTest.h"
#include "game/net/cmd/WishingCmd.h"

using namespace game;
using localserver::RequestFault;

namespace {

constexpr int WELL_PAGE = 28;

struct Well : PaymentTest {};

}  // namespace

TEST_F(Well, AWishReturnsMoreThanItsPriceAndCanBeRepeatedAfterAFailure) {
    openPage(WELL_PAGE);
    ASSERT_TRUE(waitForText(">20</font>"));
    save("wishing-well");
    const int gold = user().gold;
    server().switches.nextRefusal = "公主睡着了";
    tap("wish");
    ASSERT_TRUE(waitForText("公主睡着了"));
    waitForMessageToClose();
    EXPECT_TRUE(find<Button>("wish")->isEnabled());

    tap("wish");
    ASSERT_TRUE(waitForText("你获得了"));
    step(0.3);
    save("wishing-well-granted");
    EXPECT_GT(user().gold, gold);
    waitForMessageToClose();
    tap({480, 600});
    ASSERT_TRUE(waitForText(">50</font>"));
    EXPECT_TRUE(isReadable(">4</font>"));
    // 10 gold is less than the price of 50 that the page shows by now.
    player().set("gold", 10);
    tap("wish");
    EXPECT_TRUE(waitForText("元宝不足"));
    waitForMessageToClose();

    server().switches.nextFault = RequestFault::Lost;
    player().set("gold", 1000);
    tap("wish");
    step(20.5);
    EXPECT_TRUE(waitForText("服务器没有回应"));
    EXPECT_TRUE(waitForText(">100</font>"))
        << "the wish was granted without a reply, so the page must show the next price";
    EXPECT_TRUE(waitUntil([&] { return find<Button>("wish")->isEnabled(); }));
}

TEST_F(Well, TheRemainingTimeIsShownInItsTwoLargestUnits) {
    int seconds = 0;
    // The variable is captured by reference, so each later assignment takes effect with the next
    // reply.
    changeReplies(WishingCmd::OPEN_WISH, [&](Value& state) { state.set("act_left_time", seconds); });
    // 90061 is 86400 + 3600 + 61, so a day and an hour are shown and the rest is dropped. A zero
    // in the second unit stays visible.
    for (const auto& [secondsLeft, words] : {std::pair(90061, "1天1小时"),
                                             {86400, "1天0小时"},
                                             {3600, "1小时0分"},
                                             {3599, "59分59秒"},
                                             {0, "活动已结束"}}) {
        seconds = secondsLeft;
        ModuleManager::closeAllModule();
        openPage(WELL_PAGE);
        EXPECT_TRUE(isReadable(words)) << words;
    }
    // This relies on 0 being the last case of the loop.
    EXPECT_FALSE(find<Button>("wish")->isEnabled());
    seconds = 3;
    openPage(WELL_PAGE);
    EXPECT_TRUE(waitUntil([&] { return find<Button>("wish")->isEnabled(); }));
    // The time runs out while the page stays open, without a new reply.
    step(4);
    EXPECT_TRUE(isReadable("活动已结束"));
    EXPECT_FALSE(find<Button>("wish")->isEnabled());
}

TEST_F(Well, TheMessagesScrollOnAfterTheServerHasReplacedThem) {
    int newest = 12;
    changeReplies(WishingCmd::OPEN_WISH, [&](Value& state) {
        state.set("announce_list", Value::array());
        // The newest line comes first: 12 down to 1, and later 100 down to 89, so the two lists
        // share no line.
        for (int line = newest; line > newest - 12; --line)
            state["announce_list"].append("第" + std::to_string(line) + "条");
    });
    openPage(WELL_PAGE);
    EXPECT_TRUE(isReadable("第8条"));
    EXPECT_FALSE(isReadable("第10条"));
    step(5);
    EXPECT_TRUE(isReadable("第12条"));
    newest = 100;
    openPage(WELL_PAGE);
    step(13);
    EXPECT_TRUE(isReadable("第100条"));
}
