/*
 * Plays the shop's two card activities against the local server: the reel that is paid with
 * points, and the packs that also bring fragments. A test usually prepares the player's "packs"
 * record on the server, reopens the page so that the client loads it, taps, and lets the animation
 * run for a measured time. Many then compare the client's cards and money with the server's. Lost,
 * late, empty and refused replies are set just before the tap that they shall meet. The times
 * follow the animations, so a change of their length also concerns these tests.
 */
#include "ShopGame.h"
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

// Asks the model on every call, so the tests see the cards that are dealt at that moment.
const kit::ListCollection& dealtCards() {
    return *ModuleManager::model<UndeadTearPackageModel>()->tenPackDealer->dealtCards;
}

constexpr const char* SLOT_MACHINE_TAB = "积分抽奖";

// Tests pull the lever right after this without choosing the tab again, so the shop must return to
// the tab that was open before.
void reopen(ShopGame& game) {
    ModuleManager::closeAllModule();
    game.openFeature("shop");
}

// Deriving from the game too lets the tests call its methods directly. The constructor opens the
// page, so every test starts there.
struct ActivityPacks : testing::Test, ShopGame {
    explicit ActivityPacks(int width = 960) : ShopGame("activities", width) { openActivityPacks(); }

    // Reads the server's number, not the one that the client shows.
    int points() { return player().own("packs")["points"].toInt(); }
};

// TEST_F creates its fixture without arguments, so another width needs a class of its own.
struct ActivityPacksOnAWideScreen : ActivityPacks {
    ActivityPacksOnAWideScreen() : ActivityPacks(1136) {}
};

}  // namespace

TEST(CreditsExchange, TheReelStopsOnTheCardThatWasWon) {
    ShopGame game;
    game.tapAndWait(SLOT_MACHINE_TAB);
    game.tapAndWait("pull");
    EXPECT_TRUE(game.isReadable("积分不足"));
    game.passSeconds(2.5);
    // This changes only the server's record, and the page has to be opened again to show it. A
    // pull costs 100, so 250 leaves 150.
    game.player().own("packs").set("points", 250);
    reopen(game);
    game.save("shop-slots");
    game.tapAndWait("lever");
    EXPECT_TRUE(game.isReadable("当前英雄积分：150"));
    game.passSeconds(3);
    game.save("shop-slots-spinning");
    game.passSeconds(6);
    const auto& column = dynamic_cast<Container&>(*game.find<Container>("reel")->childAt(0));
    // The reel ends on its last cell: 13 cells of 145 each are moved up by 12, so cell 12 is in
    // view at y -1740. Its card must be the one that the server has recorded as won.
    ASSERT_EQ(column.count(), 13);
    EXPECT_EQ(column.y(), -12 * 145);
    const int won = dynamic_cast<kit::ListCell&>(*column.childAt(12)).data()["id"].toInt();
    EXPECT_EQ(game.player().own("packs")["won" + std::to_string(won)].toInt(), 1);
    EXPECT_FALSE(game.find<kit::Button>("pull")->isEnabled());

    // One second after the reel has stopped, it is cleared. If the player has pulled the lever again before
    // that, the new cards must stay.
    CardTip::close();
    game.tapAndWait("pull");
    game.passSeconds(2);
    EXPECT_EQ(column.count(), 13);
    EXPECT_TRUE(game.agreesWithServer());
}

TEST(CreditsExchange, TheLeverWorksAgainAfterALateOrEmptyReply) {
    ShopGame game;
    game.tapAndWait(SLOT_MACHINE_TAB);
    game.player().own("packs").set("points", 100);
    // The reply comes after the page has been closed and opened again, so it must not start the
    // new page's reel.
    game.server().switches.nextFault = RequestFault::Late;
    game.tap("pull");
    reopen(game);
    EXPECT_FALSE(game.find("reel")->isVisible());
    // This handler sends no cards. The lever must then be released instead of waiting for a reel
    // that never spins.
    game.server().on.replace(Cmd::CHANGE_CARD, [] {});
    game.tapAndWait("pull");
    EXPECT_EQ(game.requestCount(Cmd::CHANGE_CARD), 2);
    EXPECT_TRUE(game.find<kit::Button>("pull")->isEnabled());

    // The reply holds the points but no list of cards.
    game.server().on.replace(Cmd::CHANGE_CARD_LIST, [] {
        return localserver::successReply(
            {{"pointInfoVO", {{"cur_point", 100}, {"discount", 1}, {"reduce", 80}}}});
    });
    reopen(game);
    game.tapAndWait("pull");
    EXPECT_EQ(game.requestCount(Cmd::CHANGE_CARD), 3) << "the lever must also work without a list of cards";
}

