// Battles against the local server, from the loading screen until the player is back in the city.
#include "game/controls/windows/TabWindow.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/modules/battle/BattleModule.h"
#include "game/modules/battle/PlayByHand.h"
#include "game/net/SocketManager.h"
#include "game/net/cmd/BattleCmd.h"
#include "game/net/cmd/BattleFinishCmd.h"
#include "game/net/cmd/BattlePushCmd.h"
#include "game/net/cmd/ChatCmd.h"
#include "game/records/common/BattleStoryData.h"
#include "game/records/common/UserData.h"
#include "kit/PopUps.h"

using namespace game;
using namespace game::battle;

// Plays one battle with taps and drags only. The loop over the turns ends when `awaitTurn()`
// returns false, which it does once the battle is over, so a lost or endless battle shows up in
// the checks after it.
TEST(WholeBattle, StartsFromAChatCommandAndIsWonByHand) {
    BattleGame game(1136);
    SocketManager::sendMessage(ChatCmd::TALKING, {{"msg", "/battle 162001"}}, {}, false);
    ASSERT_TRUE(game.waitForText("正在加载战斗素材"));
    game.save("battle-loading");

    ASSERT_TRUE(game.waitForText("还有1次免费洗牌机会"));
    game.passSeconds(1);
    game.save("battle-shuffle");
    // Remember the `tid` before the shuffle. The check after it asks for this very card to be gone
    // from the hand, which a comparison of positions could not tell.
    const int firstCard = game.view()->cardList->getCardByIndex(0)->card()->tid;
    game.tap(text("confirm").c_str());
    // The first shuffle is free, and confirming it brings the question again, now with a price.
    // Cancelling that one keeps the new hand and spends nothing, so the silver is read afterwards
    // as the starting amount.
    ASSERT_TRUE(game.waitForText("洗牌需要花费10元宝"));
    EXPECT_FALSE(game.view()->cardList->getCardByTID(firstCard));
    game.tap(text("cancel").c_str());

    const int silver = DataManager::userData->silver;
    for (int turn = 0; game.awaitTurn(); ++turn) {
        // The banner of the turn is visible after 0.3 seconds. Together with the 1.2 seconds
        // below, this makes the 1.5 seconds that `placeSoldier` also waits before it looks for a
        // ready card.
        game.step(0.3);
        if (turn == 0)
            game.save("battle-banner");
        game.passSeconds(1.2);
        // Try the cells from column 3 back to column 1, three rows each. In turn 0, square 0 is
        // row 0 of column 3, square 3 is row 0 of column 2, and square 8 is row 2 of column 1. The
        // turn number shifts the first row, so that a new turn does not begin at the same cell.
        for (int square = 0; square < 9 && readySoldier() && game.isOwnTurn(); ++square) {
            game.drag(readySoldier(), cellOnStage((turn + square) % 3, 3 - square / 3), 0.05);
            game.passSeconds(0.8);
        }
        if (turn == 3)
            game.save("battle-turn");
        game.tap("endround");
    }
    game.passSeconds(2);
    game.save("battle-won");
    // The status keeps the result while the result screen is open and becomes empty when it
    // closes, so it must be read before `closeResultScreen()`.
    EXPECT_EQ(BattleModule::info().status, "win");
    EXPECT_EQ(DataManager::userData->silver, silver + 200);
    game.closeResultScreen();
    EXPECT_EQ(BattleModule::info().status, "");
}

