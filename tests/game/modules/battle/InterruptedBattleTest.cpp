// Battles in which the player loses the connection or the game restarts. He then continues the battle or
// leaves it.
#include "game/controls/cards/CardTip.h"
#include "game/manager/DataManager.h"
#include "game/modules/battle/ByHand.h"
#include "game/net/SocketManager.h"
#include "game/net/cmd/BattleCmd.h"
#include "game/net/cmd/BattlePushCmd.h"
#include "game/net/cmd/SceneCmd.h"
#include "game/records/common/UserData.h"

using namespace game;
using namespace game::battle;

TEST(InterruptedBattle, IsLeftWhenTheServerKnowsOfNoneAndGoesOnWhenItDoes) {
    Fought game;
    const auto surrender = [&] {
        useMenu(game, game.view()->menuList->btnSurrender);
        game.tap(text("comfirm").c_str());
        game.pass(3);
    };
    game.start(game.plan());
    ASSERT_TRUE(game.awaitTurn());
    game.server().on.instead(BattleCmd::DEST, BattleCmd::SURRENDER,
                             [] { return localserver::result(0, "现在不能投降"); });
    surrender();
    EXPECT_TRUE(game.model()->hasBattle());
    game.server().on.instead(BattleCmd::DEST, BattleCmd::RELOAD_INFO, [] { return localserver::done(); });
    surrender();
    EXPECT_FALSE(hooks().isInBattle());
    EXPECT_TRUE(LayerManager::scene()->isVisible());
}

TEST(InterruptedBattle, ShowsAResultThatNothingLeadsToWhenHeGivesUp) {
    Fought game;
    game.start(game.plan());
    ASSERT_TRUE(game.awaitTurn());
    game.server().on.instead(BattleCmd::DEST, BattleCmd::SURRENDER,
                             [] { return localserver::result(0, "战斗已经结束"); });
    game.player().push(BattlePushCmd::DEST, BattlePushCmd::BATTLE_FINISH, Value::object({{"win_side", 2}}));
    game.pass(10);
    ASSERT_FALSE(game.isOver()) << "it has come without its number";
    useMenu(game, game.view()->menuList->btnSurrender);
    game.tap(text("comfirm").c_str());
    game.leave();
}

TEST(InterruptedBattle, TakesAlongWhatWasOpenedOnItsScreen) {
    Fought game;
    game.start(game.plan());
    ASSERT_TRUE(game.awaitTurn());
    CardTip::show(DataManager::getCardByID(1));
    game.step();
    hooks().closeBattle();
    game.step();
    EXPECT_TRUE(game.isFree()) << "the card's tip lies over the city";
}

TEST(InterruptedBattle, GoesOnAtTheRightRoundWheneverTheLineIsCut) {
    Fought game;
    auto plan = game.plan(10);
    plan.offersShuffle = true;
    plan.attackers[0].hp = plan.defenders[0].hp = 5000;
    // Cut the connection before the first push, while the pictures load, during the question about the first
    // hand, and at many moments of the turns.
    const auto battle = game.start(plan);
    game.loseTheLineAndComeBack();
    EXPECT_EQ(game.heard, "Cancelled ");
    ASSERT_TRUE(game.reads("正在加载战斗素材"));
    SocketManager::reConnectAction();
    EXPECT_FALSE(game.isReadable("正在加载战斗素材"));
    game.loseTheLineAndComeBack();
    ASSERT_TRUE(game.reads("洗牌"));
    for (const double seconds : {0.1, 0.4, 1.3, 2.2, 3.7, 5.1, 6.3, 7.9}) {
        SCOPED_TRACE(seconds);
        game.loseTheLineAndComeBack();
        const int round = battle->round();
        EXPECT_TRUE(LayerManager::battle()->children().empty());
        ASSERT_TRUE(game.hurry([&] { return game.model() && game.model()->curRound > 0; }, 30));
        EXPECT_NEAR(game.model()->curRound, round, 1);
        EXPECT_EQ(game.model()->akUsers.size(), 1u);
        ASSERT_TRUE(game.awaitTurn());
        EXPECT_EQ(game.model()->curRound, battle->round());
        game.tap("auto");
        game.pass(seconds);
    }
    game.save("battle-taken-up");

    // The battle ends while the player is not connected.
    game.server().dropConnections();
    battle->decide(1);
    game.loseTheLineAndComeBack();
    EXPECT_TRUE(game.until([] { return DataManager::reConectFight_flag == 0; }));
    EXPECT_FALSE(hooks().isInBattle());
}

