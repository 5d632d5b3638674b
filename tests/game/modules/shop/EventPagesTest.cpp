/*
 * Tests two event pages of the shop: a slot machine that turns credits into cards, and hero packs
 * that also bring fragments. The server's record "packs" holds the points, fragments and won
 * cards, and the tests compare it with the texts and cards on the page. Values written directly
 * into this record bypass the client, so several tests close and reopen the page to load them. The
 * server decides a result when it handles the request, and the reel or the opening of the packs
 * only shows it. That is why interruptions during an animation must cost the player nothing.
 */
#include "Shopping.h"
#include "game/controls/cards/CardTip.h"
#include "game/modules/shop/ShopModel.h"
#include "game/modules/shop/undead/UndeadTearPackageModel.h"
#include "game/net/cmd/WeiboCmd.h"
#include "localserver/player/Mailbox.h"

using namespace game;
using namespace game::shop;
using localserver::RequestFault;
using Cmd = CardSetCmd;

namespace {

const kit::ListCollection& dealtCards() {
    return *ModuleManager::model<UndeadTearPackageModel>()->tenPackDealer->dealtCards;
}

constexpr const char* SLOTS = "积分抽奖";

// Closing all modules first makes the page start afresh, without the state of a running reel.
void reopen(Shopping& played) {
    ModuleManager::closeAllModule();
    played.openFeature("shop");
}

// Inherits the game as well as the fixture, so the tests can call its methods directly. The base
// constructor starts the game, and only then can the event page be opened.
struct EventPacks : testing::Test, Shopping {
    explicit EventPacks(int width = 960) : Shopping("activities", width) { openEventPacks(); }

    int points() { return player().own("packs")["points"].toInt(); }
};

// TEST_F creates its fixture without arguments, so another width needs a type of its own.
struct EventPacksOnAWideScreen : EventPacks {
    EventPacksOnAWideScreen() : EventPacks(1136) {}
};

}  // namespace

TEST(CreditsExchange, TheReelStopsOnTheCardThatWasWon) {
    Shopping played;
    played.tapAndWait(SLOTS);
    played.tapAndWait("pull");
    EXPECT_TRUE(played.isReadable("积分不足"));
    played.passSeconds(2.5);
    played.player().own("packs").set("points", 250);
    reopen(played);
    played.save("shop-slots");
    played.tapAndWait("lever");
    // One pull costs 100 points: 250 - 100 = 150. The price is shown at once, while the reel is
    // still spinning.
    EXPECT_TRUE(played.isReadable("当前英雄积分：150"));
    played.passSeconds(3);
    played.save("shop-slots-spinning");
    played.passSeconds(6);
    const auto& column = dynamic_cast<Container&>(*played.find<Container>("reel")->childAt(0));
    ASSERT_EQ(column.count(), 13);
    // The column holds 13 cards, each 145 high. Moved up by 12 of them, or 1740, it shows the last
    // card, index 12, which must be the one that the server has recorded as won.
    EXPECT_EQ(column.y(), -12 * 145);
    const int won = dynamic_cast<kit::ListCell&>(*column.childAt(12)).data()["id"].toInt();
    EXPECT_EQ(played.player().own("packs")["won" + std::to_string(won)].toInt(), 1);
    EXPECT_FALSE(played.find<kit::Button>("pull")->isEnabled());

    // One second after the reel has stopped, it is cleared. If the player has pulled the lever again before
    // that, the new cards must stay.
    CardTip::close();
    played.tapAndWait("pull");
    played.passSeconds(2);
    // Two seconds are enough for the delayed clearing of the first spin to take place, if it had
    // not been cancelled.
    EXPECT_EQ(column.count(), 13);
    EXPECT_TRUE(played.agreesWithServer());
}

TEST(CreditsExchange, TheLeverWorksAgainAfterALateOrEmptyReply) {
    Shopping played;
    played.tapAndWait(SLOTS);
    played.player().own("packs").set("points", 100);
    played.server().switches.nextFault = RequestFault::Late;
    played.tap("pull");
    reopen(played);
    // The late reply belongs to the page that was closed, so it must not start the reel on the new
    // one.
    EXPECT_FALSE(played.find("reel")->isVisible());
    // This handler returns nothing at all, so the client gets a reply without a card and has to
    // release the lever by itself.
    played.server().on.replace(Cmd::DEST, Cmd::CHANGE_CARD, [] {});
    played.tapAndWait("pull");
    EXPECT_EQ(played.requestCount(Cmd::DEST, Cmd::CHANGE_CARD), 2);
    EXPECT_TRUE(played.find<kit::Button>("pull")->isEnabled());
}