TEST(WholeBattle, APlayerReadsThatTheFirstHandsAreStillBeingChosen) {
    constexpr const char* WAITING_TEXT = "洗牌还没结束";
    BattleGame game;
    const auto otherPlayer = make<SecondPlayer>(game);
    auto plan = game.createPlan();
    plan.key = "BTROOM";
    plan.defenders = {otherPlayer->fighter()};
    plan.allowsShuffle = true;
    const auto battle = game.start(plan);
    // Wait for the battle itself, not for a turn: no turn begins until both players have finished
    // choosing their first hand.
    ASSERT_TRUE(game.runFastUntil([&] { return BattleModule::info().isInBattle; }));
    game.passSeconds(1);
    // Opens the details of the first card in the hand and checks that they can be read. It leaves
    // them open, and the checks after each call depend on that.
    const auto readCard = [&] {
        game.tap(game.view()->cardList->getCardByIndex(0));
        game.passSeconds(0.5);
        EXPECT_TRUE(game.isReadable("能力"));
    };
    // The other player is still loading, so the question about the first hand has not come yet.
    readCard();
    // The server asks about the first hand once both sides have loaded. The details opened by
    // `readCard()` are still on the screen at this moment, so the question has to appear together
    // with them.
    otherPlayer->sendAndWait(BattleCmd::LOAD_END);
    game.passSeconds(1);
    EXPECT_TRUE(game.isReadable("要洗牌吗")) << "the question must be visible below the details of the card";
    // Keeping the hand ends the choice for this player only. From here the game waits for the
    // other one, whose `SHUFFLE_END` comes further below.
    game.tap(text("cancel").c_str());
    EXPECT_FALSE(game.isReadable(WAITING_TEXT))
        << "the text must appear only after a moment, or it would flicker when nobody is waiting";
    game.passSeconds(1.5);
    game.save("battle-others-deal");
    EXPECT_TRUE(game.isReadable(WAITING_TEXT));
    otherPlayer->sendAndWait(BattleCmd::SHUFFLE_END);
    game.passSeconds(1);
    EXPECT_FALSE(game.isReadable(WAITING_TEXT));
    ASSERT_TRUE(game.awaitTurn());
    game.passSeconds(2);

    // Open the details again just before the battle ends, so that the result arrives while they
    // are on the screen.
    readCard();
    battle->endNow(1);
    ASSERT_TRUE(game.awaitEnd());
    game.passSeconds(1);
    EXPECT_FALSE(game.isReadable("能力")) << "the details of the card must not cover the result";
}

TEST(WholeBattle, IsPlayedAutomaticallyAtEverySpeedAndCanBeReplayed) {
    BattleGame game;
    // Speed 3 needs level 50 when the player has no VIP level, so the last pass of the loop
    // depends on this.
    game.player().set("level", 50);
    game.passSeconds(1);
    ModuleManager::closeAllModule();
    kit::PopUps::hideAll();
    std::string key;
    // The passes depend on each other, because the chosen speed is kept from battle to battle.
    // They begin at speed 1, 1 and 2, and one tap in the second and third pass raises that to 2
    // and 3.
    for (const int speed : {1, 2, 3}) {
        // The argument 90 gives a battle that the player loses, and 1 gives one that he wins.
        // `key` is overwritten in each pass, so the report played below is the one of the lost
        // battle.
        auto plan = game.createPlan(speed == 3 ? 90 : 1);
        // Even an empty reward must reach the starter: it is what raises `MapRewardCallback`
        // between the start and the finish.
        plan.giveReward = [](localserver::Player& player, bool) {
            player.push(BattleFinishCmd::FIGHT_NPC_FINISH, Value::object());
        };
        key = game.start(plan, {.sceneID = 3112, .music = "copyBattle"})->key();
        ASSERT_TRUE(game.awaitTurn());
        EXPECT_EQ(game.model()->battleBg, "scene-3112");
        EXPECT_EQ(BattleModel::playRate, std::max(1, speed - 1))
            << "the speed that the player chose last must be kept";
        if (speed > 1)
            useMenu(game, game.view()->menuList->btnSpeenUp);
        EXPECT_EQ(BattleModel::playRate, speed);
        game.view()->menuList->close();
        game.tap("auto");
        game.passSeconds(0.5);
        EXPECT_TRUE(game.view()->cardList->isLock());
        // There is no `awaitEnd()` before this, so the call itself has to bring the automatic
        // battle to its end.
        game.closeResultScreen();
        // Take the events and empty the list at once, so that the next pass sees only its own.
        EXPECT_EQ(
            std::exchange(game.starterEvents, ""),
            std::string("BattleStart MapRewardCallback BattleFinish:") + (speed == 3 ? "lose " : "win "));
    }

    const auto requestsBefore = game.server().receivedRequests().size();
    // Let the starter wait for a battle while the reports play. It must still be waiting after
    // them: the battle that the server starts at the end of the test has to raise `BattleStart`,
    // and the reports must raise nothing.
    game.starter->expectBattle();
    ModuleManager::tell("battle", "Report", key);
    ASSERT_TRUE(game.runFastUntil([&] { return game.model()->curRound == 5; }));
    game.save("battle-report");
    EXPECT_TRUE(game.view()->cardList->isLock());
    ASSERT_TRUE(game.awaitEnd());
    EXPECT_EQ(BattleModule::info().status, "lose");
    EXPECT_EQ(game.server().receivedRequests().back().command, BattleCmd::REPORT)
        << "while a report is playing, the client must send nothing";
    // Fetching the report costs at most one request.
    EXPECT_LE(game.server().receivedRequests().size(), requestsBefore + 1);
    game.closeResultScreen();

    ModuleManager::tell("battle", "Report", key);
    ASSERT_TRUE(game.runFastUntil([&] { return game.model()->curRound == 3; }));
    game.tap("结束");
    EXPECT_TRUE(LayerManager::battle()->children().empty());
    // No battle has this key, so the client has to explain that the report is gone instead of
    // opening a battle.
    ModuleManager::tell("battle", "Report", "forgotten");
    EXPECT_TRUE(game.waitForText("战报已经过期"));

    EXPECT_EQ(game.starterEvents, "")
        << "a report must not raise the events of a battle that the player waits for";
    localserver::Battle::start(game.server(), game.createPlan());
    EXPECT_TRUE(game.awaitTurn());
    EXPECT_EQ(game.starterEvents, "BattleStart ");
}

