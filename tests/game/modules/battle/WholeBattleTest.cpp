// Battles against the local server, from the loading cover back into the city.
#include "engine/io/Json.h"
#include "engine/io/TcpClient.h"
#include "game/controls/windows/TabWindow.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/modules/battle/BattleModule.h"
#include "game/modules/battle/Fought.h"
#include "game/modules/battle/board/BattleFormation.h"
#include "game/modules/battle/dialogs/BattleMenuList.h"
#include "game/modules/battle/finish/BattleArenaFinish.h"
#include "game/modules/battle/finish/RewardRow.h"
#include "game/modules/battle/hand/BattleCardList.h"
#include "game/net/Request.h"
#include "game/net/SocketManager.h"
#include "game/net/cmd/BattleCmd.h"
#include "game/net/cmd/BattleFinishCmd.h"
#include "game/records/battle/ActionStatus.h"
#include "game/records/common/BattleStoryData.h"
#include "game/records/common/ItemData.h"
#include "game/records/common/UserData.h"
#include "kit/PopUps.h"
#include "localserver/player/Bag.h"

using namespace game;
using namespace game::battle;

namespace {

Point cell(int row, int column) {
    return Fought::view()->formation->toStage(BattleFormation::getPos(row, column));
}

BattleCard* readySoldier() {
    const BattleCardList& hand = *Fought::view()->cardList;
    for (int index = 0; index < hand.cardCount(); ++index)
        if (BattleCard* card = hand.getCardByIndex(index); card->isReady() && !card->card()->isSkill)
            return card;
    return nullptr;
}

/// Ends turns until a soldier is ready, and gives his tid once he stands on the cell.
int placeSoldier(Fought& game, int row, int column) {
    while (game.awaitTurn() && (game.pass(1.5), !readySoldier()))
        game.tap("endround");
    const int tid = readySoldier()->card()->tid;
    game.drag(readySoldier(), cell(row, column));
    game.pass(1);
    return tid;
}

void useMenu(Fought& game, const Ref<CustomButton>& entry) {
    if (!game.view()->menuList->isOpen())
        game.tap("menu");
    game.pass(0.5);
    game.tap(entry);
}

/// Another player on a line of his own, who says what the test tells him to and reads nothing.
class Rival {
public:
    explicit Rival(Fought& game) : game(game) {
        line->connect("127.0.0.1", game.server().port());
        EXPECT_TRUE(game.until([&] { return line->isConnected(); }));
        say(1, 88, Value::object({{"p_uid", "cao"}, {"token", game.server().players.signIn("cao")}}));
        say(1, 1, Value::object({{"userName", "曹操"}, {"sex_id", 1}}));
        say(1, 2);
        say(4, 1);
    }
    ~Rival() { leave(); }

    void say(int dest, int cmd, Value data = Value::object()) {
        line->write(Request{.dest = dest, .cmd = cmd, .sn = ++number, .value = std::move(data)}.toFrame());
        game.pass(0.3);
    }
    void leave() { line->dispose(); }
    localserver::Fighter fighter() { return localserver::fighterOf(*game.server().players.of("cao")); }

private:
    Fought& game;
    const Ref<TcpClient> line = make<TcpClient>();
    int number = 0;
};

}  // namespace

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

