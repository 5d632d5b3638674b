// Battles against the local server, from the loading screen until the player is back in the city.
#include "game/controls/windows/TabWindow.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/modules/battle/BattleModule.h"
#include "game/modules/battle/ByHand.h"
#include "game/net/SocketManager.h"
#include "game/net/cmd/BattleCmd.h"
#include "game/net/cmd/BattleFinishCmd.h"
#include "game/net/cmd/BattlePushCmd.h"
#include "game/records/common/BattleStoryData.h"
#include "game/records/common/UserData.h"
#include "kit/PopUps.h"

using namespace game;
using namespace game::battle;

TEST(WholeBattle, IsWishedForInTheChatAndWonByHand) {
    Fought game(1136);
    SocketManager::sendMessage(10, 1, Value::object({{"msg", "/battle 162001"}}), {}, false);
    ASSERT_TRUE(game.reads("正在加载战斗素材"));
    game.save("battle-loading");

    ASSERT_TRUE(game.reads("还有1次免费洗牌机会"));
    game.pass(1);
    game.save("battle-shuffle");
    const int firstCard = game.view()->cardList->getCardByIndex(0)->card()->tid;
    game.tap(text("confirm").c_str());
    ASSERT_TRUE(game.reads("洗牌需要花费10元宝"));
    EXPECT_FALSE(game.view()->cardList->getCardByTID(firstCard));
    game.tap(text("cancel").c_str());

    const int silver = DataManager::userData->silver;
    for (int turn = 0; game.awaitTurn(); ++turn) {
        game.step(0.3);
        if (turn == 0)
            game.save("battle-banner");
        game.pass(1.2);
        for (int place = 0; place < 9 && readySoldier() && game.isOwnTurn(); ++place) {
            game.drag(readySoldier(), cell((turn + place) % 3, 3 - place / 3), 0.05);
            game.pass(0.8);
        }
        if (turn == 3)
            game.save("battle-turn");
        game.tap("endround");
    }
    game.pass(2);
    game.save("battle-won");
    EXPECT_EQ(BattleModule::info().status, "win");
    EXPECT_EQ(DataManager::userData->silver, silver + 200);
    game.leave();
    EXPECT_EQ(BattleModule::info().status, "");
}

TEST(WholeBattle, WhoHasHisHandReadsThatTheOthersStillDeal) {
    constexpr const char* WORDS = "其他玩家还在洗牌";
    Fought game;
    const auto rival = make<Rival>(game);
    auto plan = game.plan();
    plan.key = "BTROOM";
    plan.defenders = {rival->fighter()};
    plan.offersShuffle = true;
    const auto battle = game.start(plan);
    ASSERT_TRUE(game.hurry([&] { return BattleModule::info().isInBattle; }));
    game.pass(1);
    const auto readCard = [&] {
        game.tap(game.view()->cardList->getCardByIndex(0));
        game.pass(0.5);
        EXPECT_TRUE(game.isReadable("能力"));
    };
    // The other player is still loading, so the question about the first hand has not come yet.
    readCard();
    rival->say(BattleCmd::DEST, BattleCmd::LOAD_END);
    game.pass(1);
    EXPECT_TRUE(game.isReadable("要洗牌吗")) << "it lies under the card";
    game.tap(text("cancel").c_str());
    EXPECT_FALSE(game.isReadable(WORDS)) << "where nobody thinks it only flickers";
    game.pass(1.5);
    game.save("battle-others-deal");
    EXPECT_TRUE(game.isReadable(WORDS));
    rival->say(BattleCmd::DEST, BattleCmd::SHUFFLE_END);
    game.pass(1);
    EXPECT_FALSE(game.isReadable(WORDS));
    ASSERT_TRUE(game.awaitTurn());
    game.pass(2);

    readCard();
    battle->decide(1);
    ASSERT_TRUE(game.awaitEnd());
    game.pass(1);
    EXPECT_FALSE(game.isReadable("能力")) << "it lies over the result";
}