TEST(WholeBattle, HigherSpeedsNeedAHigherLevelOrVip) {
    BattleGame game;
    game.start(game.createPlan());
    ASSERT_TRUE(game.awaitTurn());
    // Sets the level and the VIP level in the client's own data, then presses the speed button and
    // returns the speed after each press as one digit. The event is dispatched directly, so the
    // menu need not be open.
    const auto speedsAt = [&](int level, int vip) {
        DataManager::userData->level = level;
        DataManager::userData->vip_lv = vip;
        std::string speeds;
        // Each call must end at speed 1, because the next one continues from there. From level 30
        // to 49 there are two speeds, so two presses complete the circle, as in "21". With three
        // speeds it takes three, as in "231".
        for (int taps = 0; taps < (level >= 30 && level < 50 ? 2 : 3); ++taps) {
            game.view()->menuList->btnSpeenUp->dispatch("triggered");
            speeds += std::to_string(BattleModel::playRate);
        }
        return speeds;
    };
    EXPECT_EQ(speedsAt(29, 0), "111");
    EXPECT_TRUE(game.waitForText("2倍速需要30级"));
    EXPECT_EQ(speedsAt(45, 0), "21");
    EXPECT_TRUE(game.waitForText("3倍速需要50级"));
    EXPECT_EQ(speedsAt(50, 0), "231");
    // VIP level 1 unlocks all three speeds even at level 1.
    EXPECT_EQ(speedsAt(1, 1), "231");
}