TEST(CreditsExchange, AllCardsReturnWhenThePlayerHasWonEachOfThem) {
    Shopping played;
    // This copy shares its content with the server's record: values set here reach the server, and
    // the points read below include the price of the pull.
    Value kept = played.player().own("packs");
    kept.set("points", 200);
    played.tapAndWait(SLOTS);
    const auto& cards =
        ModuleManager::model<ShopModel>()->creditsExchangeModel->allSlotCardCollection->items();
    ASSERT_EQ(cards.size(), 12u);
    for (const Value& card : cards)
        kept.set("won" + card["id"].toText(), 1);
    played.tapAndWait("pull");
    EXPECT_EQ(kept["points"].toInt(), 100);
    played.passSeconds(11);
    // With all twelve cards won, the pull first makes them all available again and then takes one,
    // which leaves 11.
    EXPECT_EQ(std::ranges::count_if(cards, [](const Value& card) { return card["enabled"].toBool(); }), 11);
}

TEST(CreditsExchange, ALostConnectionWhileTheReelSpinsCostsNoCard) {
    Shopping played;
    played.player().own("packs").set("points", 200);
    played.tapAndWait(SLOTS);
    played.tap("lever");
    played.passSeconds(3);
    played.server().dropConnections();
    played.passSeconds(3);
    played.reconnect();
    ASSERT_TRUE(played.waitUntil([&] { return played.agreesWithServer(); }));
    played.openTab(SLOTS);
    // The pull was paid once, although the connection broke during the spin. The remaining 100
    // points must buy a second one, so the lever can't stay locked.
    EXPECT_TRUE(played.isReadable("当前英雄积分：100"));
    played.tapAndWait("pull");
    EXPECT_TRUE(played.isReadable("当前英雄积分：0"));
}

TEST_F(EventPacks, AHeroPackBringsSixCardsAndAFragment) {
    // One short of the 150 fragments that a card costs. The pack opened below brings the missing
    // one.
    player().own("packs").set("fragments", 149);
    closeWindow();
    openEventPacks();
    passSeconds(1);
    save("shop-event");
    tapAndWait("兑换");
    EXPECT_TRUE(isReadable("碎片不足！"));
    passSeconds(2.5);
    tapAndWait("gold7");
    passSeconds(0.8);
    save("shop-event-tear");
    passSeconds(1.8);
    // After 2.6 seconds the cards are still on their way, so the player can't leave yet. 0.9
    // seconds later he can.
    EXPECT_FALSE(button("返回")->isEnabled());
    passSeconds(0.9);
    save("shop-event-fan");
    const auto quality = [&](const char* name) { return find<BiggerCard>(name)->data()["lv"].toInt(); };
    // The fan is sorted the other way round from the shop's packs: the best card comes last.
    EXPECT_LE(quality("fan1"), quality("fan6"));
    tapAndWait(button("返回"));
    EXPECT_TRUE(isReadable("已拥有：150"));
    tapAndWait("兑换");
    EXPECT_GT(player().cardCount(161), 0);
    EXPECT_TRUE(isReadable("已拥有：0"));
    EXPECT_EQ(points(), 1);
    EXPECT_TRUE(agreesWithServer());
}

TEST_F(EventPacksOnAWideScreen, OtherActivitiesCannotBeOpenedWhileCardsAreShown) {
    for (const char* pack : {"gold7", "ten7"}) {
        tapAndWait(pack);
        passSeconds(2.5);
        // Covers the upper edge of the screen with a grid of taps, x from 90 to 1010 and y from 2
        // to 122. The corner at the top right is left out; closing the window is tested separately
        // below.
        for (double x = 90; x < 1040; x += 40)
            for (double y = 2; y < 125; y += 20)
                if (x < 930 || y > 70)
                    tap({x, y});
        passSeconds(8);
        EXPECT_TRUE(isReadable("英雄卡包") && button("返回")) << pack;
        save(std::string("shop-event-wide-") + pack);
        tapAndWait(button("返回"));
    }
    tapAndWait("gold7");
    tap("close");
    passSeconds(1);
    // Closing the window while a pack opens must leave no feature open, and the page must start
    // normally afterwards.
    EXPECT_EQ(openFeatureName(), "");
    openEventPacks();
    EXPECT_TRUE(button("兑换"));
}

TEST_F(EventPacks, SharingContinuesWhenTheAccountIsConnected) {
    tapAndWait("gold7");
    passSeconds(3.5);
    tapAndWait("share");
    player().own("setting").set("weibo", true);
    player().push(WeiboCmd::PUSH_DEST, WeiboCmd::BINDING_MICROBLOG, Value::object({{"score", 1}}));
    ASSERT_TRUE(waitForText("【"));
    save("shop-event-share");
    const int silver = player().number("silver");
    tapAndWait(button("分享"));
    EXPECT_EQ(player().number("silver"), silver + 500);
}