TEST(WholeBattle, RunsByItselfAtEverySpeedAndIsShownAgain) {
    Fought game;
    game.player().set("level", 50);
    game.pass(1);
    ModuleManager::closeAllModule();
    kit::PopUps::hideAll();
    std::string key;
    for (const int speed : {1, 2, 3}) {
        auto plan = game.plan(speed == 3 ? 90 : 1);
        plan.reward = [](localserver::Player& player, bool) {
            player.push(BattleFinishCmd::DEST, BattleFinishCmd::FIGHT_NPC_FINISH, Value::object());
        };
        key = game.start(plan, {.sceneID = 3112, .music = "copyBattle"})->key();
        ASSERT_TRUE(game.awaitTurn());
        EXPECT_EQ(game.model()->battleBg, "scene-3112");
        EXPECT_EQ(BattleModel::playRate, std::max(1, speed - 1)) << "the last choice is kept";
        if (speed > 1)
            useMenu(game, game.view()->menuList->btnSpeenUp);
        EXPECT_EQ(BattleModel::playRate, speed);
        game.view()->menuList->close();
        game.tap("auto");
        game.pass(0.5);
        EXPECT_TRUE(game.view()->cardList->isLock());
        game.leave();
        EXPECT_EQ(std::exchange(game.heard, ""), std::string("BattleStart MapRewardCallback BattleFinish:") +
                                                     (speed == 3 ? "lose " : "win "));
    }

    const auto asked = game.server().received().size();
    game.starter->expect();
    ModuleManager::tell("battle", "Report", key);
    ASSERT_TRUE(game.hurry([&] { return game.model()->curRound == 5; }));
    game.save("battle-report");
    EXPECT_TRUE(game.view()->cardList->isLock());
    ASSERT_TRUE(game.awaitEnd());
    EXPECT_EQ(BattleModule::info().status, "lose");
    EXPECT_EQ(game.server().received().back().cmd, BattleCmd::REPORT) << "a report tells the server nothing";
    EXPECT_LE(game.server().received().size(), asked + 1);
    game.leave();

    ModuleManager::tell("battle", "Report", key);
    ASSERT_TRUE(game.hurry([&] { return game.model()->curRound == 3; }));
    game.tap("结束");
    EXPECT_TRUE(LayerManager::battle()->children().empty());
    ModuleManager::tell("battle", "Report", "forgotten");
    EXPECT_TRUE(game.reads("战报已经过期"));

    EXPECT_EQ(game.heard, "") << "who waits for his own battle hears nothing of reports";
    localserver::Battle::start(game.server(), game.plan());
    EXPECT_TRUE(game.awaitTurn());
    EXPECT_EQ(game.heard, "BattleStart ");
}

TEST(WholeBattle, SpeedIsEarnedByLevel) {
    Fought game;
    game.start(game.plan());
    ASSERT_TRUE(game.awaitTurn());
    const auto tryAt = [&](int level, int vip) {
        DataManager::userData->level = level;
        DataManager::userData->vip_lv = vip;
        std::string speeds;
        for (int taps = 0; taps < (level >= 30 && level < 50 ? 2 : 3); ++taps) {
            game.view()->menuList->btnSpeenUp->dispatch("triggered");
            speeds += std::to_string(BattleModel::playRate);
        }
        return speeds;
    };
    EXPECT_EQ(tryAt(29, 0), "111");
    EXPECT_TRUE(game.reads("2倍速需要30级"));
    EXPECT_EQ(tryAt(45, 0), "21");
    EXPECT_TRUE(game.reads("3倍速需要50级"));
    EXPECT_EQ(tryAt(50, 0), "231");
    EXPECT_EQ(tryAt(1, 1), "231");
}

