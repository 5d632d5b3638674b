#include "engine/display/FindShown.h"
#include "game/modules/adventures/Adventuring.h"
#include "game/modules/skyCity/SkyCityView.h"
#include "game/net/cmd/BattleFinishCmd.h"
#include "game/net/cmd/SkyCityCmd.h"
#include "localserver/player/Deeds.h"

using namespace game;
using namespace game::skyCity;

namespace {

class InSkyCity : public Adventuring {
public:
    InSkyCity() { open("skyCity"); }

    static SkyCityView& city() { return *ModuleManager::view<SkyCityView>(); }
    int asked(int cmd) { return requests(SkyCityCmd::DEST, cmd); }
    static bool isChoosing() { return city().isOnStage() && city().skyCitySelectWin->isVisible(); }
    static bool isInside() { return city().isOnStage() && city().skyCityChallengeWin->isVisible(); }

    /// Taps an area in the list. The areas are counted from 1, beginning at the bottom.
    void chooseStage(int number) {
        List& stages = *city().skyCitySelectWin->listNode();
        const int index = stages.dataProvider()->size() - number;
        stages.scrollToIndex(index);
        pass(0.5);
        press(stages.cellAt(index));
        pass(0.5);
    }
    void enterStage(int number) {
        chooseStage(number);
        press("确 定");
        ASSERT_TRUE(isInside());
        pass(0.5);
    }
    void challenge(int no) {
        List& levels = *find<List>("levels");
        const int index = levels.dataProvider()->size() - no;
        levels.scrollToIndex(index);
        pass(0.5);
        levels.cellAt(index)->bubble("GoChallenge", levels.dataProvider()->items()[index]);
        pass(0.5);
    }
    void fight(int no, int winner) {
        challenge(no);
        decide(winner);
        settle();
    }
};

}  // namespace

TEST(SkyCity, AStageIsFoughtThroughAndSweptTheNextDay) {
    InSkyCity game;
    game.pass(0.5);
    game.save("sky-stages");
    ASSERT_TRUE(game.isChoosing());
    EXPECT_TRUE(game.isReadable("第一重") && game.isReadable("未开放"));
    game.chooseStage(2);
    EXPECT_TRUE(PopUps::all().size() <= 1) << "closed stages take no taps";
    game.chooseStage(1);
    EXPECT_TRUE(game.isReadable("你要进入通天塔第一重吗？"));
    game.press("确 定");
    ASSERT_TRUE(game.isInside());
    EXPECT_EQ(DataManager::userData->sky_tower_flag, 1);
    game.pass(1);
    game.save("sky-levels");

    game.fight(1, 1);
    EXPECT_TRUE(game.isInside());
    game.expectAgreement();
    // The player leaves the window, and later continues on the same floor.
    game.press(engine::findShown(game.stage(), "skyCityChallengeWin/close"));
    EXPECT_TRUE(game.isTold("挑战进度已保留，暂时返回主城"));
    EXPECT_FALSE(game.city().isOnStage());
    game.open("skyCity");
    ASSERT_TRUE(game.isInside());
    game.save("sky-second-level");
    game.fight(2, 1);
    game.fight(3, 1);
    EXPECT_TRUE(game.isChoosing());
    EXPECT_TRUE(game.isTold("恭喜通过本重全部关卡，本重挑战已结束"));
    EXPECT_EQ(localserver::timesDone(game.player(), localserver::Deed::ClimbedTower), 3)
        << "its name is that of the other tower, too";

    game.sleep();
    game.enterStage(2);
    game.press("sweep");
    EXPECT_TRUE(game.isTold("本重熟练度达到100%后才能扫荡"));
    game.press("end");
    game.press("确 定");
    ASSERT_TRUE(game.isChoosing());
    game.enterStage(1);
    EXPECT_TRUE(game.isReadable("100%"));
    const int silver = game.player().number("silver");
    game.press("sweep");
    game.save("sky-sweep-question");
    game.press("确定");
    game.pass(0.5);
    game.save("sky-swept");
    EXPECT_TRUE(game.isReadable("你获得了"));
    EXPECT_GT(game.player().number("silver"), silver);
    EXPECT_EQ(game.player().items(1111097), 3);
    game.press({480, 30});
    EXPECT_TRUE(game.isChoosing());
    game.expectAgreement();
}

