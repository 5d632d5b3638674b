#include "engine/io/Files.h"
#include "game/controls/cards/CardModel.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/GameConfig.h"
#include "game/modules/map/Travelled.h"
#include "game/modules/map/parts/BuyOrderWin.h"
#include "game/net/cmd/BattleCmd.h"
#include "localserver/player/Decks.h"
#include "support/Logged.h"

using namespace game;
using namespace game::map;
using localserver::Mishap;

TEST(Campaign, FromTheCityToAFirstVictory) {
    Travelled game;
    game.openMap();
    game.save("map-opening");
    EXPECT_TRUE(game.isReadable("第一章"));
    game.running().dispatch("escape");
    EXPECT_FALSE(game.isTelling());
    game.pass(0.5);
    EXPECT_EQ(game.stages(), "O------");
    EXPECT_FALSE(game.find("turn-left")->isVisible());
    EXPECT_FALSE(game.find<Control>("turn-right")->isEnabled());
    EXPECT_FALSE(game.find<Control>("sweep")->isEnabled());
    game.save("map-first");

    game.press("fight");
    EXPECT_TRUE(game.reads("黄巾兵:"));
    game.pass(0.5);
    game.save("map-talk");
    game.press({480, 300});
    EXPECT_TRUE(game.isReadable(game.player().name() + ":"));
    game.save("map-talk-player");
    EXPECT_EQ(game.asked(MapCmd::FIGHT_NPC), 0);
    const int silver = game.player().number("silver"), cards = game.player().cards(31);
    game.readOn();
    ASSERT_TRUE(game.awaitTurn());
    EXPECT_EQ(battle::BattleModel::infoData->sceneID, 3101);
    game.tap("auto");
    game.leave();
    game.step(0.3);
    game.save("map-unlocking");
    game.pass(1);
    EXPECT_EQ(game.stages(), "BO-----");
    EXPECT_EQ(game.selectedStage(), 162002);
    EXPECT_EQ(game.player().number("order"), 98);
    EXPECT_EQ(game.player().number("silver"), silver + 50);
    EXPECT_EQ(game.player().cards(31), cards + 1);
    game.expectAgreement();

    // The story and the dialogue are not shown again, and the card is given only once.
    game.restart();
    game.enter();
    game.openMap();
    EXPECT_FALSE(game.isTelling());
    EXPECT_EQ(game.stages(), "BO-----");
    game.press(game.road().cellAt(0));
    game.press("fight");
    EXPECT_FALSE(game.isTelling());
    ASSERT_TRUE(game.awaitTurn());
    localserver::Battle::of(game.player())->decide(1);
    game.endFight();
    EXPECT_EQ(game.player().cards(31), cards + 1);
    EXPECT_EQ(game.player().number("star_num"), 1);
}

TEST(Campaign, AWholeChapter) {
    Travelled game(1136);
    game.player().set("exp", game.player().number("max_exp") - 1000);
    game.openMap();
    game.readOn();

    game.fightTo(2);
    EXPECT_EQ(game.stages(), "O------");
    game.beginFight();
    localserver::Battle::of(game.player())->surrender(game.player());
    game.endFight();
    EXPECT_EQ(game.stages(), "O------");
    EXPECT_EQ(game.player().number("order"), 96);
    game.expectAgreement();

    for (int fights = 0; game.selectedStage() < 162008; ++fights) {
        ASSERT_LT(fights, 12);
        const int stage = game.selectedStage();
        game.beginFight();
        battle::BattleModel::playRate = 3;
        game.tap("auto");
        game.endFight();
        game.expectAgreement();
        if (stage == 162005 && game.selectedStage() == 162006) {
            EXPECT_TRUE(game.reads("机不可失"));
            ModuleManager::view<MapView>()->orvaliaWarMapWin->recruitWin().removeFromParent();
        }
        game.dismiss();
        if (stage == 162003)
            game.save("map-1136");
    }
    EXPECT_EQ(MapModel::map_id, 160002);
    EXPECT_EQ(game.stages(), "O------");
    EXPECT_EQ(game.player().number("star_num"), 7);
    EXPECT_GT(game.player().number("level"), 20);

    game.restart();
    game.enter();
    game.openMap();
    EXPECT_EQ(game.selectedStage(), 162008);
    game.press("turn-left");
    EXPECT_EQ(game.stages(), "BBBBBBB");
    EXPECT_EQ(game.selectedStage(), 162007);
    game.press("turn-right");
    EXPECT_EQ(game.selectedStage(), 162008);
}