TEST(WholeBattle, RefusalsLockNothingAndASurrenderEndsIt) {
    Fought game;
    localserver::BattlePlan plan = game.plan(20);
    plan.seconds = 30;
    game.start(plan);
    const int tid = placeSoldier(game, 2, 1);
    ASSERT_TRUE(game.view()->formation->findAnimation(tid));
    const Value sent = game.server().lastRequest(BattleCmd::DEST, BattleCmd::SEND_CARD);
    EXPECT_EQ(sent["a3"], Value("1"));
    EXPECT_EQ(sent["a4"], Value("2"));
    EXPECT_LT(game.find("turnBanner")->alpha(), 1) << "it gives way to the soldier";
    EXPECT_FALSE(game.view()->cardList->isLock());

    useMenu(game, game.view()->menuList->btnDestroy);
    game.pass(0.5);
    game.save("battle-shovel");
    game.tap(cell(2, 1));
    game.pass(1);
    EXPECT_FALSE(game.view()->formation->findAnimation(tid));
    game.tap("menu");
    EXPECT_FALSE(game.view()->formation->isDestroy);
    game.tap("menu");

    for (const char* name : {"endround", "auto"}) {
        game.server().switches.statusNext = 2;
        game.tap(name);
        game.pass(0.5);
        EXPECT_TRUE(game.find<CustomButton>(name)->isEnabled()) << name;
    }
    game.server().on.instead(BattleCmd::DEST, BattleCmd::SEND_CARD,
                             [] { return localserver::result(0, "放不下"); });
    EXPECT_TRUE(game.view()->cardList->getCardByTID(placeSoldier(game, 0, 2)));
    EXPECT_TRUE(game.isReadable("放不下"));
    EXPECT_FALSE(game.view()->cardList->isLock());

    const int round = game.model()->curRound;
    EXPECT_TRUE(game.hurry([&] { return game.model()->curRound > round; }, 32)) << "the time runs out";
    useMenu(game, game.view()->menuList->btnSurrender);
    game.tap(text("comfirm").c_str());
    ASSERT_TRUE(game.hurry(game.isOver, 2));
    // Send the result once more, in another push.
    const auto* screen = game.view()->finishPanel.get();
    game.player().push(BattlePushCmd::DEST, BattlePushCmd::BATTLE_SURRENDER,
                       Value::object({{"win_side", 1}}));
    game.pass(2);
    EXPECT_EQ(game.view()->finishPanel.get(), screen);
    game.save("battle-lost");
    game.leave();
    EXPECT_EQ(game.heard, "BattleStart BattleFinish:lose ");
}

TEST(WholeBattle, WaitsOnlyForItsOwn) {
    Fought game;
    struct Silent : Model {
        void request(std::string_view, Value) override {}
    };
    const auto silent = make<Silent>();
    const auto ask = [&] { game.starter->start({.sceneID = 3112}, *silent, "askNobody"); };
    // A sweep has no battle: its reward ends the waiting.
    game.starter->expect();
    game.player().push(BattleFinishCmd::DEST, BattleFinishCmd::SKY_CITY_FINISH,
                       Value::object({{"silver", 5}}));
    game.pass(0.5);
    EXPECT_FALSE(game.starter->isWaiting());
    ask();
    game.pass(29);
    EXPECT_TRUE(game.starter->isWaiting());
    game.pass(2);
    EXPECT_EQ(game.heard, "Cancelled ");
    localserver::Battle::start(game.server(), game.plan());
    ASSERT_TRUE(game.awaitTurn());
    EXPECT_NE(game.model()->battleBg, "scene-3112");
    EXPECT_EQ(game.heard, "Cancelled ");
}

TEST(WholeBattle, IsFoughtBesideAndAgainstAnotherPlayerWhoLeaves) {
    for (const bool isPartner : {true, false}) {
        SCOPED_TRACE(isPartner);
        Fought game(1136);
        const auto rival = make<Rival>(game);
        BattleModel::selectPlayRate = 3;
        auto plan = game.plan(5);
        plan.key = isPartner ? "BTFUBEN" : "BTROOM";
        if (isPartner)
            plan.attackers.push_back(rival->fighter());
        else
            plan.defenders = std::exchange(plan.attackers, {rival->fighter()});
        const auto battle = game.start(plan);
        game.pass(3);
        EXPECT_EQ(battle->round(), 0) << "the other is still loading";
        rival->say(BattleCmd::DEST, BattleCmd::LOAD_END);
        game.pass(4);
        EXPECT_EQ(BattleModel::playRate, 1);
        EXPECT_EQ(game.isOwnTurn(), isPartner);
        rival->say(10, 1, Value::object({{"msg", "看招"}, {"channelId", 6}}));
        EXPECT_TRUE(game.reads("看招"));
        game.pass(0.5);
        game.save(isPartner ? "battle-partner" : "battle-rival");

        if (isPartner)
            game.tap("endround");
        game.pass(3);
        EXPECT_EQ(battle->round(), 1) << "he has not ended his turn";
        // When one player loads the battle again, the other must not miss a push.
        rival->say(BattleCmd::DEST, BattleCmd::RELOAD_INFO);
        rival->say(BattleCmd::DEST, BattleCmd::END_ROUND);
        ASSERT_TRUE(game.hurry([&] { return game.model()->curRound == 2; }, 5));

        rival->leave();
        game.tap("auto");
        EXPECT_TRUE(game.hurry([&] { return game.model()->curRound >= 6; }, 40));
        game.leave();
    }
}