TEST(WholeBattle, RefusalsDisableNoButtonAndASurrenderEndsTheBattle) {
    BattleGame game;
    localserver::BattlePlan plan = game.createPlan(20);
    // The wait for the end of the turn further below allows 32 seconds, just above this limit.
    // Change both together.
    plan.turnSeconds = 30;
    game.start(plan);
    const int tid = placeSoldier(game, 2, 1);
    ASSERT_TRUE(game.view()->formation->findAnimation(tid));
    const Value sentRequest = game.server().lastRequest(BattleCmd::SEND_CARD);
    // The request carries the column in `a3` and the row in `a4`, both as text. The soldier was
    // put in row 2, column 1.
    EXPECT_EQ(sentRequest["a3"], Value("1"));
    EXPECT_EQ(sentRequest["a4"], Value("2"));
    EXPECT_LT(game.find("turnBanner")->alpha(), 1) << "the banner must be transparent above the soldier";
    EXPECT_FALSE(game.view()->cardList->isLock());

    // This entry puts the board in a mode in which a tap on a cell removes the soldier who stands
    // there. After the next tap on the menu button the mode must be off, or a later tap on a cell
    // could remove another soldier.
    useMenu(game, game.view()->menuList->btnDestroy);
    game.passSeconds(0.5);
    game.save("battle-shovel");
    game.tap(cellOnStage(2, 1));
    game.passSeconds(1);
    EXPECT_FALSE(game.view()->formation->findAnimation(tid));
    game.tap("menu");
    EXPECT_FALSE(game.view()->formation->isDestroy);
    game.tap("menu");

    for (const char* name : {"endround", "auto"}) {
        // Set this again before each tap, because it applies to the next request only. After the
        // refusal the button must accept taps again, or the player could not go on.
        game.server().switches.nextStatus = 2;
        game.tap(name);
        game.passSeconds(0.5);
        EXPECT_TRUE(game.find<CustomButton>(name)->isEnabled()) << name;
    }
    // Every card sent from now on is refused with this message. `placeSoldier` still returns the
    // `tid` of the card it dragged, and that card must be back in the hand.
    game.server().on.replace(BattleCmd::SEND_CARD, [] { return localserver::result(0, "放不下"); });
    EXPECT_TRUE(game.view()->cardList->getCardByTID(placeSoldier(game, 0, 2)));
    EXPECT_TRUE(game.isReadable("放不下"));
    EXPECT_FALSE(game.view()->cardList->isLock());

    const int round = game.model()->curRound;
    EXPECT_TRUE(game.runFastUntil([&] { return game.model()->curRound > round; }, 32))
        << "the turn must end when its time is over";
    useMenu(game, game.view()->menuList->btnSurrender);
    game.tap(text("comfirm").c_str());
    ASSERT_TRUE(game.runFastUntil(game.isOver, 2));
    // Send the result once more, in another push.
    const auto* screen = game.view()->finishPanel.get();
    game.player().push(BattlePushCmd::BATTLE_SURRENDER, {{"win_side", 1}});
    game.passSeconds(2);
    // The same pointer means that the second push did not build another result screen. The events
    // at the end confirm it: the finish is raised once.
    EXPECT_EQ(game.view()->finishPanel.get(), screen);
    game.save("battle-lost");
    game.closeResultScreen();
    EXPECT_EQ(game.starterEvents, "BattleStart BattleFinish:lose ");
}

TEST(WholeBattle, TheStarterWaitsOnlyForItsOwnBattle) {
    BattleGame game;
    // A model that swallows the request. The starter believes that it asked for a battle, but the
    // server never hears of it and no reply comes.
    struct Silent : Model {
        void request(std::string_view, Value) override {}
    };
    const auto silent = make<Silent>();
    const auto startWithoutServer = [&] { game.starter->start({.sceneID = 3112}, *silent, "askNobody"); };
    // A sweep has no battle: its reward ends the waiting.
    game.starter->expectBattle();
    game.player().push(BattleFinishCmd::SKY_CITY_FINISH, {{"silver", 5}});
    game.passSeconds(0.5);
    EXPECT_FALSE(game.starter->isWaiting());
    startWithoutServer();
    // The starter gives up between 29 and 31 seconds, so both sides of the limit are checked.
    game.passSeconds(29);
    EXPECT_TRUE(game.starter->isWaiting());
    game.passSeconds(2);
    EXPECT_FALSE(game.starter->isWaiting());
    // This battle comes after the starter has given up. It must not take the scene of the
    // abandoned start, nor raise any event.
    localserver::Battle::start(game.server(), game.createPlan());
    ASSERT_TRUE(game.awaitTurn());
    EXPECT_NE(game.model()->battleBg, "scene-3112");
    EXPECT_EQ(game.starterEvents, "");
}

