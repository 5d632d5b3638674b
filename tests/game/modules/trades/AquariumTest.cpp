/*
 * Drives the aquarium window through the game client and checks it against the local test server:
 * buying fish, letting them grow, paying for fodder and selling. A test opens the window, taps
 * through the helpers of the fixture, moves the clock on with passLongTime, and then compares
 * sprites, money, messages and request counts. Faults, refusals and changed replies are set on the
 * server just before the action that they should hit. The sprites belong to the view, so the
 * helpers look them up again at each call.
 */
#include "game/FeatureGameTest.h"
#include "game/modules/fish/FishView.h"
#include "game/modules/fish/items/FishItemRenderer.h"
#include "game/net/cmd/FishCmd.h"
#include "kit/List.h"
#include "localserver/player/DailyData.h"

using namespace game;
using namespace game::fish;

namespace {

struct Aquarium : FeatureGameTest {
    using FeatureGameTest::FeatureGameTest;
    const auto& fish() { return ModuleManager::view<FishView>()->sprites(); }
    void buyFish(int kind) {
        // The button buys the kind that is selected in the list, so the cell must be tapped first.
        tap(find<List>("lstFishFry")->cellAt(kind));
        tapAndWait("购 入");
    }
    // Raises the event of a tap. A real tap could hit another fish, because fish swim in front of each other.
    void tapFish(std::size_t index) {
        // The event carries the pid of the fish, and the short step lets the window react before
        // the test goes on.
        fish()[index]->dispatch("Tap", fish()[index]->dataVO->pid);
        step(0.2);
    }
};

struct WideAquarium : Aquarium {
    WideAquarium() : Aquarium(1136) {}
};

}  // namespace

// The price is the remaining time divided by 300 seconds and rounded up: 300 seconds cost 1 gold,
// 301 cost 2, and 3600 cost 12. Zero or negative time costs nothing.
TEST(Fodder, CostsOneGoldForEachStartedFiveMinutes) {
    for (const auto& [seconds, price] : {std::pair(-5, 0), {0, 0}, {1, 1}, {300, 1}, {301, 2}, {3600, 12}})
        EXPECT_EQ(fodderPrice(seconds), price) << seconds;
}

TEST_F(Aquarium, AFishGrowsWhileTheWindowIsClosedAndIsSoldOnce) {
    // Draw once, so that the game knows how fast the GPU is. The fish move in smaller steps with a fast one.
    runningProgram().draw();
    openFeature("Fish");
    const int silverBefore = silver();
    buyFish(0);
    tapImmediately("购 入");
    waitForServer();
    ASSERT_EQ(fish().size(), 1u) << "a double click must buy only one fish";
    tapAndWait("sell");
    EXPECT_TRUE(isReadable("没有成熟的鱼！"));
    closeMessages();
    closeWindow();
    step(0.2);
    const double formerX = fish()[0]->x();
    // A fish of kind 0 needs five minutes, so it ripens in this time although the window is
    // closed.
    passLongTime(302);
    EXPECT_EQ(fish()[0]->x(), formerX) << "the fish must not move while the window is closed";

    openFeature("Fish");
    // Still one request: the second opening uses the tank that the client already knows.
    EXPECT_EQ(requestCount(FishCmd::FISH_BOX_LIST), 1);
    EXPECT_TRUE(isVisible("ripeMarker"));
    tapAndWait(fish()[0]);
    EXPECT_TRUE(fish().empty());
    EXPECT_FALSE(isVisible("ripeMarker"));
    // The fish costs 200 silver and sells for 400.
    EXPECT_EQ(silver(), silverBefore - 200 + 400);
    EXPECT_TRUE(waitForText("+ 400"));
    tapAndWait("record");
    EXPECT_TRUE(isReadable("今日收获银币：400"));
    save("aquarium-record");
}

TEST_F(WideAquarium, FodderMakesOneFishOrAllFishRipe) {
    openFeature("Fish");
    for (const int kind : {1, 2, 3, 4, 5})
        buyFish(kind);
    const int goldBefore = gold();
    tapFish(0);
    runningProgram().dispatch("escape");
    EXPECT_TRUE(isUncovered());
    tapFish(0);
    save("aquarium-fodder");
    tapAndWait("购买");
    // Fish 0 is of kind 1. Three gold means that between 601 and 900 seconds were left.
    EXPECT_EQ(gold(), goldBefore - 3);
    buyFish(0);
    EXPECT_TRUE(isVisible("ripeMarker"))
        << "the marker of the ripe fish must stay when the player buys another fish";
    passLongTime(100);
    step(2);
    save("aquarium-1136");

    tapAndWait("oneRipe");
    tapAndWait("购买");
    // One payment feeds all growing fish: 6 + 8 + 10 + 12 for kinds 2 to 5, and 1 for the new fish
    // of kind 0, which has about 200 seconds left. The 3 gold were paid before.
    EXPECT_EQ(gold(), goldBefore - 3 - (6 + 8 + 10 + 12 + 1));
    step(1.2);
    // All fish are ripe now, so the same button must not ask again.
    tapAndWait("oneRipe");
    EXPECT_TRUE(isUncovered());
    tapAndWait("sell");
    save("aquarium-sold");
    EXPECT_TRUE(fish().empty());
}

TEST_F(Aquarium, TheQuestionAboutFodderClosesWhenNoFishNeedsIt) {
    openFeature("Fish");
    buyFish(0);
    buyFish(1);
    tapFish(0);
    ASSERT_FALSE(isUncovered());
    // After 302 seconds kind 0 is ripe, but kind 1 is not. It is still growing after 602 seconds
    // in total and is ripe after 904, which closes the second question.
    passLongTime(302);
    EXPECT_TRUE(isUncovered()) << "the fish that the player wanted to feed is ripe";
    tapAndWait("oneRipe");
    passLongTime(300);
    EXPECT_FALSE(isUncovered()) << "the other fish is still growing";
    passLongTime(302);
    EXPECT_TRUE(isUncovered());
}