TEST(InterruptedBattle, NewsWaitsForItsEndThoughTheLineWasLost) {
    Fought game;
    const auto ear = make<engine::Object>();
    int told = 0;
    gameEvents().on("BackFromBattle", ear.get(), [&] { ++told; });
    const auto battle = game.start(game.plan());
    ASSERT_TRUE(game.awaitTurn());
    game.loseTheLineAndComeBack();
    ASSERT_TRUE(game.awaitTurn());
    EXPECT_EQ(told, 0);
    battle->decide(1);
    ASSERT_TRUE(game.awaitEnd());
    game.pass(2);
    game.running().dispatch("escape");
    game.pass(0.5);
    EXPECT_FALSE(game.model() && game.model()->hasBattle()) << "Escape leaves the result";
    EXPECT_EQ(told, 1);
    ear->dispose();
}

TEST(InterruptedBattle, NewsOfTheNextStartWaitsForItsEndToo) {
    Fought game;
    const int level = DataManager::userData->level;
    const std::string news = std::to_string(level) + " → " + std::to_string(level + 1);
    game.start(game.plan());
    ASSERT_TRUE(game.awaitTurn());
    game.server().on.enter([=](localserver::Player& player) {
        const Value rise = Value::object({{"type", "level"}, {"value", level + 1}});
        player.push(SceneCmd::PUSH_DEST, SceneCmd::UPDATE_USER_INFO,
                    Value::object({{"list", Value::array({rise})}}));
    });
    game.restart();
    game.enter();
    ASSERT_TRUE(game.hurry([&] { return game.isReadable(news) || game.isOwnTurn(); }, 30));
    EXPECT_FALSE(game.isReadable(news)) << "it lies over the battle";
    localserver::Battle::of(game.player())->decide(1);
    game.leave();
    EXPECT_TRUE(game.reads(news));
}

TEST(InterruptedBattle, OneThatCannotBeTakenUpDoesNotSpoilTheNext) {
    Fought game;
    game.start(game.plan());
    ASSERT_TRUE(game.awaitTurn());
    game.server().on.instead(BattleCmd::DEST, BattleCmd::RELOAD_INFO,
                             [] { return localserver::refused("忙"); });
    game.loseTheLineAndComeBack();
    ASSERT_TRUE(game.reads("未能回到"));
    game.tap("投降");
    game.pass(1);
    EXPECT_FALSE(game.model() && game.model()->hasBattle());

    game.starter->expect();
    game.player().push(BattlePushCmd::DEST, BattlePushCmd::BATTLE_FINISH, Value::object({{"sn_battle", 2}}));
    game.player().push(BattlePushCmd::DEST, BattlePushCmd::BATTLE_SURRENDER,
                       Value::object({{"sn_battle", 3}}));
    EXPECT_TRUE(localserver::Battle::refusalFor(game.player()).isNone());
    game.start(game.plan());
    EXPECT_TRUE(game.awaitTurn());
}

TEST(InterruptedBattle, WhoCannotTakeItUpLeavesHisSeatToTheComputerAndIsFree) {
    Fought game;
    const auto partner = make<Rival>(game);
    auto plan = game.plan();
    plan.attackers.push_back(partner->fighter());
    std::vector<int> rewarded;
    plan.reward = [&](localserver::Player& player, bool) { rewarded.push_back(player.id); };
    const auto left = game.start(plan);
    partner->say(BattleCmd::DEST, BattleCmd::LOAD_END);
    ASSERT_TRUE(game.awaitTurn());
    game.server().on.instead(BattleCmd::DEST, BattleCmd::RELOAD_INFO,
                             [] { return localserver::refused("忙"); });
    game.restart();
    game.enter();
    ASSERT_TRUE(game.reads("忙"));

    ASSERT_TRUE(localserver::Battle::refusalFor(game.player()).isNone());
    const auto next = game.start(game.plan());
    ASSERT_TRUE(game.awaitTurn());
    partner->say(BattleCmd::DEST, BattleCmd::END_ROUND);
    EXPECT_TRUE(game.hurry([&] { return left->round() == 2; }, 3)) << "the partner does not wait for him";
    left->decide(1);
    game.pass(4);
    EXPECT_EQ(rewarded, std::vector{partner->fighter().id});
    EXPECT_EQ(localserver::Battle::of(game.player()), next.get());
    EXPECT_TRUE(game.isOwnTurn());
}