TEST(WholeBattle, TheNextOneMayFollowAtOnce) {
    Fought game;
    game.start(game.plan(), {.sceneID = 3111, .isAutoFinish = true})->decide(1);
    game.starter->once("BattleFinish", game.starter.get(),
                       [&] { game.start(game.plan(), {.sceneID = 3105}); });
    ASSERT_TRUE(game.hurry([&] { return game.heard == "BattleStart BattleFinish:win BattleStart "; }, 20));
    EXPECT_EQ(game.model()->battleBg, "scene-3105");
    EXPECT_FALSE(BattleModule::info().isAutoFinish);

    // The server can begin the next battle while the result screen is still open.
    localserver::Battle::of(game.player())->decide(2);
    ASSERT_TRUE(game.awaitEnd());
    localserver::Battle::start(game.server(), game.plan());
    EXPECT_TRUE(game.hurry(game.isOwnTurn, 10));
    EXPECT_TRUE(game.heard.ends_with("BattleFinish:lose "));
}

TEST(WholeBattle, ARefusedStartIsExplainedAndUndone) {
    Fought game;
    const auto refuse = [&](int code, FightStarter::NoDeck noDeck) {
        game.starter->expect({.sceneID = 3112});
        const Value answer =
            Value::object({{"result", 0}, {"msg", "不行" + std::to_string(code)}, {"cold_time", code}});
        EXPECT_FALSE(game.starter->answer(Reply(answer, {}), noDeck));
    };
    refuse(0, FightStarter::NoDeck::OpenEditor);
    EXPECT_TRUE(game.reads("不行0"));
    refuse(99999, FightStarter::NoDeck::Tell);
    EXPECT_TRUE(game.reads("当前卡套卡牌不足"));
    ModuleManager::openByName("setting");
    refuse(99999, FightStarter::NoDeck::OpenEditor);
    EXPECT_FALSE(ModuleManager::getViewByName("setting")->isOnStage());

    localserver::Battle::start(game.server(), game.plan());
    ASSERT_TRUE(game.awaitTurn());
    EXPECT_NE(game.model()->battleBg, "scene-3112");
    EXPECT_EQ(game.heard, "Cancelled Cancelled Cancelled ");
}

TEST(WholeBattle, ADefenderPlaysFromTheRightAndHearsTheBroadcasts) {
    Fought game;
    auto plan = game.plan(20);
    std::swap(plan.attackers, plan.defenders);
    plan.attackers[0].picture = "999999";
    plan.lastRound = 12;
    game.start(plan);
    // This cell lies under the buttons.
    const int tid = placeSoldier(game, 2, 8);
    EXPECT_TRUE(game.view()->formation->findAnimation(tid));
    EXPECT_LT(game.view()->btnEndRound->alpha(), 1);
    EXPECT_EQ(game.view()->btnManualOrAuto->alpha(), 1) << "nobody stands under this one";
    game.save("battle-under-buttons");
    const auto broadcast = [&](const char* words) {
        game.server().pushAll(110, 1, Value::object({{"channelId", 1}, {"msg", words}}));
        return game.hurry([&] { return game.isReadable(words); }, 2);
    };
    EXPECT_TRUE(broadcast("天下大事"));

    // With this setting, a turn ends by itself when the player has no more cards to play.
    useMenu(game, game.view()->menuList->btnAutoEnd);
    ASSERT_TRUE(game.reads("自动完成部署中"));
    EXPECT_TRUE(game.view()->menuList->btnAutoEnd->isSelected());
    const int round = game.model()->curRound;
    for (int place = 0; place < 6 && readySoldier(); ++place) {
        game.drag(readySoldier(), cell(place % 2, 6 + place / 2));
        game.pass(0.8);
    }
    EXPECT_TRUE(game.hurry([&] { return game.model()->curRound > round; }, 15));

    game.tap("auto");
    ASSERT_TRUE(game.hurry([&] { return game.model()->curRound >= 8; }));
    game.pass(1.5);
    game.save("battle-defender");
    game.leave();
    EXPECT_TRUE(broadcast("分久必合"));
}

