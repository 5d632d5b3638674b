/*
 * Tests the window in which players turn over reward cards after a dungeon. The fixture `Draw`
 * hands card rows straight to the window, records its requests and plays the server's part itself
 * by reporting flipped cards. The tests named `DrawWithoutARoom` run the whole game with a local
 * server instead. `setData` starts a draw, and game time carries it on: the cards lie open, are
 * closed and dealt, can be chosen for a while, and at last the rest are turned over and the window
 * can be closed. The seconds that the tests let pass are therefore tied to this sequence.
 */
#include "game/manager/UpdateManager.h"
#include "game/modules/copy/InDungeons.h"
#include "game/net/cmd/CopyCmd.h"
#include "game/support/GameScreen.h"
#include "localserver/rooms/CardDraw.h"

using namespace game;
using namespace game::copy;

namespace {

/// Creates the rewards of a row, one for each letter. `winner` wins those with a capital letter. The amount
/// on each card is its number in the row, from 1.
Value createRow(std::string_view letters, const std::string& winner) {
    Value row = Value::array();
    for (const char letter : letters) {
        // The size is read before the card is appended, so the first id is 1. "xA" gives card 1
        // without a winner and card 2 won by `winner`; apart from its case, the letter is not
        // kept.
        const int id = static_cast<int>(row.size()) + 1;
        row.append({{"id", id},
                    {"type", UnitRollVO::SILVER},
                    {"itemId", Item::SILVER},
                    {"adwardNum", id},
                    {"userName", std::isupper(letter) ? winner : ""}});
    }
    return row;
}

/// Returns what the six cards show: an amount, "$" with a price, or "-" for a back without a price.
std::string textOf(const DrawCardsListCanvas& row) {
    // The parts are joined without a separator. "$10$101$10$10$10" therefore means two cards for
    // 10, the open card 1 in slot 2, and three more cards for 10.
    std::string words;
    for (int slot = 0; slot < 6; ++slot) {
        const Value entry = row.cell(slot).data();
        words += row.cell(slot).isRevealed() ? entry["item_name"].toText()
                 : entry["isGold"].toInt()   ? "$" + entry["isGold"].toText()
                                             : "-";
    }
    return words;
}

// Sets up one window on a screen of its own. Slots count from 0 and card ids from 1, so card 1 may
// well lie in slot 2.
struct Draw : testing::Test {
    Draw() {
        screen.loadTables();
        // These values belong together with `createRoll`, which stores the player's row under "7"
        // and enters "我" as the winner of its cards.
        DataManager::userData->id = 7;
        DataManager::userData->playerName = "我";
        // Begin a new second. After an earlier test, the clock may have stopped in the middle of one.
        UpdateManager::instance().stopUpdate();
        UpdateManager::instance().startUpdate();
        screen.stage().add(window);
        // Free and paid requests end up in the same list, in the order in which they were sent.
        // Nothing answers them, so a test must call `flip` to confirm a tapped card.
        for (const char* request : {"openFreeCard", "openGoldCard"})
            window->on(request, window.get(), [this](Event& event) { sentRequests.push_back(event.data); });
    }
    ~Draw() override {
        // The body of a destructor runs before the members are destroyed. The window is thus
        // disposed while the screen and the list that its listeners write to still exist.
        window->dispose();
        UpdateManager::instance().stopUpdate();
    }

    // Builds a draw with one row, the player's own. He can buy two cards after his free ones;
    // `openGold` holds the prices in the order of the purchases, so the first costs 10 and the
    // second 20.
    Ref<CardRollVO> createRoll(std::string_view letters, int freeTimes) {
        const auto roll = make<CardRollVO>();
        roll->openTime = 7;
        roll->freeTimes = freeTimes;
        roll->goldTimes = 2;
        roll->openGold = {10, 20, 30, 40};
        roll->unitRolls.set("7", createRow(letters, "我"));
        return roll;
    }
    void passSeconds(double seconds) { screen.passSeconds(seconds); }
    void tap(int slot) { playersRow().cell(slot).dispatch("Tap"); }
    // Stands in for the server's message that a player has turned over card `id` in `slot`.
    // Without a name, it is the user's own flip.
    void flip(int id, int slot, const char* playerName = "我") {
        window->drawCard(
            *Value::object({{"pos", id}, {"posTarget", slot}, {"userName", playerName}}).to<RoomAction>());
    }
    DrawCardsListCanvas& playersRow() { return *window->belowDrawCardsListCanvas; }
    bool canClose() { return window->closeButton()->isVisible(); }