TEST(Campaign, ARefusedFightSaysWhyAndCostsNothing) {
    Travelled game;
    game.reach(162001);
    game.openMap();
    game.player().set("order", 1);
    game.press("fight");
    EXPECT_TRUE(game.isReadable("体力不足,恢复20体力"));
    game.save("map-stamina");
    EXPECT_FALSE(game.campaign().fight->isWaiting());
    game.press("confirm");
    EXPECT_TRUE(game.isReadable("消耗了20元宝，购买了20体力"));
    EXPECT_TRUE(game.isReadable("21/100"));
    game.dismiss();

    localserver::fillDeck(game.player(), localserver::deckInUse(game.player()), {});
    game.press("fight");
    EXPECT_TRUE(game.isReadable(text("map_kapaibuzu")));
    EXPECT_EQ(game.player().number("order"), 21);
    game.expectAgreement();
}

TEST(Campaign, StaminaGrowsDearerUntilTheDaysLimit) {
    Travelled game;
    const auto buy = [&] {
        ModuleManager::tell("map", "BuyStamina");
        game.pass(0.5);
        game.press("confirm");
    };
    buy();
    EXPECT_TRUE(game.isReadable("当前体力已满，请消耗一些体力再来"));
    EXPECT_EQ(game.asked(MapCmd::BUY_ORESERS), 0);
    game.player().set("order", 0);
    for (const int gold : {4980, 4930, 4930}) {
        game.pass(3);
        buy();
        EXPECT_EQ(game.player().number("gold"), gold);
    }
    game.press("取消");
    EXPECT_FALSE(BuyOrderWin::instance().isOnStage());
    game.server().switches.clockShift += 24 * 3600;
    game.pass(1);
    // The player has regained stamina during the night.
    game.player().set("order", 0);
    buy();
    EXPECT_EQ(game.player().number("gold"), 4910);
    game.expectAgreement();
}

TEST(Campaign, ABattleWithoutRewardDoesNotInheritTheLastVictory) {
    Travelled game;
    game.reach(162001);
    game.openMap();
    game.fightTo(1);
    game.server().on.instead(MapCmd::DEST, MapCmd::FIGHT_NPC,
                             [&] { localserver::Battle::start(game.server(), game.plan()); });
    game.fightTo(2);
    EXPECT_EQ(game.stages(), "BBO----");
}

TEST(Campaign, AVictoryCountsThoughTheFightWasAnsweredLate) {
    Travelled game;
    game.reach(162001);
    game.openMap();
    // Longer than the client waits for a reply, but not so long that the connection counts as lost.
    game.server().switches.lateBy = 20.5;
    game.server().switches.mishapOf = [](int dest, int cmd) {
        const bool isFight = dest == MapCmd::DEST && cmd == MapCmd::FIGHT_NPC;
        return isFight ? localserver::Mishap::Late : localserver::Mishap::None;
    };
    game.fightTo(1);
    EXPECT_EQ(game.stages(), "BBO----");
}

TEST(Campaign, AChapterWaitsForItsLevel) {
    Travelled game;
    game.player().set("level", 9);
    // The server may open the chapter before the player has reached its level.
    game.bend(MapCmd::DEST, MapCmd::OPEN_WORLD_MAP, [](Value& list) {
        for (Value chapter : list["worldMapListArray"].items())
            if (chapter["map_id"].toInt() == 160003)
                chapter.set("open", 1);
    });
    game.reach(162014);
    game.openMap();
    game.readOn();
    game.save("map-second");
    game.press("sweep");
    EXPECT_TRUE(game.isReadable("15级后开放"));
    game.dismiss();
    game.press("turn-right");
    EXPECT_TRUE(game.isReadable("本章10级后开放"));
    EXPECT_EQ(MapModel::map_id, 160002);
    game.dismiss();
    game.closeWindow();

    game.player().set("level", 10);
    game.pass(1);
    PopUps::hideAll();
    game.openMap();
    EXPECT_EQ(game.selectedStage(), 162015);
    EXPECT_TRUE(game.isTelling());
    game.readOn();
    game.save("map-third");
}

TEST(Campaign, EmptyAnswersAreAskedForOnceAndSelectNothing) {
    Travelled game;
    game.reach(162001);
    game.openMap();
    game.press(game.road().cellAt(0));
    game.server().on.instead(MapCmd::DEST, MapCmd::OPEN_MAP, [] {
        return localserver::done({{"mapData", Value::object({{"map_id", 160001}})},
                                  {"armyInfo", Value::array({Value::object({{"id", 162001}})})}});
    });
    game.closeWindow();
    game.openMap();
    EXPECT_EQ(game.road().selectedIndex(), -1);
    EXPECT_FALSE(game.find<Control>("sweep")->isEnabled());
    game.closeWindow();

    game.server().on.instead(MapCmd::DEST, MapCmd::OPEN_WORLD_MAP, [] {});
    game.reach(0);
    const int lists = game.asked(MapCmd::OPEN_WORLD_MAP), chapters = game.asked(MapCmd::OPEN_MAP);
    game.openMap();
    EXPECT_EQ(game.asked(MapCmd::OPEN_WORLD_MAP), lists + 1);
    EXPECT_EQ(game.asked(MapCmd::OPEN_MAP), chapters);
}