TEST(InterruptedBattle, WhoGivesUpLeavesHisPartnerFighting) {
    for (const bool isPlayer : {true, false}) {
        SCOPED_TRACE(isPlayer);
        Fought game;
        const auto partner = make<Rival>(game);
        auto plan = game.plan();
        plan.attackers.push_back(partner->fighter());
        std::map<int, bool> results;
        plan.reward = [&](localserver::Player& player, bool won) { results[player.id] = won; };
        std::vector<int> quitters;
        plan.abandoned = [&](localserver::Player& player, bool) { quitters.push_back(player.id); };
        std::set<int> gaveUp;
        plan.decided = [&](const localserver::BattleOutcome& outcome) { gaveUp = outcome.gaveUp; };
        const auto battle = game.start(plan);
        partner->say(BattleCmd::DEST, BattleCmd::LOAD_END);
        ASSERT_TRUE(game.awaitTurn());
        const int quitter = isPlayer ? game.player().id : partner->player().id;
        const int other = isPlayer ? partner->player().id : game.player().id;
        if (isPlayer)
            game.model()->request("giveup");
        else
            partner->say(BattleCmd::DEST, BattleCmd::SURRENDER);
        game.pass(3);
        EXPECT_EQ(game.isOver(), isPlayer);
        EXPECT_EQ(results, (std::map<int, bool>{{quitter, false}}));
        EXPECT_EQ(quitters, std::vector{quitter});
        EXPECT_FALSE(localserver::Battle::of(*game.server().players.byId(quitter)));
        ASSERT_EQ(localserver::Battle::of(*game.server().players.byId(other)), battle.get());
        if (isPlayer)
            game.leave();

        battle->decide(1);
        EXPECT_EQ(results, (std::map<int, bool>{{quitter, false}, {other, true}}));
        EXPECT_EQ(gaveUp, std::set{quitter});
        if (!isPlayer)
            game.leave();
    }
}

TEST(InterruptedBattle, TheNewLevelOfAVictoryIsReadOnceTheLineIsBack) {
    Fought game;
    const auto battle = game.start(game.plan());
    ASSERT_TRUE(game.awaitTurn());
    const int level = DataManager::userData->level;
    game.player().set("level", level + 1);
    battle->decide(1);
    ASSERT_TRUE(game.awaitEnd());
    game.loseTheLineAndComeBack();
    EXPECT_TRUE(game.reads(std::to_string(level) + " → " + std::to_string(level + 1)));
}

// After a lost connection, the map is no longer open below the battle.
TEST(InterruptedBattle, TheWayOthersWonIsShownAlsoAfterComingBack) {
    Fought game;
    game.player().user().set("level", DataManager::userData->level = 20);
    game.start(game.plan());
    ASSERT_TRUE(game.awaitTurn());
    game.loseTheLineAndComeBack();
    ASSERT_TRUE(game.awaitTurn());
    const auto battle = Ref(localserver::Battle::of(game.player()));
    battle->decide(2);
    ASSERT_TRUE(game.awaitEnd());
    game.pass(2);
    game.tap("lookrule");
    EXPECT_TRUE(game.reads("查看"));
    game.save("strategy-after-coming-back");
    EXPECT_EQ(game.shown(), "map");
}

// A battle keeps its background when the player comes back after a lost connection, and in its report.
TEST(InterruptedBattle, ItsLandStaysTheSame) {
    Fought game;
    const auto land = [&] { return game.model()->battleBg; };
    std::set<std::string> lands;
    for (int round = 0; round < 4; ++round) {
        const auto battle = game.start(game.plan());
        ASSERT_TRUE(game.awaitTurn());
        const std::string before = land();
        lands.insert(before);
        game.loseTheLineAndComeBack();
        ASSERT_TRUE(game.awaitTurn());
        EXPECT_EQ(land(), before);
        const std::string key = battle->key();
        battle->decide(1);
        game.leave();
        game.pass(1);
        ModuleManager::tell("battle", "Report", key);
        ASSERT_TRUE(game.hurry([&] { return game.model() && game.model()->hasBattle(); }, 20));
        EXPECT_EQ(land(), before);
        game.loseTheLineAndComeBack();
    }
    EXPECT_GT(lands.size(), 1u);
}