TEST(CreditsExchange, AllCardsReturnWhenThePlayerHasWonEachOfThem) {
    ShopGame game;
    // The Value shares its content with the server's record, so writing to it changes the record,
    // and the price of the pull can be read from it later.
    Value packData = game.player().own("packs");
    packData.set("points", 200);
    game.tapAndWait(SLOT_MACHINE_TAB);
    const auto& cards =
        ModuleManager::model<ShopModel>()->creditsExchangeModel->allSlotCardCollection->items();
    ASSERT_EQ(cards.size(), 12u);
    // With every card marked as won, nothing is left to win, so the pull must bring all 12 back.
    // The card that it wins is then taken out again, which leaves 11.
    for (const Value& card : cards)
        packData.set("won" + card["id"].toText(), 1);
    game.tapAndWait("pull");
    EXPECT_EQ(packData["points"].toInt(), 100);
    game.passSeconds(11);
    EXPECT_EQ(std::ranges::count_if(cards, [](const Value& card) { return card["enabled"].toBool(); }), 11);
}

TEST(CreditsExchange, ALostConnectionWhileTheReelSpinsCostsNoCard) {
    ShopGame game;
    game.player().own("packs").set("points", 200);
    game.tapAndWait(SLOT_MACHINE_TAB);
    game.tap("lever");
    game.passSeconds(3);
    // The pull is already paid when the connection breaks, so 100 of the 200 points must be left.
    // The next pull must cost 100 once more and bring them to 0.
    game.server().dropConnections();
    game.passSeconds(3);
    game.reconnect();
    ASSERT_TRUE(game.waitUntil([&] { return game.agreesWithServer(); }));
    game.openTab(SLOT_MACHINE_TAB);
    EXPECT_TRUE(game.isReadable("当前英雄积分：100"));
    game.tapAndWait("pull");
    EXPECT_TRUE(game.isReadable("当前英雄积分：0"));
}

TEST_F(ActivityPacks, AHeroPackBringsSixCardsAndAFragment) {
    // 兑换 needs 150 fragments. With 149 it is refused, the pack adds the missing one, and the
    // exchange then uses up all 150.
    player().own("packs").set("fragments", 149);
    closeWindow();
    openActivityPacks();
    passSeconds(1);
    save("shop-event");
    tapAndWait("兑换");
    EXPECT_TRUE(isReadable("碎片不足！"));
    passSeconds(2.5);
    tapAndWait("gold7");
    passSeconds(0.8);
    save("shop-event-tear");
    passSeconds(1.8);
    // After 0.8 + 1.8 = 2.6 seconds the cards are still on their way, so the player can't leave
    // yet. At 3.5 seconds the button works.
    EXPECT_FALSE(button("返回")->isEnabled());
    passSeconds(0.9);
    save("shop-event-fan");
    const auto quality = [&](const char* name) { return find<BiggerCard>(name)->data()["lv"].toInt(); };
    // The cards lie in rising order of quality, so the last must be at least as good as the first.
    EXPECT_LE(quality("fan1"), quality("fan6"));
    tapAndWait(button("返回"));
    EXPECT_TRUE(isReadable("已拥有：150"));
    tapAndWait("兑换");
    EXPECT_GT(player().cardCount(Card::ZHUGE_LIANG), 0);
    EXPECT_TRUE(isReadable("已拥有：0"));
    EXPECT_EQ(points(), 1);
    EXPECT_TRUE(agreesWithServer());
}

