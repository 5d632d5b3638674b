/*
 * Plays the sky city through its windows and compares what the client shows with what the local
 * server has saved. The fixture opens the feature, and its helpers lead from the list of areas
 * into an area and through its fights. Saved data is changed without telling the client, so a test
 * closes the modules and opens the feature again before it looks. Counts of requests show whether
 * a question was asked before anything was sent to the server.
 */
#include "engine/display/FindShown.h"
#include "game/modules/adventures/AdventureGame.h"
#include "game/modules/skyCity/SkyCityView.h"
#include "game/net/cmd/BattleFinishCmd.h"
#include "game/net/cmd/SkyCityCmd.h"
#include "localserver/player/Deeds.h"

using namespace game;
using namespace game::skyCity;

namespace {

class SkyCityGame : public AdventureGame {
public:
    // The feature is open as soon as the object exists. Tests that must prepare the server first,
    // or come in by another way, use AdventureGame instead.
    SkyCityGame() { openFeature("skyCity"); }

    static SkyCityView& skyCityView() { return *ModuleManager::view<SkyCityView>(); }
    static bool isAreaListVisible() {
        return skyCityView().isOnStage() && skyCityView().skyCitySelectWin->isVisible();
    }
    static bool isAreaVisible() {
        return skyCityView().isOnStage() && skyCityView().skyCityChallengeWin->isVisible();
    }

    /// Taps an area in the list. The areas are counted from 1, beginning at the bottom.
    void tapArea(int number) {
        List& areas = *skyCityView().skyCitySelectWin->listNode();
        // The rows run from the highest area to the lowest, so area 1 is the last row: in a list
        // of 10 rows it has index 9, and area 10 has index 0.
        const int index = areas.dataProvider()->size() - number;
        areas.scrollToIndex(index);
        passSeconds(0.5);
        tapAndWait(areas.cellAt(index));
        passSeconds(0.5);
    }
    void enterArea(int number) {
        tapArea(number);
        tapAndWait("确 定");
        // A failed ASSERT leaves only this helper, and the calling test goes on.
        ASSERT_TRUE(isAreaVisible());
        passSeconds(0.5);
    }
    void tapFight(int floorNumber) {
        List& floors = *find<List>("levels");
        const int index = floors.dataProvider()->size() - floorNumber;
        floors.scrollToIndex(index);
        passSeconds(0.5);
        // The cell sends the event itself, so no button has to be found and tapped. The floors are
        // counted from the bottom, as the areas are.
        floors.cellAt(index)->bubble("GoChallenge", floors.dataProvider()->items()[index]);
        passSeconds(0.5);
    }
    // Winner 1 is the player, and 2 is the enemy. The battle is decided here and not played out,
    // and the server has answered when the helper returns.
    void fight(int floorNumber, int winner) {
        tapFight(floorNumber);
        decideBattle(winner);
        waitForServer();
    }
};

}  // namespace

TEST(SkyCity, AnAreaIsWonAndSweptTheNextDay) {
    SkyCityGame game;
    game.passSeconds(0.5);
    game.save("sky-stages");
    ASSERT_TRUE(game.isAreaListVisible());
    EXPECT_TRUE(game.isReadable("第一重") && game.isReadable("未开放"));
    game.tapArea(2);
    EXPECT_TRUE(PopUps::all().size() <= 1) << "a locked area must ignore taps";
    game.tapArea(1);
    EXPECT_TRUE(game.isReadable("你要进入通天塔第一重吗？"));
    game.tapAndWait("确 定");
    ASSERT_TRUE(game.isAreaVisible());
    EXPECT_EQ(DataManager::userData->sky_tower_flag, 1);
    game.passSeconds(1);
    game.save("sky-levels");

    game.fight(1, 1);
    EXPECT_TRUE(game.isAreaVisible());
    game.expectSameMoney();
    // The player leaves the window, and later continues on the same floor.
    game.tapAndWait(engine::findShown(game.stage(), "skyCityChallengeWin/close"));
    // Leaving keeps the run. That is why the feature opens on the area the next time, and not on
    // the list.
    EXPECT_TRUE(game.readsMessage("挑战进度已保留，暂时返回主城"));
    EXPECT_FALSE(game.skyCityView().isOnStage());
    game.openFeature("skyCity");
    ASSERT_TRUE(game.isAreaVisible());
    game.save("sky-second-level");
    game.fight(2, 1);
    game.fight(3, 1);
    EXPECT_TRUE(game.isAreaListVisible());
    EXPECT_TRUE(game.readsMessage("恭喜通过本重全部关卡，本重挑战已结束"));
    EXPECT_EQ(localserver::timesDone(game.player(), localserver::Deed::ClimbedTower), 3)
        << "floors of the sky city must also count as floors of the tower";

    game.skipDay();
    // Area 2 is open because all three floors of area 1 were won. It has not been mastered yet, so
    // the sweep is refused.
    game.enterArea(2);
    game.tapAndWait("sweep");
    EXPECT_TRUE(game.readsMessage("本重熟练度达到100%后才能扫荡"));
    // The run in area 2 must be ended, because enterArea starts from the list of areas, and an
    // unfinished run would keep the area window open.
    game.tapAndWait("end");
    game.tapAndWait("确 定");
    ASSERT_TRUE(game.isAreaListVisible());
    game.enterArea(1);
    EXPECT_TRUE(game.isReadable("100%"));
    // Read before the sweep, so that the comparison below sees only what the sweep brings.
    const int silver = game.player().number("silver");
    game.tapAndWait("sweep");
    game.save("sky-sweep-question");
    game.tapAndWait("确定");
    game.passSeconds(0.5);
    game.save("sky-swept");
    EXPECT_TRUE(game.isReadable("你获得了"));
    EXPECT_GT(game.player().number("silver"), silver);
    EXPECT_EQ(game.player().itemCount(Item::SWEEP_INSIGNIA), 3);
    game.tapAndWait({480, 30});
    EXPECT_TRUE(game.isAreaListVisible());
    game.expectSameMoney();
}