TEST(SkyCity, WhoHasFallenTooOftenPaysForTheNextLife) {
    InSkyCity game;
    game.enterStage(1);
    game.fight(1, 2);
    EXPECT_TRUE(game.isReadable("今天剩余复活次数:"));
    for (int lives = 0; lives < 3; ++lives)
        game.fight(1, 2);
    EXPECT_EQ(game.asked(SkyCityCmd::OPEN_FIGHT), 4);
    game.challenge(1);
    game.save("sky-revival");
    EXPECT_TRUE(game.isReadable("你的复活次数已用完"));
    game.press("取消");
    EXPECT_EQ(game.asked(SkyCityCmd::OPEN_FIGHT), 4);
    game.challenge(1);
    game.press("确定");
    game.decide(1);
    game.settle();
    EXPECT_EQ(game.player().number("gold"), 4990);
    EXPECT_EQ(game.player().own("skyCity")["level"].toInt(), 2);
}

TEST(SkyCity, EntriesAreFreeThenDearAndThenGone) {
    InSkyCity game;
    const auto spend = [&](int free, int storms) {
        Value today = localserver::ownToday(game.server(), game.player(), "skyCity");
        today.set("free", free);
        today.set("storms", storms);
        ModuleManager::closeAllModule();
        game.open("skyCity");
    };
    spend(3, 0);
    EXPECT_EQ(DataManager::userData->sky_tower_flag, 0);
    game.chooseStage(1);
    EXPECT_TRUE(game.isReadable("免费次数已用完，要花费20元宝强攻吗？"));
    game.press("取消");
    spend(3, 18);
    game.chooseStage(1);
    EXPECT_TRUE(game.isTold("你当前所有次数已用完，请等待恢复"));
    EXPECT_EQ(game.asked(SkyCityCmd::OPEN_FORCEINFO), 0);
}

TEST(SkyCity, TheShopForBadgesLeadsBack) {
    Adventuring game;
    ModuleManager::tell("scene", "TapNavition", "天空之城");
    game.settle();
    game.press("通天商店");
    game.pass(0.5);
    EXPECT_EQ(game.shown(), "arena");
    game.save("sky-badge-shop");
    game.press(engine::findShown("close"));
    game.pass(0.5);
    EXPECT_EQ(game.shown(), "");
    EXPECT_TRUE(InSkyCity::isChoosing());
}

TEST(SkyCity, RefusalsLeaveNobodyLockedIn) {
    Adventuring game;
    game.server().switches.refuseNext = "天空之城维护中";
    game.open("skyCity");
    EXPECT_TRUE(game.isTold("天空之城维护中"));
    EXPECT_FALSE(ModuleManager::getViewByName("skyCity")->isOnStage());
}

TEST(SkyCity, ASweepShowsItsOwnRewardOnly) {
    InSkyCity game;
    game.keep("skyCity", {{"stage", 1001}, {"level", 1}, {"skill", Value::object({{"1001", 100}})}});
    ModuleManager::closeAllModule();
    game.open("skyCity");
    const auto sweep = [&](const Value& pushed) {
        game.server().on.instead(
            SkyCityCmd::DEST, SkyCityCmd::RAIDS_PROC, [pushed](localserver::Player& player) {
                if (!pushed.isNone())
                    player.push(BattleFinishCmd::DEST, BattleFinishCmd::SKY_CITY_FINISH, pushed);
                return localserver::result(1);
            });
        game.press("sweep");
        game.press("确定");
        game.pass(0.5);
    };
    const auto thing = [](int type, int id) {
        return Value::object({{"award_type", type}, {"award_id", id}});
    };
    sweep(
        Value::object({{"silver_award", 700},
                       {"ext_award", Value::array({thing(3, 1), thing(2, 91), thing(3, 2), thing(4, 0)})}}));
    EXPECT_TRUE(game.isReadable("你获得了") && game.isReadable("700"));
    game.save("sky-swept-mixed");
    game.press({480, 30});
    game.pass(0.5);
    sweep({});
    EXPECT_FALSE(game.isReadable("你获得了"));
}