    // Members are created in this order and destroyed in reverse, so the screen exists before the
    // window and outlasts it.
    GameScreen screen;
    const Ref<DrawCardsWin> window = make<DrawCardsWin>();
    std::vector<Value> sentRequests;
};

}  // namespace

TEST_F(Draw, EachPartOfADrawTakesItsTime) {
    const auto roll = createRoll("xAxxBx", 2);
    window->setData(roll, 0);
    passSeconds(3.5);
    EXPECT_TRUE(screen.isReadable("0<font size='24'> 秒后开始翻牌"));
    EXPECT_EQ(textOf(playersRow()), "123456");
    // Passing the same roll again must not restart the draw. The next check comes 3.5 + 2.3 = 5.8
    // seconds after the first call and finds closed cards, while a new draw still shows them after
    // 2.9 seconds.
    window->setData(roll, 0);
    passSeconds(2.3);
    EXPECT_EQ(textOf(playersRow()), "------");
    screen.save("copy-draw-pile");
    passSeconds(1.2);
    tap(0);
    EXPECT_TRUE(sentRequests.empty()) << "a tap must do nothing while the cards are being dealt";
    passSeconds(0.6);
    tap(0);
    // The first request is still unanswered, so this second tap must send nothing. `allowRetry`
    // below lifts that block, and the same slot can be tapped again.
    tap(0);
    ASSERT_EQ(sentRequests.size(), 1u);
    // In "xAxxBx" the player wins cards 2 and 5. A free flip asks for the first of them, whichever
    // slot he taps.
    EXPECT_EQ(sentRequests[0]["x_id"].toInt(), 2);
    window->allowRetry(0);
    tap(0);
    EXPECT_EQ(sentRequests.size(), 2u);

    // Choosing was possible at 7.6 seconds and lasts 7 seconds by `openTime`. At 14.8 seconds the
    // cards are still closed; at 15.3 seconds four of them show a price, which leaves two for the
    // free flips.
    passSeconds(7.2);
    EXPECT_EQ(textOf(playersRow()), "------");
    passSeconds(0.5);
    EXPECT_EQ(std::ranges::count(textOf(playersRow()), '$'), 4);
    window->allowRetry(0);
    tap(0);
    EXPECT_EQ(sentRequests.size(), 2u) << "a tap must do nothing after the time to choose cards has ended";
    passSeconds(2.4);
    EXPECT_FALSE(canClose());
    passSeconds(0.6);
    EXPECT_TRUE(canClose());
}

TEST_F(Draw, ADrawEndsEvenIfTheServerAllowsMoreTime) {
    const auto roll = createRoll("xAxxBx", 2);
    // The window must limit the time by itself. If it trusted this number, the player could not
    // close it for more than eleven days.
    roll->openTime = 1000000;
    window->setData(roll, 0);
    passSeconds(40);
    EXPECT_TRUE(canClose());
}

TEST_F(Draw, TheRoomsNumberDecidesInWhichOrderTheRemainingCardsAreTurnedOver) {
    struct Case {
        int room;
        const char* letters;
        bool flipsFirst;
        const char* expected;
    };
    // In room 1, the won card 2 lands in slot 2 and the others fill the remaining slots in order.
    // A row of two cards leaves four backs, the last two of eight cards find no slot, and an empty
    // row must still come to its end.
    for (const Case& c : {Case{12, "FABxyz", true, "123456"}, Case{1, "xAyzuv", false, "132456"},
                          Case{0, "ABCDEFGH", false, "123456"}, Case{3, "xA", false, "1--2--"},
                          Case{0, "", false, "------"}}) {
        const auto roll = createRoll(c.letters, 9);
        roll->openTime = 1;
        window->setData(roll, c.room);
        passSeconds(8);
        // Card 1 already lies open here, so the automatic turn must leave slot 0 alone and spread
        // the other five cards.
        if (c.flipsFirst)
            flip(1, 0);
        passSeconds(6);
        EXPECT_EQ(textOf(playersRow()), c.expected) << c.letters;
        EXPECT_TRUE(canClose()) << c.letters;
    }
}