TEST(WholeBattle, ADemonstrationCoversTheHand) {
    Fought game;
    constexpr int STAGE = 162001;
    const auto stories = DataManager::battleStroyMap;
    DataManager::battleStroyMap[STAGE] = make<BattleStoryData>();
    auto plan = game.plan();
    plan.isTeach = true;
    game.start(plan, {.mapID = STAGE});
    EXPECT_TRUE(game.awaitTurn());
    DataManager::battleStroyMap = stories;
    game.pass(60);
    EXPECT_TRUE(game.isReadable("士兵能力教学演示"));
    EXPECT_EQ(game.model()->curRound, 1) << "there is no limit of time";
    game.save("battle-teaching");
}

TEST(WholeBattle, WaitsForItsPicturesToBeDownloadedAndAsksWhenThatFails) {
    Fought game;
    GameConfig::isLoadRemoteResource = true;
    game.server().web.fail(localserver::WebFault::Refuse, 1000);
    game.start(game.plan());
    const bool isAsked = game.reads(text("login_continue"));
    game.server().web.fail(localserver::WebFault::None, 0);
    if (isAsked)
        game.tap(text("login_continue").c_str());
    EXPECT_TRUE(isAsked && game.until(game.isOwnTurn));
    EXPECT_FALSE(ModuleManager::getModuleByName("downloadRes"));
    GameConfig::isLoadRemoteResource = GameConfig::isLoadedRemoteResourceComplete = false;
}

TEST(WholeBattle, NoSpeechBubbleLiesOverTheLastScreen) {
    Fought game;
    const auto rival = make<Rival>(game);
    auto plan = game.plan();
    plan.key = "BTROOM";
    plan.defenders = {rival->fighter()};
    const auto battle = game.start(plan);
    rival->say(BattleCmd::DEST, BattleCmd::LOAD_END);
    ASSERT_TRUE(game.awaitTurn());
    rival->say(10, 1, Value::object({{"msg", "看招"}, {"channelId", 6}}));
    ASSERT_TRUE(game.isReadable("看招"));
    rival->say(BattleCmd::DEST, BattleCmd::SURRENDER);
    ASSERT_TRUE(game.hurry(game.isOver, 1));
    EXPECT_FALSE(game.isReadable("看招"));
}

TEST(WholeBattle, TheWindowThatItBeganInTakesNoTaps) {
    Fought game;
    ModuleManager::openByName("setting");
    game.start(game.plan());
    ASSERT_TRUE(game.awaitTurn());
    game.tap("menu");
    game.pass(0.5);
    ASSERT_TRUE(game.view()->menuList->isOpen());
    game.tap(cell(0, 4));
    game.pass(0.5);
    EXPECT_FALSE(game.view()->menuList->isOpen());
}

TEST(WholeBattle, ADefeatLeadsToTheRightPageOfAnotherFeature) {
    Fought game;
    for (const auto& [way, feature, tab] :
         {std::tuple{"tearreward", "shop", 0}, {"uplevel", "alchemy", 1}, {"restore", "smithy", 0}}) {
        SCOPED_TRACE(way);
        const auto* window = ModuleManager::openByName(feature)->view<TabWindow>();
        game.pass(1);
        ModuleManager::tell(feature, "showTab", 1 - tab);
        ASSERT_EQ(window->lastSelectedIndex(), 1 - tab);
        ModuleManager::closeAllModule();

        game.start(game.plan())->decide(2);
        ASSERT_TRUE(game.awaitEnd());
        game.pass(2);
        game.tap(way);
        game.pass(1);
        window = ModuleManager::getModuleByName(feature)->view<TabWindow>();
        EXPECT_TRUE(window->isOnStage());
        EXPECT_EQ(window->lastSelectedIndex(), tab);
        ModuleManager::closeAllModule();
    }
}