TEST(SkyCity, AfterTooManyDefeatsTheNextFightCostsGold) {
    SkyCityGame game;
    game.enterArea(1);
    game.fight(1, 2);
    EXPECT_TRUE(game.isReadable("今天剩余复活次数:"));
    // Together with the defeat above this makes four fights, which matches the four requests
    // counted below.
    for (int lives = 0; lives < 3; ++lives)
        game.fight(1, 2);
    EXPECT_EQ(game.requestCount(SkyCityCmd::OPEN_FIGHT), 4);
    game.tapFight(1);
    game.save("sky-revival");
    EXPECT_TRUE(game.isReadable("你的复活次数已用完"));
    game.tapAndWait("取消");
    // The count is still 4, so the question comes before the request and cancelling sends nothing.
    EXPECT_EQ(game.requestCount(SkyCityCmd::OPEN_FIGHT), 4);
    game.tapFight(1);
    game.tapAndWait("确定");
    game.decideBattle(1);
    game.waitForServer();
    // The fixture starts with 5000 gold, and this one revival costs 10.
    EXPECT_EQ(game.player().number("gold"), 4990);
    EXPECT_EQ(game.player().own("skyCity")["level"].toInt(), 2);
}

TEST(SkyCity, EntriesAreFreeThenCostGoldAndThenEnd) {
    SkyCityGame game;
    // Writes the used entries into the server's data for today. The feature is then opened again,
    // because the client does not learn of the change otherwise.
    const auto setUsedEntries = [&](int freeEntries, int paidEntries) {
        Value today = localserver::ownToday(game.server(), game.player(), "skyCity");
        today.set("free", freeEntries);
        today.set("storms", paidEntries);
        ModuleManager::closeAllModule();
        game.openFeature("skyCity");
    };
    setUsedEntries(3, 0);
    EXPECT_EQ(DataManager::userData->sky_tower_flag, 0);
    game.tapArea(1);
    EXPECT_TRUE(game.isReadable("免费次数已用完，要花费20元宝强攻吗？"));
    game.tapAndWait("取消");
    // With 3 free and 18 paid entries used, the tap brings a message instead of an offer to pay.
    setUsedEntries(3, 18);
    game.tapArea(1);
    EXPECT_TRUE(game.readsMessage("你当前所有次数已用完，请等待恢复"));
    // Neither the cancelled question nor the final message may have sent this request.
    EXPECT_EQ(game.requestCount(SkyCityCmd::OPEN_FORCEINFO), 0);
}

TEST(SkyCity, TheMedalShopLeadsBackToTheSkyCity) {
    AdventureGame game;
    ModuleManager::tell("scene", "TapNavition", "天空之城");
    game.waitForServer();
    game.tapAndWait("通天商店");
    game.passSeconds(0.5);
    EXPECT_EQ(game.openFeatureName(), "arena");
    game.save("sky-badge-shop");
    game.tapAndWait(engine::findShown("close"));
    game.passSeconds(0.5);
    // No feature name is reported here although the list of areas is on screen, so the window
    // itself is checked next.
    EXPECT_EQ(game.openFeatureName(), "");
    EXPECT_TRUE(SkyCityGame::isAreaListVisible());
}

TEST(SkyCity, TheWindowStaysClosedAfterARefusal) {
    AdventureGame game;
    // The switch must be set before the feature is opened, since it is the opening request that is
    // refused.
    game.server().switches.nextRefusal = "天空之城维护中";
    game.openFeature("skyCity");
    EXPECT_TRUE(game.readsMessage("天空之城维护中"));
    EXPECT_FALSE(ModuleManager::getViewByName("skyCity")->isOnStage());
}

TEST(SkyCity, ASweepShowsOnlyItsOwnReward) {
    SkyCityGame game;
    // The saved run stands in area 1001 with a mastery of 100, so a sweep is allowed at once and
    // no fight is needed.
    game.changeSavedData("skyCity", {{"stage", 1001}, {"level", 1}, {"skill", {{"1001", 100}}}});
    ModuleManager::closeAllModule();
    game.openFeature("skyCity");
    const auto sweep = [&](const Value& reward) {
        // The reward is captured by value, because the handler stays with the server after this
        // call has returned.
        game.server().on.replace(SkyCityCmd::RAIDS_PROC, [reward](localserver::Player& player) {
            // Without a reward the server reports success but pushes no finish message.
            if (!reward.isNone())
                player.push(BattleFinishCmd::SKY_CITY_FINISH, reward);
            return localserver::result(1);
        });
        game.tapAndWait("sweep");
        game.tapAndWait("确定");
        game.passSeconds(0.5);
    };
    const auto awardEntry = [](int type, int id) {
        return Value::object({{"award_type", type}, {"award_id", id}});
    };
    // The list mixes three award types and ends with an entry whose id is 0. The window must still
    // open and show the silver.
    sweep({{"silver_award", 700},
           {"ext_award", Value::array({awardEntry(3, 1), awardEntry(2, Card::HUANG_ZHONG), awardEntry(3, 2),
                                       awardEntry(4, 0)})}});
    EXPECT_TRUE(game.isReadable("你获得了") && game.isReadable("700"));
    game.save("sky-swept-mixed");
    game.tapAndWait({480, 30});
    game.passSeconds(0.5);
    // This sweep succeeds without a finish message, so the 700 silver of the first one must not be
    // shown again.
    sweep({});
    EXPECT_FALSE(game.isReadable("你获得了"));
}