TEST_F(Draw, TheClosedCardsShowThePriceOfTheNextFlip) {
    const auto roll = createRoll("Axxxxx", 1);
    roll->unitRolls.set("8", createRow("xxABxx", "她"));
    window->setData(roll, 0);
    passSeconds(8);
    EXPECT_TRUE(screen.isReadable("她"))
        << "the partner's name must be visible although her first card has no winner";
    flip(1, 2);
    EXPECT_EQ(textOf(playersRow()), "$10$101$10$10$10");
    // The single free flip is used up, so this tap asks for a paid card. Such a request names no
    // card id, unlike a free one.
    tap(0);
    EXPECT_FALSE(sentRequests.at(0).has("x_id"));
    flip(5, 0);
    // The row has no card 99. The message must change nothing, so that card 6 can still open in
    // this slot.
    flip(99, 1);
    flip(6, 1);
    // Both purchases are spent. The backs therefore keep the second price, 20, instead of going on
    // to 30, and the next tap sends nothing.
    EXPECT_EQ(textOf(playersRow()), "561$20$20$20");
    tap(3);
    EXPECT_EQ(sentRequests.size(), 1u);

    // The partner's row holds two cards that she wins. Her prices appear after the second flip,
    // although `freeTimes` is 1, because that number counts for the user alone.
    flip(3, 0, "她");
    EXPECT_EQ(textOf(*window->aboveDrawCardsListCanvas), "3-----");
    flip(4, 5, "她");
    EXPECT_EQ(textOf(*window->aboveDrawCardsListCanvas), "3$10$10$10$104");
}

TEST_F(Draw, ACardTappedDuringAFlipIsTurnedOverNextForThePriceThatItShowed) {
    window->setData(createRoll("xAxxBx", 2), 0);
    passSeconds(8);
    tap(0);
    // Slot 0 still waits for its answer, so this tap is remembered and sent as soon as `flip`
    // confirms the first card.
    tap(3);
    ASSERT_EQ(sentRequests.size(), 1u);
    flip(2, 0);
    ASSERT_EQ(sentRequests.size(), 2u);
    EXPECT_EQ(sentRequests[1]["x_pos"].toInt(), 3);
    EXPECT_EQ(sentRequests[1]["x_id"].toInt(), 5);
    tap(4);
    flip(5, 3);
    EXPECT_EQ(sentRequests.size(), 2u)
        << "the card was free when it was tapped, so the player must not pay for it";

    // Tapped again with the price in view, the card is bought. Two free and two paid flips make
    // four requests, so the later tap on slot 2 must add none, not even when the time runs out.
    tap(4);
    flip(1, 4);
    tap(1);
    flip(3, 1);
    EXPECT_EQ(sentRequests.size(), 4u);
    tap(2);
    passSeconds(8);
    EXPECT_EQ(sentRequests.size(), 4u);
    passSeconds(3.5);
    EXPECT_TRUE(canClose()) << "a tap that sent no request must not delay the end of the draw";
}

TEST_F(Draw, TheWindowFitsItsRowsAndShowsThePartnersCareer) {
    const auto room = make<RoomSmallJingVO>();
    room->copyId = 170002;
    room->userList = {make<RoomSmallUnitVO>(8)};
    room->userList[0]->career = 53;
    room->userList[0]->userName = "她";
    window->setRoom(room.get());
    window->setData(createRoll("Axxxxx", 1), 0);
    passSeconds(1);
    screen.save("copy-draw-alone");
    const double heightAlone = window->height();

    const auto rollOfTwo = createRoll("Axxxxx", 1);
    rollOfTwo->unitRolls.set("8", createRow("xxxxxx", ""));
    window->setData(rollOfTwo, 0);
    passSeconds(1);
    screen.save("copy-draw-both");
    EXPECT_TRUE(screen.isReadable("她")) << "a partner without free flips must be named too";
    EXPECT_GT(window->height(), heightAlone + BaseCardItemRenderer::HEIGHT);
    const DisplayObject* partnerCareer = window->find("partnerCalling");
    EXPECT_TRUE(partnerCareer->isVisible());

    window->setRoom(nullptr);
    // A new roll object is needed to begin another draw, although it shares its rows with the one
    // before.
    const auto rollOfStrangers = createRoll("Axxxxx", 1);
    rollOfStrangers->unitRolls = rollOfTwo->unitRolls;
    window->setData(rollOfStrangers, 0);
    EXPECT_FALSE(partnerCareer->isVisible()) << "the partner's career must be hidden if it is not known";
}

