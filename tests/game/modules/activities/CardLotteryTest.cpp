/*
 * Runs the card lottery window against a local server and checks what the player sees and what he
 * pays. The tests open the window, start the draw, let the shuffle run and tap cards by slot. A
 * card that lies face down has no data, so the tests read the state of the table from the cells.
 * They compare it with the player's gold and with the number of requests.
 */
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/modules/pay/PaymentTest.h"
#include "game/net/cmd/CardSetCmd.h"

using namespace game;
using localserver::RequestFault;

namespace {

struct Lottery : PaymentTest {
    Lottery() {
        player().userData().set("level", 60);
        // At sign-in, the city has already requested the lottery, for a player without a VIP level. Because
        // the level is new, the server prepares the lottery again when the test opens it.
        player().userData().set("vip_lv", 2);
    }

    void open() {
        ModuleManager::openByName("luckyDraw", false);
        waitForServer();
    }
    // Returns none while the card lies face down. The slots run from 0 to 9.
    Value cardAt(int slot) { return find<kit::ListCell>("lottery" + std::to_string(slot))->data(); }
    void turnCardOver(int slot) {
        tap(("lottery" + std::to_string(slot)).c_str());
        waitForServer();
    }
    bool canStart() { return find<Button>("startDraw")->isEnabled(); }
};

}  // namespace

TEST_F(Lottery, TwoCardsAreFreeEachDayAndTheOthersCostGold) {
    open();
    ASSERT_TRUE(canStart());
    EXPECT_FALSE(cardAt(9).isNone());
    save("lottery-ready");
    turnCardOver(3);
    EXPECT_EQ(requestCount(CardSetCmd::LOTTERY_PROC), 0)
        << "before the start, a tap on a card must only show its tip";
    tap({5, 5});
    step(0.5);

    // The shuffle is watched in three parts, 1.2 + 1.5 + 1.5 = 4.2 seconds, with a tap on a card
    // after the first part.
    tap("startDraw");
    step(1.2);
    save("lottery-gather");
    tap("lottery5");
    step(1.5);
    save("lottery-deal");
    step(1.5);
    EXPECT_EQ(requestCount(CardSetCmd::LOTTERY_PROC), 0)
        << "a card must not be turned over while the cards are being shuffled";
    EXPECT_TRUE(cardAt(5).isNone());
    EXPECT_FALSE(canStart());

    const int gold = user().gold;
    // Slots 7 and 2 use up both free cards, so slot 0 is the third card and the first one with a
    // price.
    tap("lottery7");
    ASSERT_TRUE(waitUntil([&] { return !cardAt(7).isNone(); }));
    tapImmediately("lottery7");
    waitForServer();
    EXPECT_TRUE(isUncovered()) << "a double click must not open a tip over the card";
    tap("lottery2");
    ASSERT_TRUE(waitUntil([&] { return !cardAt(2).isNone(); }));
    tapImmediately("lottery0");
    waitForServer();
    EXPECT_TRUE(cardAt(0).isNone());
    EXPECT_EQ(user().gold, gold)
        << "the third card costs gold, so a quick tap must not buy it before its price can be read";
    step(1);
    save("lottery-turned");
    EXPECT_TRUE(isReadable("20"));
    // The price has now been on the screen for a second, so the same tap counts. It costs 20, and
    // the next price rises to 40.
    turnCardOver(0);
    EXPECT_EQ(user().gold, gold - 20);
    EXPECT_TRUE(isReadable("40"));
    server().switches.nextRefusal = "稍后再试";
    turnCardOver(1);
    EXPECT_TRUE(waitForText("稍后再试"));
    EXPECT_TRUE(cardAt(1).isNone());

    waitForMessageToClose();
    closeWindow();
    server().switches.clockShiftSeconds += SECONDS_PER_DAY;
    open();
    EXPECT_TRUE(canStart());
    EXPECT_FALSE(cardAt(1).isNone());
}

TEST_F(Lottery, AHigherVipLevelBringsMoreFreeCardsAtOnce) {
    open();
    tap("startDraw");
    step(4.5);
    const auto turnOver = [this](int first, int last) {
        for (int slot = first; slot <= last; ++slot) {
            turnCardOver(slot);
            // The pause matters for cards with a price, because a tap right after another card was
            // turned over does not buy one.
            step(1);
        }
    };
    // Slots 0 and 1 are free at VIP level 2, and slot 2 costs 20. Level 10 then leaves four free
    // cards, for slots 3 to 6. Until then one card has cost gold, so slots 7 to 9 cost 40, 60 and
    // 80.
    turnOver(0, 2);
    const int gold = user().gold;
    player().set("vip_lv", 10);
    closeWindow();
    open();
    save("lottery-new-level");
    EXPECT_FALSE(cardAt(0).isNone()) << "the cards must stay on the table";
    EXPECT_TRUE(isReadable("免费翻牌次数：" + coloured(Ink::GOOD, "4")));
    turnOver(3, 6);
    EXPECT_EQ(user().gold, gold);
    turnOver(7, 9);
    EXPECT_EQ(user().gold, gold - 40 - 60 - 80) << "only the cards that have cost gold may raise the price";
    EXPECT_TRUE(isReadable("元宝翻牌次数：" + coloured(Ink::BAD, "0"))) << "all cards are turned over";
}

TEST_F(Lottery, TheLastCardStaysVisibleIfItEndsTheGame) {
    open();
    tap("startDraw");
    step(4.5);
    changeReplies(CardSetCmd::LOTTERY_PROC, [](Value& reply) { reply.set("proc_flag", 1); });
    turnCardOver(4);
    EXPECT_TRUE(canStart());
    EXPECT_FALSE(cardAt(4).isNone());
    EXPECT_TRUE(cardAt(3).isNone())
        << "among all cards of the game, nobody would find the one that he has won";
}

TEST_F(Lottery, AtMidnightTheOpenWindowShowsTheNewCards) {
    open();
    tap("startDraw");
    step(4.5);
    turnCardOver(7);
    closeWindow();
    open();
    EXPECT_EQ(find("lottery7")->scaleX(), 1)
        << "this card was already turned over, so it must not be in the middle of a movement";
    server().switches.clockShiftSeconds += SECONDS_PER_DAY;
    // The window still shows yesterday's game. The server refuses this tap, and the window must
    // then load the new cards, which lie face up until the next start.
    turnCardOver(2);
    EXPECT_TRUE(waitForText("请先开始抽奖"));
    ASSERT_TRUE(waitUntil([&] { return canStart(); }));
    EXPECT_FALSE(cardAt(2).isNone());
}

TEST_F(Lottery, AfterARefusedStartAllCardsAreVisibleAgain) {
    open();
    server().switches.nextRefusal = "稍后再试";
    tap("startDraw");
    step(4.5);
    EXPECT_TRUE(canStart());
    for (int slot = 0; slot < 10; ++slot)
        EXPECT_FALSE(cardAt(slot).isNone()) << slot;
    // The player closes the window while the cards are shuffled.
    tap("startDraw");
    step(1.5);
    closeWindow();
    open();
    EXPECT_FALSE(canStart());
    EXPECT_TRUE(cardAt(0).isNone());
}