TEST_F(ActivityPacksOnAWideScreen, OtherActivitiesCannotBeOpenedWhileCardsAreShown) {
    for (const char* pack : {"gold7", "ten7"}) {
        tapAndWait(pack);
        passSeconds(2.5);
        // Taps a grid of 24 columns and 7 rows over the upper part of the screen while the cards
        // are shown. The 12 points from x 930 on and above y 70 are left out.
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
    EXPECT_EQ(openFeatureName(), "");
    openActivityPacks();
    EXPECT_TRUE(button("兑换"));
}

TEST_F(ActivityPacks, SharingContinuesWhenTheAccountIsConnected) {
    tapAndWait("gold7");
    passSeconds(3.5);
    tapAndWait("share");
    // The account is connected on the server first, and the push then tells the client, which must
    // go on with the sharing by itself.
    player().own("setting").set("weibo", true);
    player().push(WeiboCmd::BINDING_MICROBLOG, {{"score", 1}});
    ASSERT_TRUE(waitForText("【"));
    save("shop-event-share");
    const int silver = player().number("silver");
    tapAndWait(button("分享"));
    EXPECT_EQ(player().number("silver"), silver + 500);
}

TEST_F(ActivityPacks, TheCardsOfTenPacksAppearAfterTheLastPackIsOpened) {
    // Only the next request is refused, so the second tap on the same pack succeeds.
    server().switches.nextRefusal = "活动已结束";
    tapAndWait("ten7");
    EXPECT_TRUE(isReadable("活动已结束") && button("兑换"));
    passSeconds(7);

    tapAndWait("ten7");
    passSeconds(2.7);
    save("shop-event-tearing");
    passSeconds(2.5);
    // 5.2 seconds after the tap the packs are still being opened, and no card may show before the
    // last one. Ten packs of six cards make the 60 below.
    EXPECT_TRUE(dealtCards().isEmpty());
    passSeconds(5);
    save("shop-event-ten");
    EXPECT_EQ(dealtCards().size(), 60);

    // The player can't pay for ten more packs, so the cards of the last ten packs appear again.
    tapAndWait("继续十连抽");
    EXPECT_TRUE(isReadable("元宝不足") && button("继续十连抽")->isEnabled());
    passSeconds(7);
    EXPECT_EQ(dealtCards().size(), 60);

    player().set("gold", 2700);
    tapAndWait("继续十连抽");
    // The player leaves while the new packs are being opened. Their cards must not appear later,
    // but their ten fragments count, so 10 + 10 = 20.
    tapAndWait(button("返回"));
    passSeconds(8);
    EXPECT_TRUE(dealtCards().isEmpty());
    EXPECT_TRUE(isReadable("已拥有：20"));

    player().set("gold", 2700);
    // The server carries out the purchase, but its reply never arrives. After the message about
    // the missing answer, the client must still learn of the new fragments, 20 + 10 = 30.
    server().switches.nextFault = RequestFault::Lost;
    tap("ten7");
    passSeconds(21);
    EXPECT_TRUE(isReadable("已拥有：30") && agreesWithServer());
    EXPECT_TRUE(isReadable("服务器没有回应"));
    EXPECT_EQ(points(), 30);
}

TEST_F(ActivityPacks, ALostConnectionWhileTenPacksAreOpenedCostsNoCard) {
    tap("ten7");
    passSeconds(2);
    // The packs are already paid, so their ten fragments must be there after the return. The
    // single pack afterwards shows that the animation runs normally again.
    server().dropConnections();
    passSeconds(3);
    reconnect();
    ASSERT_TRUE(waitUntil([&] { return agreesWithServer(); }));
    openActivityPacks();
    EXPECT_TRUE(isReadable("已拥有：10"));
    player().set("gold", 300);
    tapAndWait("gold7");
    passSeconds(3.5);
    EXPECT_TRUE(find("fan6")->isVisible());
}

TEST_F(ActivityPacks, TheNextSeasonWaitsUntilThePlayerHasSeenHisCards) {
    tapAndWait("gold7");
    passSeconds(3.5);
    // The client only receives the time of day, so a whole week alone would change nothing. It loads the
    // activities again because a new hour has begun.
    server().switches.clockShiftSeconds += (7 * 24 + 1) * 3600;
    passSeconds(12);
    // The new season has begun, but the cards stay until the player leaves them. Only then may the
    // page change and count from 0.
    ASSERT_TRUE(find("fan6")->isVisible());
    tapAndWait(button("返回"));
    EXPECT_TRUE(waitUntil([&] { return isReadable("已拥有：0"); }));
    EXPECT_TRUE(button("兑换"));
}

TEST_F(ActivityPacks, FragmentsBecomeCardsAndSilverWhenTheActivityEnds) {
    // Files of older versions may contain fragments without a season. These fragments must count in the first
    // season.
    Value(player().savedData()).remove("eventPacks");
    player().own("packs").set("fragments", 320);
    closeWindow();
    openActivityPacks();
    EXPECT_TRUE(isReadable("已拥有：320"));
    // Both numbers are read before the activity ends, because the fragments are exchanged without
    // any action of the player.
    const int cards = player().cardCount(Card::ZHUGE_LIANG), silver = player().number("silver");
    server().switches.areAllActivitiesRunning = false;
    server().switches.clockShiftSeconds += 5 * 24 * 3600;
    tapAndWait("gold7");
    EXPECT_TRUE(isReadable("活动已经结束"));
    // 320 fragments make two cards of 150 each. The remaining 20 are paid with 1000 silver each,
    // which is 20000.
    EXPECT_EQ(player().cardCount(Card::ZHUGE_LIANG), cards + 2);
    EXPECT_EQ(player().number("silver"), silver + 20 * 1000);
    const Value letter = localserver::Mailbox(player()).letters()[0];
    EXPECT_NE(letter["text"].toText().find("320个不死碎片"), std::string::npos);
    EXPECT_TRUE(agreesWithServer());
}