TEST(WholeBattle, RunsByItselfAtEverySpeedAndIsShownAgain) {
    Fought game;
    game.player().set("level", 50);
    game.pass(1);
    ModuleManager::closeAllModule();
    kit::PopUps::hideAll();
    std::string key;
    for (const int speed : {1, 2, 3}) {
        auto plan = game.plan(speed == 3 ? 90 : 1);
        plan.reward = [](localserver::Player& player, bool) { player.push(100, 103, Value::object()); };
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
    // The result comes once more, by the other way.
    const auto* screen = game.view()->finishPanel.get();
    game.player().push(992, 30, Value::object({{"win_side", 1}}));
    game.pass(2);
    EXPECT_EQ(game.view()->finishPanel.get(), screen);
    game.save("battle-lost");
    game.leave();
    EXPECT_EQ(game.heard, "BattleStart BattleFinish:lose ");
}

TEST(WholeBattle, IsLeftWhenTheServerKnowsOfNoneAndGoesOnWhenItDoes) {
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

TEST(WholeBattle, WaitsOnlyForItsOwn) {
    Fought game;
    struct Silent : Model {
        void request(std::string_view, Value) override {}
    };
    const auto silent = make<Silent>();
    const auto ask = [&] { game.starter->start({.sceneID = 3112}, *silent, "askNobody"); };
    // A sweep is over with its reward.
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

TEST(WholeBattle, GoesOnAtTheRightRoundWheneverTheLineIsCut) {
    Fought game;
    auto plan = game.plan(10);
    plan.offersShuffle = true;
    plan.attackers[0].hp = plan.defenders[0].hp = 5000;
    // Before the first push is here, while the pictures load, during the offer, and all over the turns.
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

    // It ends while he is away.
    game.server().dropConnections();
    battle->decide(1);
    game.loseTheLineAndComeBack();
    EXPECT_TRUE(game.until([] { return DataManager::reConectFight_flag == 0; }));
    EXPECT_FALSE(hooks().isInBattle());
}

TEST(WholeBattle, IsFoughtBesideAndAgainstAnotherPlayerWhoLeaves) {
    for (const bool isPartner : {true, false}) {
        SCOPED_TRACE(isPartner);
        Fought game(1136);
        Rival rival(game);
        BattleModel::selectPlayRate = 3;
        auto plan = game.plan(5);
        plan.key = isPartner ? "BTFUBEN" : "BTROOM";
        if (isPartner)
            plan.attackers.push_back(rival.fighter());
        else
            plan.defenders = std::exchange(plan.attackers, {rival.fighter()});
        const auto battle = game.start(plan);
        game.pass(3);
        EXPECT_EQ(battle->round(), 0) << "the other is still loading";
        rival.say(BattleCmd::DEST, BattleCmd::LOAD_END);
        game.pass(4);
        EXPECT_EQ(BattleModel::playRate, 1);
        EXPECT_EQ(game.isOwnTurn(), isPartner);
        rival.say(10, 1, Value::object({{"msg", "看招"}, {"channelId", 6}}));
        EXPECT_TRUE(game.reads("看招"));
        game.pass(0.5);
        game.save(isPartner ? "battle-partner" : "battle-rival");

        if (isPartner)
            game.tap("endround");
        game.pass(3);
        EXPECT_EQ(battle->round(), 1) << "he has not ended his turn";
        // His coming back costs the other no push.
        rival.say(BattleCmd::DEST, BattleCmd::RELOAD_INFO);
        rival.say(BattleCmd::DEST, BattleCmd::END_ROUND);
        ASSERT_TRUE(game.hurry([&] { return game.model()->curRound == 2; }, 5));

        rival.leave();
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

    // The server does not wait for the last screen to be closed.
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

    // With nothing left to place, his turns end by themselves.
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

TEST(WholeBattle, OneThatCannotBeTakenUpDoesNotSpoilTheNext) {
    Fought game;
    game.start(game.plan());
    ASSERT_TRUE(game.awaitTurn());
    game.server().on.instead(BattleCmd::DEST, BattleCmd::RELOAD_INFO,
                             [] { return localserver::refused("忙"); });
    game.loseTheLineAndComeBack();
    ASSERT_TRUE(game.until([] { return DataManager::reConectFight_flag == 0; }));
    EXPECT_FALSE(game.model() && game.model()->hasBattle());

    game.starter->expect();
    game.player().push(992, 24, Value::object({{"sn_battle", 2}}));
    game.player().push(992, 30, Value::object({{"sn_battle", 3}}));
    EXPECT_TRUE(localserver::Battle::refusalFor(game.player()).isNone());
    game.start(game.plan());
    EXPECT_TRUE(game.awaitTurn());
}

TEST(WholeBattle, WhoCannotTakeItUpLeavesHisSeatToTheComputerAndIsFree) {
    Fought game;
    Rival partner(game);
    auto plan = game.plan();
    plan.attackers.push_back(partner.fighter());
    std::vector<int> rewarded;
    plan.reward = [&](localserver::Player& player, bool) { rewarded.push_back(player.id); };
    const auto left = game.start(plan);
    partner.say(BattleCmd::DEST, BattleCmd::LOAD_END);
    ASSERT_TRUE(game.awaitTurn());
    game.server().on.instead(BattleCmd::DEST, BattleCmd::RELOAD_INFO,
                             [] { return localserver::refused("忙"); });
    game.restart();
    game.enter();
    ASSERT_TRUE(game.reads("忙"));

    ASSERT_TRUE(localserver::Battle::refusalFor(game.player()).isNone());
    const auto next = game.start(game.plan());
    ASSERT_TRUE(game.awaitTurn());
    partner.say(BattleCmd::DEST, BattleCmd::END_ROUND);
    EXPECT_TRUE(game.hurry([&] { return left->round() == 2; }, 3)) << "the partner does not wait for him";
    left->decide(1);
    game.pass(4);
    EXPECT_EQ(rewarded, std::vector{partner.fighter().id});
    EXPECT_EQ(localserver::Battle::of(game.player()), next.get());
    EXPECT_TRUE(game.isOwnTurn());
}

TEST(WholeBattle, WhoWasWoundedIsShownSoWhenItIsTakenUp) {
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

TEST(WholeBattle, WithoutAnAnswerToTakingItUpHeTriesAgainOrGivesUp) {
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

TEST(WholeBattle, NoSpeechBubbleLiesOverTheLastScreen) {
    Fought game;
    Rival rival(game);
    auto plan = game.plan();
    plan.key = "BTROOM";
    plan.defenders = {rival.fighter()};
    const auto battle = game.start(plan);
    rival.say(BattleCmd::DEST, BattleCmd::LOAD_END);
    ASSERT_TRUE(game.awaitTurn());
    rival.say(10, 1, Value::object({{"msg", "看招"}, {"channelId", 6}}));
    ASSERT_TRUE(game.isReadable("看招"));
    rival.say(BattleCmd::DEST, BattleCmd::SURRENDER);
    ASSERT_TRUE(game.hurry(game.isOver, 1));
    EXPECT_FALSE(game.isReadable("看招"));
}

// Whatever the skills do, the board shows the numbers and the buffs that the server has.
TEST(WholeBattle, SkillsAndSpellsLeaveTheBoardAsTheServerHasIt) {
    Fought game(1136);
    BattleModel::selectPlayRate = 3;
    std::set<int> shown;
    using Act = ActionStatus;
    const std::set<int> wanted{Act::BUFF,    Act::HP_CHANGE,       Act::AUTO_SKILL, Act::ACTIVE_SKILL,
                               Act::REPULSE, Act::MULTI_ATTACK,    Act::BUFF_ROUND, Act::REMOVE_BUFF,
                               Act::TREAT,   Act::ATTRIBUTE_CHANGE};
    std::minstd_rand random(7);
    // Every new card in the table deals other decks.
    for (int number = 0; number < 6 || (number < 40 && !std::ranges::includes(shown, wanted)); ++number) {
        std::vector<localserver::Fighter> sides{
            {.id = game.player().id, .name = "甲", .hp = 5000, .deck = {71, 71, 171, 101, 585}},
            {.id = -1, .name = "乙", .hp = 5000, .deck = {151, 455}}};
        for (auto& side : sides)
            while (side.deck.size() < 14)
                side.deck.push_back(
                    std::next(DataManager::cardMap.begin(), random() % DataManager::cardMap.size())->first);
        localserver::Fight fight({sides[0]}, {sides[1]}, 3, random());
        Value opening =
            Value::object({{"battle_vo", Value::object({{"list", fight.board()}})}, {"sn_battle", 1}});
        fight.describe(opening);
        localserver::Report report{{21, opening}};
        for (int round = 0; round < 16; ++round) {
            fight.beginTurn(1 + round % 2);
            for (const Value& list : {fight.playAlone(sides[round % 2].id), fight.act(1 + round % 2)}) {
                report.emplace_back(23, Value::object({{"list", list}, {"sn_battle", report.size() + 1}}));
                for (const Value& element : list)
                    for (const char* part : {"ak_list", "df_list"})
                        for (const Value& entry : element[part])
                            shown.insert(entry["action"].toInt());
            }
        }
        report.emplace_back(24, Value::object({{"sn_battle", report.size() + 1}}));
        localserver::showReport(game.player(), report);
        ASSERT_TRUE(game.hurry([&] { return game.model() && game.model()->hasBattle(); }));
        ASSERT_TRUE(game.awaitEnd());
        for (const Value& element : fight.board()) {
            const Value truth = element["ak_list"][0];
            SCOPED_TRACE(std::to_string(number) + ": card " + truth["id"].toText());
            const BattleRoleAnimation* unit = game.view()->formation->findAnimation(truth["tid"].toInt());
            ASSERT_TRUE(unit);
            EXPECT_EQ(unit->data()->hp, truth["hp"].toInt());
            EXPECT_EQ(unit->data()->ak_demage, truth["ak_demage"].toInt());
            EXPECT_EQ(unit->data()->pos_x, truth["pos_x"].toInt());
            EXPECT_EQ(unit->tipData.buffs->size(), std::ssize(element["df_list"]));
        }
        game.view()->finishPanel->setVisible(false);
        game.save("battle-skills");
        game.view()->finishPanel->closeBattle();
    }
    for (const int action : wanted)
        EXPECT_TRUE(shown.contains(action)) << action;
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

TEST(WholeBattle, AKeptCardWaitsAsLongAsTheHandSays) {
    // It waits four rounds.
    constexpr int STRATEGIST = 161;
    Fought game;
    auto plan = game.plan();
    plan.attackers[0].deck = {STRATEGIST};
    plan.attackers[0].hp = 5000;
    game.start(plan);
    while (game.awaitTurn() && (game.pass(1.5), !readySoldier()))
        game.tap("endround");
    const Ref<BattleCardData> card(readySoldier()->card());
    std::vector<int> waits;
    for (int turn = 0; turn < 2; ++turn) {
        game.tap("endround");
        game.hurry([&] {
            if (waits.empty() || waits.back() != card->round)
                waits.push_back(card->round);
            return game.isOwnTurn();
        });
        game.pass(1.5);
    }
    EXPECT_EQ(waits, (std::vector{0, 2, 1, 0}));
}

TEST(WholeBattle, TheGeneralBringsWhatHeWears) {
    Fought game;
    // The first piece of each kind, strengthened so that no two values are alike.
    localserver::Bag bag(game.player());
    for (const auto& [id, item] : DataManager::itemMap)
        if (item->equip_type > 0 && bag.worn(item->equip_type).isNone()) {
            Value piece = bag.give(id).front();
            piece.set("is_on", 1);
            piece.set("intensifyLv", 3 * item->equip_type);
        }
    const Value role = localserver::generalOf(game.player());
    game.start(game.plan());
    ASSERT_TRUE(game.awaitTurn());
    game.pass(1.5);
    EXPECT_TRUE(game.view()->formation->getUserAnimationByID(game.player().id)->find("wing"));

    game.tap(cell(1, 0));
    game.pass(0.3);
    std::string lines;
    for (const char* field : {"hbaoji", "s_tough", "s_hit", "sbaoji", "gedang"}) {
        EXPECT_GT(role[field].toInt(), 0) << field;
        lines += role[field].toText() + "\n";
    }
    EXPECT_TRUE(game.isReadable(lines));
    game.save("battle-general");
}

TEST(WholeBattle, EachKindOfRewardReachesItsLastScreen) {
    using Cmd = BattleFinishCmd;
    Fought game;
    for (const auto& [cmd, pushed, isRated] :
         {std::tuple{
              Cmd::ARENA_FIGHT_FINISH,
              R"({"battleType": 1, "getPoint": 3, "your_users": [{"userName": "江东女王", "point": 98}]})",
              true},
          {Cmd::ARENA_FIGHT_FINISH, R"({"battleType": 5, "getPoint": 3})", false},
          {Cmd::ARENA_RANK_FINISH, R"({"score": 8})", false},
          {Cmd::SKY_CITY_FINISH, R"({"silver_award": 5})", false}}) {
        SCOPED_TRACE(pushed);
        auto plan = game.plan();
        plan.key = "BTROOM";
        plan.reward = [cmd = cmd, pushed = pushed](localserver::Player& player, bool) {
            player.push(Cmd::DEST, cmd, *parseJson(pushed));
        };
        const auto battle = game.start(plan);
        ASSERT_TRUE(game.awaitTurn());
        battle->decide(1);
        ASSERT_TRUE(game.awaitEnd());
        game.pass(2);
        EXPECT_EQ(dynamic_cast<BattleArenaFinish*>(game.view()->finishPanel.get()) != nullptr, isRated);
        EXPECT_EQ(game.isReadable("江东女王"), isRated);
        EXPECT_EQ(rewardCells(game.model()->reward).size(), 1u);
        game.leave();
    }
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