TEST(InterruptedBattle, WhoWasWoundedIsShownSoWhenItIsTakenUp) {
    constexpr int BARRICADE = 16005, SPEARMAN = 1;
    Fought game;
    auto plan = game.plan();
    plan.attackers[0].deck = {BARRICADE};
    plan.attackers[0].hp = 5000;
    plan.defenders[0].deck.assign(9, SPEARMAN);
    game.start(plan);
    const int wall = placeSoldier(game, 1, 1);
    const auto figure = [](int tid) { return Fought::view()->formation->findAnimation(tid); };
    const auto colourOf = [&](int tid) { return figure(tid)->find<CustomLabel>("hp")->format()->colour; };
    const auto whole = colourOf(wall);
    while (game.awaitTurn() && colourOf(wall) == whole)
        game.tap("endround");
    const auto wounded = colourOf(wall);
    ASSERT_NE(wounded, whole);

    game.loseTheLineAndComeBack();
    ASSERT_TRUE(game.awaitTurn());
    EXPECT_EQ(colourOf(wall), wounded);
    for (int tid = 1; tid < 30; ++tid)
        if (tid != wall && figure(tid) && figure(tid)->tipData.card) {
            EXPECT_EQ(colourOf(tid), whole) << tid;
        }
}

TEST(InterruptedBattle, WhoIsRefusedOnceTriesAgain) {
    Fought game;
    game.start(game.plan());
    ASSERT_TRUE(game.awaitTurn());
    game.server().switches.mishapOf = [](int dest, int cmd) {
        using localserver::Mishap;
        return dest == BattleCmd::DEST && cmd == BattleCmd::RELOAD_INFO ? Mishap::Refused : Mishap::None;
    };
    game.loseTheLineAndComeBack();
    ASSERT_TRUE(game.reads("未能回到"));
    game.server().switches.mishapOf = {};
    game.pass(3);
    game.tap("重试");
    EXPECT_TRUE(game.hurry(game.isOwnTurn, 10));
}

TEST(InterruptedBattle, WithoutAnAnswerToTakingItUpHeTriesAgainOrGivesUp) {
    Fought game;
    auto plan = game.plan();
    game.start(plan);
    ASSERT_TRUE(game.awaitTurn());
    const auto failToComeBack = [&] {
        game.server().switches.mishapOf = [](int dest, int cmd) {
            using localserver::Mishap;
            return dest == BattleCmd::DEST && cmd == BattleCmd::RELOAD_INFO ? Mishap::Lost : Mishap::None;
        };
        game.loseTheLineAndComeBack();
        ASSERT_TRUE(game.hurry([&] { return game.isReadable("未能回到"); }, 60));
        game.server().switches.mishapOf = {};
    };
    failToComeBack();
    game.running().dispatch("escape");
    game.pass(1);
    ASSERT_TRUE(game.isReadable("未能回到")) << "Escape is no surrender";
    game.tap("重试");
    EXPECT_TRUE(game.hurry(game.isOwnTurn, 10));

    failToComeBack();
    game.tap("投降");
    game.pass(1);
    EXPECT_FALSE(game.model() && game.model()->hasBattle());
    EXPECT_FALSE(localserver::Battle::of(game.player()));
}

TEST(InterruptedBattle, NewsDoesNotWaitForOneThatIsOverWhenHeComesBack) {
    Fought game;
    const auto battle = game.start(game.plan());
    ASSERT_TRUE(game.awaitTurn());
    game.server().switches.mishapOf = [](int dest, int cmd) {
        using localserver::Mishap;
        return dest == BattleCmd::DEST && cmd == BattleCmd::RELOAD_INFO ? Mishap::Lost : Mishap::None;
    };
    game.loseTheLineAndComeBack();
    ASSERT_TRUE(game.hurry([&] { return game.isReadable("未能回到"); }, 60));
    const int level = DataManager::userData->level;
    game.player().set("level", level + 1);
    game.pass(1);
    battle->decide(1);
    game.loseTheLineAndComeBack();
    EXPECT_TRUE(game.reads(std::to_string(level) + " → " + std::to_string(level + 1)));
}