TEST(Campaign, OthersShowHowItIsWonAndWhatThereIsToWin) {
    Travelled game;
    game.reach(162003);
    game.openMap();
    game.press("preview");
    EXPECT_TRUE(game.isReadable("1-3"));
    game.save("map-preview");
    game.closeWindow();
    game.press("strategy");
    game.save("map-strategy");
    game.press("查看");
    ASSERT_TRUE(game.awaitEnd());
    game.pass(2);
    game.save("map-replay");
    game.endFight();
    EXPECT_TRUE(game.isReadable("查看"));
    EXPECT_EQ(game.stages(), "BBBO---");
}

TEST(Campaign, AnotherPlayersVictoryCanBeWatched) {
    Travelled game;
    game.reach(0);
    game.openMap();
    game.beginFight();
    battle::BattleModel::playRate = 3;
    game.tap("auto");
    game.endFight();

    game.restart();
    game.enter("yun");
    game.openMap();
    game.readOn();
    game.press("strategy");
    EXPECT_TRUE(game.isReadable(game.player().name()));
    game.save("map-strategy-real");
    game.press("查看");
    game.endFight();
    EXPECT_FALSE(game.server().lastRequest(BattleCmd::DEST, BattleCmd::REPORT)["a2"].toText().starts_with(
        "BTMAP_example"));
    EXPECT_EQ(game.stages(), "O------");
}

TEST(Campaign, AStoryGoesOnWithoutItsPortraits) {
    for (const std::string& file : {GameConfig::getDyloadAtlasAtfUrl("createCharacter"),
                                    GameConfig::getDyloadAtlasXmlUrl("createCharacter")}) {
        Travelled game;
        const Logged expected;
        game.reach(0);
        game.openMap();
        Folder::cache().write(file, "broken");
        game.press("fight");
        EXPECT_TRUE(game.reads("黄巾兵:"));
        game.press({480, 300});
        EXPECT_TRUE(game.isReadable(game.player().name() + ":"));
        game.save("map-talk-faceless");
        game.readOn();
        EXPECT_TRUE(game.awaitTurn()) << file;
    }
}

TEST(Campaign, TheHeroWaitsInTheCityUntilHeIsRecruited) {
    Travelled game;
    game.reach(162004);
    game.player().set("exp", game.player().number("max_exp") - 1);
    game.openMap();
    game.fightTo(1);
    EXPECT_TRUE(game.isReadable(" → "));
    EXPECT_FALSE(game.isReadable("机不可失")) << "he reads one thing after the other";
    EXPECT_TRUE(game.reads("机不可失"));
    game.pass(0.5);
    game.save("map-recruit");
    game.player().push(MapCmd::PUSH_DEST, MapCmd::RECRUIT_OFFER,
                       Value::object({{"cid", 1811}, {"gold", 60}, {"ctime", 3600}}));
    game.pass(0.5);
    game.closeWindow();
    EXPECT_TRUE(game.reads(text("map_tishi")));
    game.pass(3);
    EXPECT_FALSE(game.isReadable("机不可失")) << "told twice, he offers himself once";

    game.restart();
    game.enter();
    ASSERT_TRUE(game.sees("征战招募"));
    game.player().set("gold", 59);
    game.press("征战招募");
    game.press("招募");
    EXPECT_TRUE(game.isReadable("您的元宝不足60!"));
    game.player().set("gold", 60);
    game.pass(3);
    game.server().switches.next = Mishap::Lost;
    game.press("招募");
    game.pass(21);
    EXPECT_TRUE(game.reads("服务器没有回应"));
    EXPECT_EQ(game.player().cards(1811), 1);
    EXPECT_EQ(ModuleManager::showingWindow(), nullptr);
    EXPECT_FALSE(game.find("征战招募")->isVisible());
    game.expectAgreement();
}

namespace {

class Sweeping : public testing::Test, public Travelled {
protected:
    Sweeping() {
        reach(162003);
        openMap();
        press(road().cellAt(1));
        press("sweep");
    }
    void chooseThree() {
        for (const char* button : {"fiveFewer", "fiveFewer", "fiveFewer", "fewer", "fewer"})
            tap(button);
    }
    bool isIdle() { return find("start")->isVisible(); }

    /// The silver that one sweep of the second mission brings.
    static constexpr int SILVER = 65;
    const int silver = player().number("silver");
};

}  // namespace