TEST_F(EventPacks, TheCardsOfTenPacksAppearAfterTheLastPackIsOpened) {
    server().switches.nextRefusal = "活动已结束";
    tapAndWait("ten7");
    // After a refusal the page must return to its start, where the button for the exchange is,
    // instead of waiting for cards.
    EXPECT_TRUE(isReadable("活动已结束") && button("兑换"));
    passSeconds(7);

    tapAndWait("ten7");
    passSeconds(2.7);
    save("shop-event-tearing");
    passSeconds(2.5);
    // After 5.2 seconds the packs are still being opened, so no card may lie in the list. The next
    // five seconds bring all 60, six from each of ten packs.
    EXPECT_TRUE(dealtCards().isEmpty());
    passSeconds(5);
    save("shop-event-ten");
    EXPECT_EQ(dealtCards().size(), 60);

    // The player can't pay for another draw, so the cards of the last draw appear again.
    tapAndWait("继续十连抽");
    EXPECT_TRUE(isReadable("元宝不足") && button("继续十连抽")->isEnabled());
    passSeconds(7);
    EXPECT_EQ(dealtCards().size(), 60);

    player().set("gold", 2700);
    tapAndWait("继续十连抽");
    tapAndWait(button("返回"));
    passSeconds(8);
    // The player went back during the opening, so the cards aren't dealt any more. He still owns
    // them: two paid draws of ten packs make 20 fragments.
    EXPECT_TRUE(dealtCards().isEmpty());
    EXPECT_TRUE(isReadable("已拥有：20"));

    player().set("gold", 2700);
    server().switches.nextFault = RequestFault::Lost;
    tap("ten7");
    passSeconds(21);
    // Only the reply was lost. The server has carried out the third draw, and after the timeout
    // the client must load the new state, 30 fragments, by itself.
    EXPECT_TRUE(isReadable("已拥有：30") && agreesWithServer());
    EXPECT_TRUE(isReadable("服务器没有回应"));
    EXPECT_EQ(points(), 30);
}

TEST_F(EventPacks, ALostConnectionWhileTenPacksAreOpenedCostsNoCard) {
    tap("ten7");
    passSeconds(2);
    server().dropConnections();
    passSeconds(3);
    reconnect();
    ASSERT_TRUE(waitUntil([&] { return agreesWithServer(); }));
    openEventPacks();
    EXPECT_TRUE(isReadable("已拥有：10"));
    player().set("gold", 300);
    tapAndWait("gold7");
    passSeconds(3.5);
    // The interrupted draw must not block the page. The sixth card of a new pack proves that its
    // animation runs to the end.
    EXPECT_TRUE(find("fan6")->isVisible());
}

TEST_F(EventPacks, TheNextSeasonWaitsUntilThePlayerHasSeenHisCards) {
    tapAndWait("gold7");
    passSeconds(3.5);
    // The client only receives the time of day, so a whole week alone would change nothing. It loads the
    // activities again because a new hour has begun.
    server().switches.clockShiftSeconds += (7 * 24 + 1) * 3600;
    passSeconds(12);
    // The new season has begun on the server, but the cards must stay on the screen. Only going
    // back brings the new season with its 0 fragments.
    ASSERT_TRUE(find("fan6")->isVisible());
    tapAndWait(button("返回"));
    EXPECT_TRUE(waitUntil([&] { return isReadable("已拥有：0"); }));
    EXPECT_TRUE(button("兑换"));
}

TEST_F(EventPacks, FragmentsBecomeCardsAndSilverWhenTheActivityEnds) {
    // Files of older versions may contain fragments without a season. These fragments must count in the first
    // season.
    Value(player().savedData()).remove("eventPacks");
    player().own("packs").set("fragments", 320);
    closeWindow();
    openEventPacks();
    EXPECT_TRUE(isReadable("已拥有：320"));
    const int cards = player().cardCount(161), silver = player().number("silver");
    server().switches.areAllActivitiesRunning = false;
    server().switches.clockShiftSeconds += 5 * 24 * 3600;
    // The page is still open from before the end, so this tap is what tells the client that the
    // activity is over.
    tapAndWait("gold7");
    EXPECT_TRUE(isReadable("活动已经结束"));
    // A card costs 150 fragments: 320 give two cards and leave 20, and each of these becomes 1000
    // silver.
    EXPECT_EQ(player().cardCount(161), cards + 2);
    EXPECT_EQ(player().number("silver"), silver + 20 * 1000);
    const Value letter = localserver::Mailbox(player()).letters()[0];
    // The letter must name the full 320 fragments, not the rest of 20.
    EXPECT_NE(letter["text"].toText().find("320个不死碎片"), std::string::npos);
    EXPECT_TRUE(agreesWithServer());
}