TEST(WholeBattle, CanBeFoughtWithAndAgainstAPlayerWhoLeaves) {
    for (const bool isPartner : {true, false}) {
        SCOPED_TRACE(isPartner);
        BattleGame game(1136);
        const auto otherPlayer = make<SecondPlayer>(game);
        // The player's choice of speed 3 must have no effect here: with another player in the
        // battle, the speed is expected to stay at 1.
        BattleModel::selectPlayRate = 3;
        auto plan = game.createPlan(5);
        plan.key = isPartner ? "BTFUBEN" : "BTROOM";
        if (isPartner)
            plan.attackers.push_back(otherPlayer->fighter());
        else
            plan.defenders = std::exchange(plan.attackers, {otherPlayer->fighter()});
        const auto battle = game.start(plan);
        game.passSeconds(3);
        EXPECT_EQ(battle->turnNumber(), 0) << "the battle must wait until the other player has loaded it";
        otherPlayer->sendAndWait(BattleCmd::LOAD_END);
        game.passSeconds(4);
        EXPECT_EQ(BattleModel::playRate, 1);
        EXPECT_EQ(game.isOwnTurn(), isPartner);
        otherPlayer->sendAndWait(ChatCmd::TALKING, {{"msg", "看招"}, {"channelId", 6}});
        EXPECT_TRUE(game.waitForText("看招"));
        game.passSeconds(0.5);
        game.save(isPartner ? "battle-partner" : "battle-rival");

        // Partners share a turn. When this player ends his part, the turn still goes on until the
        // other one has ended his as well.
        if (isPartner)
            game.tap("endround");
        game.passSeconds(3);
        EXPECT_EQ(battle->turnNumber(), 1) << "the turn must go on until the other player ends it";
        // When one player loads the battle again, the other must not miss a push.
        otherPlayer->sendAndWait(BattleCmd::RELOAD_INFO);
        otherPlayer->sendAndWait(BattleCmd::END_ROUND);
        ASSERT_TRUE(game.runFastUntil([&] { return game.model()->curRound == 2; }, 5));

        otherPlayer->leave();
        game.tap("auto");
        // The other player has left and sends nothing more, so the rounds can only go on if the
        // server does not wait for him.
        EXPECT_TRUE(game.runFastUntil([&] { return game.model()->curRound >= 6; }, 40));
        game.closeResultScreen();
    }
}

TEST(WholeBattle, TheNextBattleCanBeginAtOnce) {
    BattleGame game;
    // With `isAutoFinish`, the finish is raised although nothing here closes a result screen.
    game.start(game.createPlan(), {.sceneID = 3111, .isAutoFinish = true})->endNow(1);
    // Starts the second battle from inside the finish event of the first, while the first is still
    // being put away. The new start does not set `isAutoFinish`, so the flag must not be carried
    // over from the first battle.
    game.starter->once("BattleFinish", game.starter.get(),
                       [&] { game.start(game.createPlan(), {.sceneID = 3105}); });
    ASSERT_TRUE(game.runFastUntil(
        [&] { return game.starterEvents == "BattleStart BattleFinish:win BattleStart "; }, 20));
    EXPECT_EQ(game.model()->battleBg, "scene-3105");
    EXPECT_FALSE(BattleModule::info().isAutoFinish);

    // The server can begin the next battle while the result screen is still open.
    localserver::Battle::of(game.player())->endNow(2);
    ASSERT_TRUE(game.awaitEnd());
    localserver::Battle::start(game.server(), game.createPlan());
    EXPECT_TRUE(game.runFastUntil(game.isOwnTurn, 10));
    // The finish of the lost battle is raised although nobody closed its result screen. No
    // `BattleStart` follows it, because the server began the third battle without the starter.
    EXPECT_TRUE(game.starterEvents.ends_with("BattleFinish:lose "));
}

TEST(WholeBattle, ARefusedStartIsExplainedAndUndone) {
    BattleGame game;
    // Lets the starter wait for a battle in scene 3112, then gives it a reply with result 0. The
    // starter must report failure and stop waiting, whatever the code is.
    const auto refuse = [&](int code, FightStarter::IfDeckNotReady ifDeckNotReady) {
        game.starter->expectBattle({.sceneID = 3112});
        const Value answer = {{"result", 0}, {"msg", "不行" + std::to_string(code)}, {"cold_time", code}};
        EXPECT_FALSE(game.starter->handleReply(Reply(answer, {}), ifDeckNotReady));
        EXPECT_FALSE(game.starter->isWaiting());
    };
    refuse(0, FightStarter::IfDeckNotReady::OpenEditor);
    EXPECT_TRUE(game.waitForText("不行0"));
    refuse(99999, FightStarter::IfDeckNotReady::ShowNotice);
    EXPECT_TRUE(game.waitForText("当前卡套卡牌不足"));
    // Open another window first: when the starter goes to the editor, this window must leave the
    // stage.
    ModuleManager::openByName("setting");
    refuse(99999, FightStarter::IfDeckNotReady::OpenEditor);
    EXPECT_FALSE(ModuleManager::getViewByName("setting")->isOnStage());

    // The refused starts must leave nothing behind, so this battle shows neither their scene nor
    // raises events.
    localserver::Battle::start(game.server(), game.createPlan());
    ASSERT_TRUE(game.awaitTurn());
    EXPECT_NE(game.model()->battleBg, "scene-3112");
    EXPECT_EQ(game.starterEvents, "");
}