TEST_F(Sweeping, RunsOnThroughARestartAndIsCollected) {
    EXPECT_TRUE(isReadable("总耗时：10:00"));
    save("map-sweep");
    chooseThree();
    press("start");
    EXPECT_EQ(player().number("order"), 94);
    pass(10);
    save("map-sweep-running");

    restart();
    enter();
    openMap();
    EXPECT_FALSE(isIdle());
    EXPECT_TRUE(isReadable(std::to_string(3 * SILVER)));
    EXPECT_FALSE(find<Control>("collect")->isEnabled());
    ASSERT_TRUE(hurry([&] { return find<Control>("collect")->isEnabled(); }, 90));
    press("collect");
    pass(1);
    save("map-sweep-done");
    EXPECT_EQ(player().number("silver"), silver + 3 * SILVER);
    expectAgreement();
}

TEST_F(Sweeping, IsFinishedAtOnceForGoldAndPaidForOnce) {
    chooseThree();
    press("finish");
    save("map-sweep-finish");
    press("confirm");
    EXPECT_EQ(player().number("gold"), 4990);
    EXPECT_EQ(server().lastRequest(MapCmd::DEST, MapCmd::PRE_FAST_BATTLE)["hero_order_id"].toInt(), 162002);
    pass(1);
    press({480, 130});

    press("start");
    pass(31);
    press("finish");
    press("confirm");
    EXPECT_EQ(asked(MapCmd::FAST_BATTLE), 2);
    EXPECT_EQ(player().number("gold"), 4985);
    EXPECT_EQ(player().number("order"), 88);
    EXPECT_EQ(player().number("silver"), silver + 6 * SILVER);
    EXPECT_TRUE(isIdle());
    expectAgreement();
}

TEST_F(Sweeping, BringsAVipTheSilverThatHisPagePromisesInTheSameTime) {
    const int each = SILVER + SILVER / 2;
    player().set("vip_lv", 10);
    chooseThree();
    EXPECT_TRUE(isReadable("总耗时：01:30"));
    press("start");
    restart();
    enter();
    openMap();
    EXPECT_TRUE(isReadable(std::to_string(3 * each)));
    ASSERT_TRUE(hurry([&] { return find<Control>("collect")->isEnabled(); }, 90));
    press("collect");
    EXPECT_EQ(player().number("silver"), silver + 3 * each);
}

// When the map opens again, it selects the newest mission, which the player has not won yet.
TEST_F(Sweeping, KeepsToItsStageWhicheverIsSelected) {
    chooseThree();
    press("start");
    closeWindow();
    closeWindow();
    openMap();
    ASSERT_EQ(selectedStage(), 162004);
    press("finish");
    press("confirm");
    EXPECT_FALSE(isReadable("通关后才能扫荡"));
    pass(1);
    press({480, 130});
    press("start");
    EXPECT_EQ(player().own("sweep")["stage"].toInt(), 162002);
}

TEST_F(Sweeping, ARewardThatWasNotGivenCanBeAskedForAgain) {
    chooseThree();
    press("start");
    ASSERT_TRUE(hurry([&] { return find<Control>("collect")->isEnabled(); }, 95));
    server().switches.refuseNext = "稍后再试";
    press("collect");
    pass(3);
    ASSERT_FALSE(isIdle());
    press("collect");
    EXPECT_EQ(player().number("silver"), silver + 3 * SILVER);
}

TEST_F(Sweeping, AWindowThatMissedAnAnswerFindsOutWhatRuns) {
    chooseThree();
    server().switches.next = Mishap::Lost;
    press("start");
    EXPECT_TRUE(hurry([&] { return !isIdle() && !isBusy(); }, 30));
    pass(3);
    EXPECT_TRUE(isReadable(std::to_string(3 * SILVER)));
    press("finish");
    server().switches.next = Mishap::Lost;
    press("confirm");
    EXPECT_TRUE(hurry([&] { return isIdle(); }, 30)) << "it is over, and paid";
    EXPECT_EQ(player().number("silver"), silver + 3 * SILVER);
}

TEST_F(Sweeping, StaysIdleWithoutStaminaGoldOrConsent) {
    server().switches.refuseNext = "稍后再试";
    press("start");
    EXPECT_TRUE(isIdle());
    pass(3);
    press("finish");
    server().switches.mishapOf = [](int, int cmd) {
        return cmd == MapCmd::FAST_BATTLE ? Mishap::Refused : Mishap::None;
    };
    press("confirm");
    EXPECT_EQ(asked(MapCmd::FINISH_GET_REWARD), 0) << "nobody pays for the end of what never began";
    EXPECT_TRUE(isIdle());
    server().switches.mishapOf = nullptr;
    pass(3);

    player().set("gold", 49);
    press("finish");
    press("confirm");
    EXPECT_TRUE(isReadable("您的元宝不足"));
    press("取消");

    player().set("order", 39);
    pass(0.5);
    press("start");
    EXPECT_TRUE(isReadable("立即恢复20点体力"));
    EXPECT_EQ(asked(MapCmd::FAST_BATTLE), 2);
    EXPECT_TRUE(isIdle());
}
