#include "game/modules/pay/Paying.h"
#include "game/net/cmd/CardSetCmd.h"

using namespace game;
using localserver::Mishap;

namespace {

struct Lottery : Paying {
    Lottery() {
        player().user().set("level", 60);
        // The city has already loaded the lottery, when the player had no VIP level yet. With the new level,
        // the server prepares it again.
        player().user().set("vip_lv", 2);
    }

    void open() {
        ModuleManager::openByName("luckyDraw", false);
        settle();
    }
    Value cardAt(int place) { return find<kit::ListCell>("lottery" + std::to_string(place))->data(); }
    void turn(int place) {
        tap(("lottery" + std::to_string(place)).c_str());
        settle();
    }
    bool isReady() { return find<Button>("startDraw")->isEnabled(); }
};

}  // namespace

TEST_F(Lottery, ADealIsShuffledTurnedAndPaidForUntilMidnight) {
    open();
    ASSERT_TRUE(isReady());
    EXPECT_FALSE(cardAt(9).isNone());
    save("lottery-ready");
    turn(3);
    EXPECT_EQ(requests(CardSetCmd::DEST, CardSetCmd::LOTTERY_PROC), 0)
        << "a card in the game only shows its tip";
    tap({5, 5});
    step(0.5);

    tap("startDraw");
    step(1.2);
    save("lottery-gather");
    tap("lottery5");
    step(1.5);
    save("lottery-deal");
    step(1.5);
    EXPECT_EQ(requests(CardSetCmd::DEST, CardSetCmd::LOTTERY_PROC), 0) << "nobody draws from a stack";
    EXPECT_TRUE(cardAt(5).isNone());
    EXPECT_FALSE(isReady());

    const int gold = user().gold;
    tap("lottery7");
    ASSERT_TRUE(until([&] { return !cardAt(7).isNone(); }));
    tapAtOnce("lottery7");
    settle();
    EXPECT_TRUE(isFree()) << "a double click opens no tip over the card";
    tap("lottery2");
    ASSERT_TRUE(until([&] { return !cardAt(2).isNone(); }));
    tapAtOnce("lottery0");
    settle();
    EXPECT_TRUE(cardAt(0).isNone());
    EXPECT_EQ(user().gold, gold) << "two cards are free, and nobody pays a price that he had no time to read";
    step(1);
    save("lottery-turned");
    EXPECT_TRUE(isReadable("20"));
    turn(0);
    EXPECT_EQ(user().gold, gold - 20);
    EXPECT_TRUE(isReadable("40"));
    server().switches.refuseNext = "稍后再试";
    turn(1);
    EXPECT_TRUE(reads("稍后再试"));
    EXPECT_TRUE(cardAt(1).isNone());

    readOn();
    closeWindow();
    server().switches.clockShift += DAY;
    open();
    EXPECT_TRUE(isReady());
    EXPECT_FALSE(cardAt(1).isNone());
}

TEST_F(Lottery, AtMidnightTheOpenWindowShowsTheNewCards) {
    open();
    tap("startDraw");
    step(4.5);
    turn(7);
    closeWindow();
    open();
    EXPECT_EQ(find("lottery7")->scaleX(), 1) << "it was turned before";
    server().switches.clockShift += DAY;
    turn(2);
    EXPECT_TRUE(reads("请先开始抽奖"));
    ASSERT_TRUE(until([&] { return isReady(); }));
    EXPECT_FALSE(cardAt(2).isNone());
}

TEST_F(Lottery, ARefusedStartLeavesTheCardsInTheGame) {
    open();
    server().switches.refuseNext = "稍后再试";
    tap("startDraw");
    step(4.5);
    EXPECT_TRUE(isReady());
    for (int place = 0; place < 10; ++place)
        EXPECT_FALSE(cardAt(place).isNone()) << place;
    // The player closes the window while the cards are shuffled.
    tap("startDraw");
    step(1.5);
    closeWindow();
    open();
    EXPECT_FALSE(isReady());
    EXPECT_TRUE(cardAt(0).isNone());
}