TEST(WholeBattle, ADefenderPlaysFromTheRightAndReadsTheBroadcasts) {
    BattleGame game;
    auto plan = game.createPlan(20);
    // The signed-in player is among the attackers of a new plan. After the swap he defends, so his
    // cells are the ones on the right.
    std::swap(plan.attackers, plan.defenders);
    plan.attackers[0].picture = "999999";
    plan.maxTurns = 12;
    game.start(plan);
    // This cell lies under the button that ends the turn.
    const int tid = placeSoldier(game, 2, 8);
    EXPECT_TRUE(game.view()->formation->findAnimation(tid));
    EXPECT_LT(game.view()->btnEndRound->alpha(), 1);
    EXPECT_EQ(game.view()->btnManualOrAuto->alpha(), 1)
        << "no soldier stands under this button, so it must stay opaque";
    game.save("battle-under-buttons");
    // Sends a message to all players and returns whether it can be read within two seconds. It is
    // used both during the battle and after it, when another screen has to show the message.
    const auto broadcast = [&](const char* message) {
        game.server().pushToAll(ChatCmd::PUSH_TALKING, {{"channelId", 1}, {"msg", message}});
        return game.runFastUntil([&] { return game.isReadable(message); }, 2);
    };
    EXPECT_TRUE(broadcast("天下大事"));

    // With this setting, a turn ends by itself when the player has no more cards to play.
    useMenu(game, game.view()->menuList->btnAutoEnd);
    ASSERT_TRUE(game.waitForText("自动完成部署中"));
    EXPECT_TRUE(game.view()->menuList->btnAutoEnd->isSelected());
    const int round = game.model()->curRound;
    // The squares run through rows 0 and 1 of columns 6, 7 and 8: square 0 is row 0 of column 6,
    // and square 5 is row 1 of column 8. Row 2 is left out, as the first soldier was put there.
    for (int square = 0; square < 6 && readySoldier(); ++square) {
        game.drag(readySoldier(), cellOnStage(square % 2, 6 + square / 2));
        game.passSeconds(0.8);
    }
    // Nothing taps the button that ends the turn, so the round can only advance by the setting.
    EXPECT_TRUE(game.runFastUntil([&] { return game.model()->curRound > round; }, 15));

    game.tap("auto");
    ASSERT_TRUE(game.runFastUntil([&] { return game.model()->curRound >= 8; }));
    game.passSeconds(1.5);
    game.save("battle-defender");
    game.closeResultScreen();
    EXPECT_TRUE(broadcast("分久必合"));
}

TEST(WholeBattle, ADemonstrationCoversTheHand) {
    BattleGame game;
    constexpr int MISSION = 162001;
    // This is a copy of the whole map. The map is shared by all tests in the process, so it must
    // be put back.
    const auto stories = DataManager::battleStroyMap;
    DataManager::battleStroyMap[MISSION] = make<BattleStoryData>();
    auto plan = game.createPlan();
    plan.isGuideBattle = true;
    game.start(plan, {.mapID = MISSION});
    // An `EXPECT`, not an `ASSERT`: the test has to go on to the next line, which restores the
    // stories.
    EXPECT_TRUE(game.awaitTurn());
    DataManager::battleStroyMap = stories;
    game.passSeconds(60);
    EXPECT_TRUE(game.isReadable("士兵能力教学演示"));
    EXPECT_EQ(game.model()->curRound, 1) << "a demonstration must have no time limit";
    game.save("battle-teaching");
}