TEST_F(Aquarium, NobodyPaysToEmptyTheTankWhenNoMoreFishAreForSaleToday) {
    openFeature("Fish");
    for (int count = 0; count < 10; ++count)
        buyFish(0);
    buyFish(0);
    EXPECT_TRUE(isReadable("水族箱已满"));
    closeMessages();
    // The tank still holds its ten fish. The next message therefore shows that the daily limit is
    // reported in preference to the full tank.
    localserver::ownToday(server(), player(), "aquarium").set("bought", 30);
    buyFish(0);
    EXPECT_TRUE(isReadable("今日养鱼数量已达上限"));
}

TEST_F(Aquarium, ARipeFishCanBeTappedBehindGrowingFish) {
    openFeature("Fish");
    buyFish(0);
    buyFish(1);
    passLongTime(302);
    buyFish(1);
    // Puts all fish on one spot before each frame, so that the ripe one and the two growing ones
    // overlap when the tap comes.
    beforeFrame = [&] {
        for (const auto& sprite : fish())
            sprite->place(400, 150);
    };
    step();
    tapAndWait(fish()[0]);
    beforeFrame = nullptr;
    EXPECT_EQ(requestCount(FishCmd::SELL_FISH), 1);
}

TEST_F(Aquarium, RefusalsLostRepliesAndANightAwayLoseNoFish) {
    openFeature("Fish");
    setMoney(0, 450);
    buyFish(0);
    buyFish(3);
    EXPECT_TRUE(isReadable("元宝不足"));
    closeMessages();
    // The server carries out the purchase, but its reply never arrives. The client must find the
    // second fish by itself.
    server().switches.nextFault = localserver::RequestFault::Lost;
    buyFish(0);
    EXPECT_TRUE(waitForText("服务器没有回应"));
    passLongTime(10);
    EXPECT_EQ(fish().size(), 2u);
    closeMessages();
    server().switches.nextStatus = 1;
    buyFish(1);
    EXPECT_EQ(find<List>("lstFishFry")->selectedIndex(), 1)
        << "the same kind of fish must still be selected for the next attempt";
    closeMessages();
    closeWindow();
    openFeature("Fish");
    EXPECT_EQ(find<List>("lstFishFry")->selectedIndex(), 0);

    returnAfter(24);
    tapAndWait("历练");
    EXPECT_EQ(DataManager::userData->adventure_flag[4].toInt(), 1)
        << "the icon of the aquarium must be marked because of ripe fish";
    openFeature("Fish");
    tapAndWait("sell");
    // 450 silver minus two purchases of 200 leaves 50, and two ripe fish bring 800. The refused
    // purchases cost nothing.
    EXPECT_EQ(silver(), 850);
    tapAndWait("record");
    EXPECT_TRUE(isReadable("今日收获银币：800"));
}

TEST_F(Aquarium, FishCanBeBoughtAndSoldIfTheServerSendsNoListForAnEmptyTank) {
    // The field is removed only when it is empty, so replies for a tank with fish stay as they
    // are.
    for (const Command command : {FishCmd::FISH_BOX_LIST, FishCmd::SELL_FISH})
        changeReplies(command, [](Value& reply) {
            if (reply["fishInfoVO"].isEmpty())
                reply.remove("fishInfoVO");
        });
    openFeature("Fish");
    tapAndWait("购 入");
    EXPECT_EQ(fish().size(), 1u);
    passLongTime(302);
    tapAndWait("sell");
    EXPECT_TRUE(fish().empty());
}

TEST_F(Aquarium, AFishBoughtDuringALostConnectionGrowsBeforeTheWindowOpens) {
    openFeature("Fish");
    server().switches.nextFault = localserver::RequestFault::Cut;
    buyFish(0);
    ASSERT_TRUE(waitForText("连接断开"));
    tap("重连中");
    // The first request came from opening the window, the second comes from the new connection.
    // The purchased fish is thus known before the window opens again.
    ASSERT_TRUE(waitUntil([&] { return requestCount(FishCmd::FISH_BOX_LIST) == 2; }));
    step(0.2);
    ASSERT_FALSE(ModuleManager::showingWindow());
    passLongTime(100);
    openFeature("Fish");
    ASSERT_EQ(fish().size(), 1u);
    // 100 of the 300 seconds have passed, so at most 200 may be left. A higher value would mean
    // that the fish had not grown while the window was closed.
    EXPECT_LE(fish()[0]->intTime(), 200);
    EXPECT_FALSE(isVisible("ripeMarker"));
}

TEST_F(Aquarium, AFishWhosePurchaseGotNoReplyAppearsAtTheNextVisit) {
    openFeature("Fish");
    // Hits all requests for the aquarium and not just the next one, so that loading the tank again
    // after the failed purchase fails as well.
    server().switches.faultOf = [](Command command) {
        return command.dest == FishCmd::DEST ? localserver::RequestFault::Lost
                                             : localserver::RequestFault::None;
    };
    buyFish(0);
    // Wait until the purchase has failed, and also the request for the tank that follows it.
    passLongTime(45);
    EXPECT_TRUE(fish().empty());
    server().switches.faultOf = {};
    closeMessages();
    closeWindow();
    // The client could not load the tank after the purchase, so this opening must bring the fish
    // from the server.
    openFeature("Fish");
    EXPECT_TRUE(waitUntil([&] { return fish().size() == 1; }));
}
