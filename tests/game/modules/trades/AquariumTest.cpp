#include "game/modules/fish/FishView.h"
#include "game/modules/fish/items/FishItemRenderer.h"
#include "game/modules/trades/Trading.h"
#include "game/net/cmd/FishCmd.h"
#include "kit/List.h"

using namespace game;
using namespace game::fish;

namespace {

struct Aquarium : Trading {
    using Trading::Trading;
    const auto& fish() { return ModuleManager::view<FishView>()->sprites(); }
    void buy(int kind) {
        tap(find<List>("lstFishFry")->cellAt(kind));
        press("购 入");
    }
    // Raises the event of a tap. A real tap could hit another fish, because fish swim in front of each other.
    void tapFish(std::size_t place) {
        fish()[place]->dispatch("Tap", fish()[place]->dataVO->pid);
        step(0.2);
    }
};

struct WideAquarium : Aquarium {
    WideAquarium() : Aquarium(1136) {}
};

}  // namespace

TEST(Fodder, CostsAGoldForEveryFiveMinutesBegun) {
    for (const auto& [seconds, price] : {std::pair(-5, 0), {0, 0}, {1, 1}, {300, 1}, {301, 2}, {3600, 12}})
        EXPECT_EQ(fodderPrice(seconds), price) << seconds;
}

TEST_F(Aquarium, AFishRipensBehindTheClosedWindowAndIsSoldOnce) {
    // Draw once, so that the game knows how fast the GPU is. The fish move in smaller steps with a fast one.
    running().draw();
    open("Fish");
    const int before = silver();
    buy(0);
    tapAtOnce("购 入");
    settle();
    ASSERT_EQ(fish().size(), 1u) << "a double click buys one";
    press("sell");
    EXPECT_TRUE(isReadable("没有成熟的鱼！"));
    dismiss();
    closeWindow();
    step(0.2);
    const double restingPlace = fish()[0]->x();
    wait(302);
    EXPECT_EQ(fish()[0]->x(), restingPlace) << "nothing swims where nobody looks";

    open("Fish");
    EXPECT_EQ(requests(FishCmd::DEST, FishCmd::FISH_BOX_LIST), 1);
    EXPECT_TRUE(isShown("ripeMarker"));
    press(fish()[0]);
    EXPECT_TRUE(fish().empty());
    EXPECT_FALSE(isShown("ripeMarker"));
    EXPECT_EQ(silver(), before - 200 + 400);
    EXPECT_TRUE(reads("+ 400"));
    press("record");
    EXPECT_TRUE(isReadable("今日收获银币：400"));
    save("aquarium-record");
}

TEST_F(WideAquarium, FodderRipensOneFishOrAllAndTheMarkerFollowsEveryRipeOne) {
    open("Fish");
    for (const int kind : {1, 2, 3, 4, 5})
        buy(kind);
    const int before = gold();
    tapFish(0);
    running().dispatch("escape");
    EXPECT_TRUE(isFree());
    tapFish(0);
    save("aquarium-fodder");
    press("购买");
    EXPECT_EQ(gold(), before - 3);
    buy(0);
    EXPECT_TRUE(isShown("ripeMarker")) << "a purchase leaves the ripe fish in the tank";
    wait(100);
    step(2);
    save("aquarium-1136");

    press("oneRipe");
    press("购买");
    EXPECT_EQ(gold(), before - 3 - (6 + 8 + 10 + 12 + 1));
    step(1.2);
    press("oneRipe");
    EXPECT_TRUE(isFree());
    press("sell");
    save("aquarium-sold");
    EXPECT_TRUE(fish().empty());
}

TEST_F(Aquarium, ARipeFishTakesTheTapThoughGrowingOnesSwimPast) {
    open("Fish");
    buy(0);
    buy(1);
    wait(302);
    buy(1);
    beforeFrame = [&] {
        for (const auto& sprite : fish())
            sprite->place(400, 150);
    };
    step();
    press(fish()[0]);
    beforeFrame = nullptr;
    EXPECT_EQ(requests(FishCmd::DEST, FishCmd::SELL_FISH), 1);
}

TEST_F(Aquarium, RefusalsLostRepliesAndANightAwayLoseNoFish) {
    open("Fish");
    setPurse(0, 450);
    buy(0);
    buy(3);
    EXPECT_TRUE(isReadable("元宝不足"));
    dismiss();
    server().switches.next = localserver::Mishap::Lost;
    buy(0);
    EXPECT_TRUE(reads("服务器没有回应"));
    wait(10);
    EXPECT_EQ(fish().size(), 2u);
    dismiss();
    server().switches.statusNext = 1;
    buy(1);
    EXPECT_EQ(find<List>("lstFishFry")->selectedIndex(), 1) << "his second try is for the same kind";
    dismiss();
    closeWindow();
    open("Fish");
    EXPECT_EQ(find<List>("lstFishFry")->selectedIndex(), 0);

    beAway(24);
    press("历练");
    EXPECT_EQ(DataManager::userData->adventure_flag[4].toInt(), 1) << "its icon tells of ripe fish";
    open("Fish");
    press("sell");
    EXPECT_EQ(silver(), 850);
    press("record");
    EXPECT_TRUE(isReadable("今日收获银币：800"));
}

TEST_F(Aquarium, AServerThatNamesNoEmptyTankSellsFryAllTheSame) {
    bend(24, 15, [](Value& box) { box.remove("fishInfoVO"); });
    open("Fish");
    press("购 入");
    EXPECT_EQ(fish().size(), 1u);
}

TEST_F(Aquarium, AFishBoughtAsTheLineBrokeGrowsBeforeThePlayerLooksAgain) {
    open("Fish");
    server().switches.next = localserver::Mishap::Cut;
    buy(0);
    ASSERT_TRUE(reads("连接断开"));
    tap("重连中");
    ASSERT_TRUE(until([&] { return requests(FishCmd::DEST, FishCmd::FISH_BOX_LIST) == 2; }));
    step(0.2);
    ASSERT_FALSE(ModuleManager::showingWindow());
    wait(100);
    open("Fish");
    ASSERT_EQ(fish().size(), 1u);
    EXPECT_LE(fish()[0]->intTime(), 200);
    EXPECT_FALSE(isShown("ripeMarker"));
}

TEST_F(Aquarium, AFishThatTheLineKeptToItselfIsThereAtTheNextVisit) {
    open("Fish");
    server().switches.mishapOf = [](int dest, int) {
        return dest == 24 ? localserver::Mishap::Lost : localserver::Mishap::None;
    };
    buy(0);
    // Wait until the purchase has failed, and also the request for the tank that follows it.
    wait(45);
    EXPECT_TRUE(fish().empty());
    server().switches.mishapOf = {};
    dismiss();
    closeWindow();
    open("Fish");
    EXPECT_TRUE(until([&] { return fish().size() == 1; }));
}