TEST_F(Draw, AnEarlierDrawDoesNotDisturbTheNextOne) {
    // The first draw is cut off at different stages: while its cards are being closed, while they
    // are being dealt, and after the time to choose has ended. Timers left over from it would
    // open, close or add cards in the second draw.
    for (const double seconds : {4.5, 6.8, 16.0}) {
        window->setData(createRoll("ABxxxx", 2), 0);
        passSeconds(seconds);
        window->setData(createRoll("xxxxxx", 2), 0);
        passSeconds(2.9);
        EXPECT_EQ(textOf(playersRow()), "123456") << seconds;
        EXPECT_EQ(playersRow().entries().size(), 6u) << seconds;
        EXPECT_FALSE(canClose()) << seconds;
    }
}

TEST(DrawWithoutARoom, TheNextFlipBeginsAfterThePushWithoutWaitingForTheReply) {
    InDungeons game;
    localserver::dealCards(game.server(), {.drops = {"500|S"}, .recipients = {{game.player().id, 2}}});
    game.waitForServer();
    ModuleManager::tell("copy", "LuckyDraw");
    ASSERT_TRUE(game.awaitCards());
    // Slows the server down before the first flip. The card in slot 3 must be open 2.5 seconds
    // after the second call, so it can't depend on the late reply.
    game.server().switches.delaySeconds = 2;
    game.server().switches.nextFault = localserver::RequestFault::Late;
    game.flipCard(2);
    game.flipCard(3);
    game.passSeconds(2.5);
    EXPECT_TRUE(game.drawWindow().belowDrawCardsListCanvas->cell(3).isRevealed());
}

TEST(DrawWithoutARoom, AQuickTapBuysNoCardBeforeItsPriceIsVisible) {
    for (const double pause : {0.05, 0.2, 0.35}) {
        InDungeons game;
        game.player().set("gold", 1000);
        localserver::dealCards(game.server(), {.drops = {"500|S"}, .recipients = {{game.player().id, 2}}});
        game.waitForServer();
        ModuleManager::tell("copy", "LuckyDraw");
        ASSERT_TRUE(game.awaitCards());
        game.step(0.5);
        // Two flips are free, so the third tap would be the first to cost gold. The pauses let it
        // fall at different moments of the flips before it.
        for (int slot = 0; slot < 3; ++slot) {
            game.tapImmediately(&game.drawWindow().belowDrawCardsListCanvas->cell(slot));
            game.step(pause);
        }
        game.step(0.5);
        EXPECT_EQ(game.player().number("gold"), 1000) << pause;
        game.flipCard(5);
        EXPECT_LT(game.player().number("gold"), 1000)
            << "the price is visible now, so a tap must buy the card";
    }
}

TEST(DrawWithoutARoom, TheWindowOpensOnceForEachDrawEvenIfItsCardsArriveLate) {
    InDungeons game;
    // Sends the player cards with one free flip. Each card is worth 500 silver, so the free one
    // and the bought one add up to 1000 below.
    const auto deal = [&] {
        localserver::dealCards(game.server(), {.drops = {"500|S"}, .recipients = {{game.player().id, 1}}});
        game.waitForServer();
    };
    const int silver = DataManager::userData->silver;
    deal();
    EXPECT_FALSE(game.drawWindow().isOnStage());
    ModuleManager::tell("copy", "LuckyDraw");
    ASSERT_TRUE(game.awaitCards());
    game.player().set("gold", 0);
    game.flipCard(2);
    EXPECT_EQ(game.server().lastRequest(CopyCmd::COPY_OPEN_FREE_CARD)["room_id"].toInt(), 0);
    game.flipCard(3);
    EXPECT_TRUE(game.readsMessage("元宝不足"));
    game.player().set("gold", 10);
    game.flipCard(3);
    EXPECT_EQ(DataManager::userData->silver, silver + 1000);
    ASSERT_TRUE(game.awaitDrawEnd());
    game.tapAndWait(game.drawWindow().closeButton());

    // Now the order is reversed: the message comes first and the cards follow. The cards of the
    // finished draw must not open the window again, but the new ones must do so without a second
    // message.
    ModuleManager::tell("copy", "LuckyDraw");
    game.passSeconds(3);
    EXPECT_FALSE(game.drawWindow().isOnStage());
    deal();
    EXPECT_TRUE(game.drawWindow().isOnStage());
    EXPECT_TRUE(game.awaitDrawEnd());
}