TEST(WholeBattle, WaitsForItsPicturesToBeDownloadedAndAsksWhenThatFails) {
    BattleGame game;
    GameConfig::isLoadRemoteResource = true;
    // Enough failures to cover repeated attempts too, so that the loading cannot succeed before
    // the question appears.
    game.server().web.failNextRequests(localserver::WebFault::Refuse, 1000);
    game.start(game.createPlan());
    // Keep the answer instead of asserting it. The lines below restore the network and the shared
    // settings, and they must run even if the question never came.
    const bool isQuestionShown = game.waitForText(text("login_continue"));
    // Repair the network before the tap, because the tap makes the client try again.
    game.server().web.failNextRequests(localserver::WebFault::None, 0);
    if (isQuestionShown)
        game.tap(text("login_continue").c_str());
    EXPECT_TRUE(isQuestionShown && game.waitUntil(game.isOwnTurn));
    EXPECT_FALSE(ModuleManager::getModuleByName("downloadRes"));
    GameConfig::isLoadRemoteResource = GameConfig::isLoadedRemoteResourceComplete = false;
}

TEST(WholeBattle, NoSpeechBubbleCoversTheResultScreen) {
    BattleGame game;
    const auto otherPlayer = make<SecondPlayer>(game);
    auto plan = game.createPlan();
    plan.key = "BTROOM";
    plan.defenders = {otherPlayer->fighter()};
    const auto battle = game.start(plan);
    otherPlayer->sendAndWait(BattleCmd::LOAD_END);
    ASSERT_TRUE(game.awaitTurn());
    otherPlayer->sendAndWait(ChatCmd::TALKING, {{"msg", "看招"}, {"channelId", 6}});
    ASSERT_TRUE(game.isReadable("看招"));
    otherPlayer->sendAndWait(BattleCmd::SURRENDER);
    // Allow only one second, so that the bubble has little time to disappear by itself before the
    // result is there.
    ASSERT_TRUE(game.runFastUntil(game.isOver, 1));
    EXPECT_FALSE(game.isReadable("看招"));
}

TEST(WholeBattle, TheWindowBelowTheBattleReceivesNoTaps) {
    BattleGame game;
    ModuleManager::openByName("setting");
    game.start(game.createPlan());
    ASSERT_TRUE(game.awaitTurn());
    game.tap("menu");
    game.passSeconds(0.5);
    ASSERT_TRUE(game.view()->menuList->isOpen());
    // The tap lies outside the menu and closes it only if the battle receives it. If the settings
    // window below took the tap, the menu would stay open.
    game.tap(cellOnStage(0, 4));
    game.passSeconds(0.5);
    EXPECT_FALSE(game.view()->menuList->isOpen());
}

TEST(WholeBattle, TheButtonsAfterADefeatOpenTheRightPages) {
    BattleGame game;
    for (const auto& [buttonName, feature, tab] :
         {std::tuple{"tearreward", "shop", 0}, {"uplevel", "alchemy", 1}, {"restore", "smithy", 0}}) {
        SCOPED_TRACE(buttonName);
        const auto* window = ModuleManager::openByName(feature)->view<TabWindow>();
        game.passSeconds(1);
        // Leave the window on the other tab, so that the right page appears only if the button
        // chooses it. `1 - tab` works because the table uses just the tabs 0 and 1.
        ModuleManager::tell(feature, "showTab", 1 - tab);
        ASSERT_EQ(window->lastSelectedIndex(), 1 - tab);
        ModuleManager::closeAllModule();

        game.start(game.createPlan())->endNow(2);
        ASSERT_TRUE(game.awaitEnd());
        game.passSeconds(2);
        game.tap(buttonName);
        game.passSeconds(1);
        // Ask for the view again instead of using the old pointer, since the modules were closed
        // in between.
        window = ModuleManager::getModuleByName(feature)->view<TabWindow>();
        EXPECT_TRUE(window->isOnStage());
        EXPECT_EQ(window->lastSelectedIndex(), tab);
        ModuleManager::closeAllModule();
    }
}
