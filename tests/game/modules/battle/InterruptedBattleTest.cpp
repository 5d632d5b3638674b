// Battles in which the player loses the connection or the game restarts. He then continues the battle or
// leaves it.
#include "game/controls/cards/CardTip.h"
#include "game/manager/DataManager.h"
#include "game/modules/battle/PlayByHand.h"
#include "game/modules/login/ServerLogin.h"
#include "game/net/cmd/BattleCmd.h"
#include "game/net/cmd/BattlePushCmd.h"
#include "game/net/cmd/SceneCmd.h"
#include "game/records/common/UserData.h"

using namespace game;
using namespace game::battle;

TEST(InterruptedBattle, ContinuesAfterARefusedSurrenderUnlessTheServerHasNoBattle) {
    BattleGame game;
    // Needs an open battle with its menu. The three seconds leave time for the refusal and for
    // what the client does after it.
    const auto surrender = [&] {
        useMenu(game, game.view()->menuList->btnSurrender);
        game.tap(text("comfirm").c_str());
        game.passSeconds(3);
    };
    game.start(game.createPlan());
    ASSERT_TRUE(game.awaitTurn());
    game.server().on.replace(BattleCmd::SURRENDER, [] { return localserver::result(0, "现在不能投降"); });
    surrender();
    EXPECT_TRUE(game.model()->hasBattle());
    // The surrender is still refused, but now the request for the battle succeeds without any
    // battle in the reply. The client must take this as the end and return to the city.
    game.server().on.replace(BattleCmd::RELOAD_INFO, [] { return localserver::successReply(); });
    surrender();
    EXPECT_FALSE(hooks().isInBattle());
    EXPECT_TRUE(LayerManager::scene()->isVisible());
}

TEST(InterruptedBattle, ShowsAWaitingResultWhenThePlayerSurrenders) {
    BattleGame game;
    game.start(game.createPlan());
    ASSERT_TRUE(game.awaitTurn());
    game.server().on.replace(BattleCmd::SURRENDER, [] { return localserver::result(0, "战斗已经结束"); });
    // This push lacks sn_battle, so the client cannot place it in the order of messages and holds
    // it back. The refused surrender then makes it show the result that was waiting.
    game.player().push(BattlePushCmd::BATTLE_FINISH, {{"win_side", 2}});
    game.passSeconds(10);
    ASSERT_FALSE(game.isOver()) << "a result without its number must wait";
    useMenu(game, game.view()->menuList->btnSurrender);
    game.tap(text("comfirm").c_str());
    game.closeResultScreen();
}

TEST(InterruptedBattle, ClosesTheDetailsThatWereOpenedAboveIt) {
    BattleGame game;
    game.start(game.createPlan());
    ASSERT_TRUE(game.awaitTurn());
    // The details of a card are opened separately from the battle, so closing the battle module
    // has to take them away too.
    CardTip::show(DataManager::getCardByID(Card::SHU_SPEARMAN));
    game.step();
    ModuleManager::tell("battle", "Close");
    game.step();
    EXPECT_TRUE(game.isUncovered()) << "the details of the card must not stay above the city";
}

TEST(InterruptedBattle, ContinuesInTheRightRoundWheneverTheConnectionIsLost) {
    BattleGame game;
    auto plan = game.createPlan(10);
    plan.allowsShuffle = true;
    // The high life keeps both sides alive through the many turns below, so that the battle ends
    // only when the test says so.
    plan.attackers[0].hp = plan.defenders[0].hp = 5000;
    // Cut the connection before the first push, while the pictures load, during the question about the first
    // hand, and at many moments of the turns.
    const auto battle = game.start(plan);
    // Nothing of the battle has reached the client yet. After the return the starter must no
    // longer wait, and loading must begin from the reloaded data.
    game.loseConnectionAndComeBack();
    EXPECT_FALSE(game.starter->isWaiting());
    ASSERT_TRUE(game.waitForText("正在加载战斗素材"));
    // Reconnecting must remove the loading panel at once, or it would stay above whatever comes
    // next.
    login::ServerLogin::reConnectAction();
    EXPECT_FALSE(game.isReadable("正在加载战斗素材"));
    game.loseConnectionAndComeBack();
    ASSERT_TRUE(game.waitForText("洗牌"));
    // Each value is the time played after a return, so the next cut falls into a different moment
    // of a turn or an animation.
    for (const double seconds : {0.1, 0.4, 1.3, 2.2, 3.7, 5.1, 6.3, 7.9}) {
        SCOPED_TRACE(seconds);
        game.loseConnectionAndComeBack();
        // The number is read before the client has rebuilt the battle. The server may go on by one
        // turn meanwhile, hence the tolerance of 1; once it is the player's turn again, both must
        // agree exactly.
        const int round = battle->turnNumber();
        EXPECT_TRUE(LayerManager::battle()->children().empty());
        ASSERT_TRUE(game.runFastUntil([&] { return game.model() && game.model()->curRound > 0; }, 30));
        EXPECT_NEAR(game.model()->curRound, round, 1);
        // The attackers must be built anew and not added to those from before the loss, which
        // would give two.
        EXPECT_EQ(game.model()->akUsers.size(), 1u);
        ASSERT_TRUE(game.awaitTurn());
        EXPECT_EQ(game.model()->curRound, battle->turnNumber());
        // Automatic play moves the battle on without further taps, so the following cut also meets
        // attacks and the opponent's turn.
        game.tap("auto");
        game.passSeconds(seconds);
    }
    game.save("battle-taken-up");

    // The battle ends while the player is not connected.
    game.server().dropConnections();
    // The connection is dropped first, so the client cannot receive the result. It learns only on
    // its return that there is nothing to continue, and must clear the flag for the reconnection.
    battle->endNow(1);
    game.loseConnectionAndComeBack();
    EXPECT_TRUE(game.waitUntil([] { return DataManager::reConectFight_flag == 0; }));
    EXPECT_FALSE(hooks().isInBattle());
}

TEST(InterruptedBattle, MessagesWaitForItsEndEvenAfterALostConnection) {
    BattleGame game;
    const auto listener = make<engine::Object>();
    int eventCount = 0;
    // Counts how often the game announces the return from battle. A lost connection also takes the
    // battle off the screen, but must not count as a return; closing the result must count exactly
    // once.
    gameEvents().on("BackFromBattle", listener.get(), [&] { ++eventCount; });
    const auto battle = game.start(game.createPlan());
    ASSERT_TRUE(game.awaitTurn());
    game.loseConnectionAndComeBack();
    ASSERT_TRUE(game.awaitTurn());
    EXPECT_EQ(eventCount, 0);
    battle->endNow(1);
    ASSERT_TRUE(game.awaitEnd());
    game.passSeconds(2);
    game.runningProgram().dispatch("escape");
    game.passSeconds(0.5);
    EXPECT_FALSE(game.model() && game.model()->hasBattle()) << "Escape must close the result screen";
    EXPECT_EQ(eventCount, 1);
    // The callback refers to a local counter, so it must be removed before the test ends.
    listener->dispose();
}

TEST(InterruptedBattle, ANewLevelAfterARestartIsOnlyShownAfterItsEnd) {
    BattleGame game;
    const int level = DataManager::userData->level;
    const std::string levelText = std::to_string(level) + " → " + std::to_string(level + 1);
    game.start(game.createPlan());
    ASSERT_TRUE(game.awaitTurn());
    // The server sends the new level as soon as the player enters again, which is while his battle
    // is being restored. With level 5, for example, the text to look for is "5 → 6".
    game.server().on.onEnter([=](localserver::Player& player) {
        const Value levelChange = {{"type", "level"}, {"value", level + 1}};
        player.push(SceneCmd::UPDATE_USER_INFO, {{"list", Value::array({levelChange})}});
    });
    game.restart();
    game.enter();
    // Stops at whichever comes first, the message or the player's turn, so a message that appears
    // too early is caught even if it would vanish again.
    ASSERT_TRUE(game.runFastUntil([&] { return game.isReadable(levelText) || game.isOwnTurn(); }, 30));
    EXPECT_FALSE(game.isReadable(levelText)) << "the message about the new level must not cover the battle";
    localserver::Battle::of(game.player())->endNow(1);
    game.closeResultScreen();
    EXPECT_TRUE(game.waitForText(levelText));
}

TEST(InterruptedBattle, ABattleCanBeginWhileTheGameIsLoading) {
    BattleGame game;
    game.restart();
    game.signIn();
    game.pickServer();
    // The battle has to begin in the gap between two steps of loading: the user data has arrived,
    // but the scene module does not exist yet. The welcome must still follow once the battle is
    // over.
    ASSERT_TRUE(game.waitUntil([] { return DataManager::userData->id != 0; }));
    ASSERT_FALSE(ModuleManager::getModuleByName("scene"));
    localserver::Battle::start(game.server(), game.createPlan());
    ASSERT_TRUE(game.awaitTurn());
    localserver::Battle::of(game.player())->endNow(1);
    game.closeResultScreen();
    EXPECT_TRUE(game.waitForText("欢迎来到三国"));
}

TEST(InterruptedBattle, ABattleThatCannotBeContinuedDoesNotDisturbTheNext) {
    BattleGame game;
    game.start(game.createPlan());
    ASSERT_TRUE(game.awaitTurn());
    // With the reload refused, the client cannot restore the battle and offers a choice.
    // Surrendering there must leave no battle in the model.
    game.server().on.replace(BattleCmd::RELOAD_INFO, [] { return localserver::refusalReply("忙"); });
    game.loseConnectionAndComeBack();
    ASSERT_TRUE(game.waitForText("未能回到"));
    game.tap("投降");
    game.passSeconds(1);
    EXPECT_FALSE(game.model() && game.model()->hasBattle());

    // The starter already waits for the next battle when two late messages of the old one arrive.
    // Their numbers 2 and 3 would fit a running battle, but they must neither start one nor spoil
    // the one that follows.
    game.starter->expectBattle();
    game.player().push(BattlePushCmd::BATTLE_FINISH, {{"sn_battle", 2}});
    game.player().push(BattlePushCmd::BATTLE_SURRENDER, {{"sn_battle", 3}});
    EXPECT_TRUE(localserver::Battle::canFight(game.player()));
    game.start(game.createPlan());
    EXPECT_TRUE(game.awaitTurn());
}

TEST(InterruptedBattle, TheServerPlaysForAPlayerWhoCannotContinue) {
    BattleGame game;
    const auto partner = make<SecondPlayer>(game);
    auto plan = game.createPlan();
    plan.attackers.push_back(partner->fighter());
    std::vector<int> rewarded;
    // Notes everyone who is rewarded, in order and with repetitions, so a reward for the absent
    // player or a double one would show.
    plan.giveReward = [&](localserver::Player& player, bool) { rewarded.push_back(player.id); };
    const auto firstBattle = game.start(plan);
    // The turns begin only when both players of the side have reported the end of loading, so the
    // partner has to send this himself.
    partner->sendAndWait(BattleCmd::LOAD_END);
    ASSERT_TRUE(game.awaitTurn());
    game.server().on.replace(BattleCmd::RELOAD_INFO, [] { return localserver::refusalReply("忙"); });
    game.restart();
    game.enter();
    ASSERT_TRUE(game.waitForText("忙"));

    // The refusal must free the player for a new battle, although the first still runs for his
    // partner.
    ASSERT_TRUE(localserver::Battle::canFight(game.player()));
    const auto nextBattle = game.start(game.createPlan());
    ASSERT_TRUE(game.awaitTurn());
    partner->sendAndWait(BattleCmd::END_ROUND);
    // Both attackers normally have to end the round. Three seconds are far less than a turn lasts,
    // so the turn can change this fast only if the server acts for the absent player.
    EXPECT_TRUE(game.runFastUntil([&] { return firstBattle->turnNumber() == 2; }, 3))
        << "the partner must not wait for the player who has left";
    firstBattle->endNow(1);
    game.passSeconds(4);
    EXPECT_EQ(rewarded, std::vector{partner->fighter().id});
    // The end of the first battle must not detach the player from the second one or interrupt his
    // turn there.
    EXPECT_EQ(localserver::Battle::of(game.player()), nextBattle.get());
    EXPECT_TRUE(game.isOwnTurn());
}

TEST(InterruptedBattle, APlayerWhoComesBackGetsTheWholeTimeForHisTurnAgainButOnlyOnce) {
    BattleGame game;
    const auto opponent = make<SecondPlayer>(game);
    auto plan = game.createPlan();
    plan.defenders = {opponent->fighter()};
    const auto battle = game.start(plan);
    opponent->sendAndWait(BattleCmd::LOAD_END);
    ASSERT_TRUE(game.awaitTurn());
    // Uses up a large part of the turn, so the count above 25 after the return shows that the time
    // has started anew.
    game.passSeconds(25);
    for (const bool isFirstTime : {true, false}) {
        game.loseConnectionAndComeBack();
        ASSERT_TRUE(game.awaitTurn());
        ASSERT_EQ(battle->turnNumber(), 1);
        EXPECT_GT(game.model()->curCount, 25);
        // The phone sleeps for eight seconds.
        engine::RealTime::step(8000);
        // The clock has moved by eight seconds without any frames between. A single step must take
        // them off the count, from above 25 to below 24, and not just the length of one frame.
        game.step();
        EXPECT_LT(game.model()->curCount, 24);
        // After the first return the turn outlasts the 8 seconds of sleep and 20 more. After the
        // second it ends within these 20, because the server does not extend it again. Otherwise a
        // player could hold up his opponent by reconnecting.
        EXPECT_EQ(game.runFastUntil([&] { return battle->turnNumber() > 1; }, 20), !isFirstTime);
    }
}

TEST(InterruptedBattle, WhoeverComesBackLaterThanHisOpponentStillHasTimeForHisTurn) {
    BattleGame game;
    const auto opponent = make<SecondPlayer>(game);
    auto plan = game.createPlan();
    plan.defenders = {opponent->fighter()};
    // The defenders begin, so the turn that is open during the interruption belongs to the
    // opponent, who sends nothing after LOAD_END.
    plan.firstSide = 2;
    const auto battle = game.start(plan);
    opponent->sendAndWait(BattleCmd::LOAD_END);
    ASSERT_TRUE(game.runFastUntil([&] { return battle->turnNumber() == 1; }));
    game.server().dropConnections();
    // These 40 seconds must not cost the opponent his turn. It is still open 8 seconds after the
    // player's return, and the server ends it within the next 10.
    game.passSeconds(40);
    game.reconnect();
    ASSERT_TRUE(game.waitUntil([&] { return game.player().isOnline(); }));
    game.passSeconds(8);
    EXPECT_EQ(battle->turnNumber(), 1);
    EXPECT_TRUE(game.runFastUntil([&] { return battle->turnNumber() == 2; }, 10))
        << "the server must play for him if he does not come back";
}

TEST(InterruptedBattle, ThePartnerFightsOnAfterASurrender) {
    // The first pass lets the player himself surrender through his client, the second lets the
    // partner do so by a direct command. The same rules must hold for both.
    for (const bool isPlayer : {true, false}) {
        SCOPED_TRACE(isPlayer);
        BattleGame game;
        const auto partner = make<SecondPlayer>(game);
        auto plan = game.createPlan();
        plan.attackers.push_back(partner->fighter());
        std::map<int, bool> results;
        plan.giveReward = [&](localserver::Player& player, bool won) { results[player.id] = won; };
        std::vector<int> quitters;
        plan.onPlayerLeft = [&](localserver::Player& player, bool) { quitters.push_back(player.id); };
        std::set<int> gaveUp;
        // The outcome is known only when the battle is decided, so the set stays empty after the
        // surrender and is checked at the end.
        plan.onDecided = [&](const localserver::BattleOutcome& outcome) {
            gaveUp = outcome.playersWhoGaveUp;
        };
        const auto battle = game.start(plan);
        partner->sendAndWait(BattleCmd::LOAD_END);
        ASSERT_TRUE(game.awaitTurn());
        const int quitter = isPlayer ? game.player().id : partner->player().id;
        const int other = isPlayer ? partner->player().id : game.player().id;
        if (isPlayer)
            game.model()->request("giveup");
        else
            partner->sendAndWait(BattleCmd::SURRENDER);
        game.passSeconds(3);
        // Only the player's own surrender brings up his result screen; when the partner leaves, he
        // fights on.
        EXPECT_EQ(game.isOver(), isPlayer);
        // The defeat of the quitter is settled at once, while the other has no result yet. The
        // quitter is also free of the battle, but the other still belongs to it.
        EXPECT_EQ(results, (std::map<int, bool>{{quitter, false}}));
        EXPECT_EQ(quitters, std::vector{quitter});
        EXPECT_FALSE(localserver::Battle::of(*game.server().players.byId(quitter)));
        ASSERT_EQ(localserver::Battle::of(*game.server().players.byId(other)), battle.get());
        if (isPlayer)
            game.closeResultScreen();

        battle->endNow(1);
        // Side 1 wins later. The one who stayed gets the victory, and the earlier defeat of the
        // quitter must not be overwritten by it.
        EXPECT_EQ(results, (std::map<int, bool>{{quitter, false}, {other, true}}));
        EXPECT_EQ(gaveUp, std::set{quitter});
        if (!isPlayer)
            game.closeResultScreen();
    }
}

TEST(InterruptedBattle, ANewLevelIsShownAfterTheClientHasReconnected) {
    BattleGame game;
    const auto battle = game.start(game.createPlan());
    ASSERT_TRUE(game.awaitTurn());
    const int level = DataManager::userData->level;
    // The level changes on the server just before the end. The connection breaks while the result
    // is shown, so the message must survive the reconnection.
    game.player().set("level", level + 1);
    battle->endNow(1);
    ASSERT_TRUE(game.awaitEnd());
    game.loseConnectionAndComeBack();
    EXPECT_TRUE(game.waitForText(std::to_string(level) + " → " + std::to_string(level + 1)));
}

// After a lost connection, the map is no longer open below the battle. So the button must open the map first.
TEST(InterruptedBattle, TheVictoriesOfOthersCanBeOpenedAfterALostConnection) {
    BattleGame game;
    // Sets the level in the server's record and in the client's copy together, so that both sides
    // agree on it.
    game.player().userData().set("level", DataManager::userData->level = 20);
    game.start(game.createPlan());
    ASSERT_TRUE(game.awaitTurn());
    game.loseConnectionAndComeBack();
    ASSERT_TRUE(game.awaitTurn());
    // The reference keeps the battle alive for the call that ends it. Side 2 wins, so the player
    // sees the result of a defeat, from which the button is tapped.
    const Ref<localserver::Battle> battle(localserver::Battle::of(game.player()));
    battle->endNow(2);
    ASSERT_TRUE(game.awaitEnd());
    game.passSeconds(2);
    game.tap("lookrule");
    EXPECT_TRUE(game.waitForText("查看"));
    game.save("strategy-after-coming-back");
    EXPECT_EQ(game.openFeatureName(), "map");
}

// A battle keeps its background when the player comes back after a lost connection, and in its report.
TEST(InterruptedBattle, ItsBackgroundStaysTheSame) {
    BattleGame game;
    const auto background = [&] { return game.model()->battleBg; };
    std::set<std::string> backgrounds;
    for (int round = 0; round < 4; ++round) {
        const auto battle = game.start(game.createPlan());
        ASSERT_TRUE(game.awaitTurn());
        const std::string firstBackground = background();
        backgrounds.insert(firstBackground);
        game.loseConnectionAndComeBack();
        ASSERT_TRUE(game.awaitTurn());
        EXPECT_EQ(background(), firstBackground);
        // The key is taken before the battle ends, because the report is requested by it
        // afterwards.
        const std::string key = battle->key();
        battle->endNow(1);
        game.closeResultScreen();
        game.passSeconds(1);
        ModuleManager::tell("battle", "Report", key);
        ASSERT_TRUE(game.runFastUntil([&] { return game.model() && game.model()->hasBattle(); }, 20));
        EXPECT_EQ(background(), firstBackground);
        // Leaves the report by losing the connection, so the next round starts without it.
        game.loseConnectionAndComeBack();
    }
    // If each battle had the same background, the comparisons above would prove nothing.
    EXPECT_GT(backgrounds.size(), 1u);
}

TEST(InterruptedBattle, WoundedUnitsStayMarkedAfterALostConnection) {
    BattleGame game;
    auto plan = game.createPlan();
    // The player has only the barricade to place, and nine spearmen on the other side make sure
    // that it is attacked.
    plan.attackers[0].deck = {Card::IRON_WALL};
    plan.attackers[0].hp = 5000;
    plan.defenders[0].deck.assign(9, Card::SHU_SPEARMAN);
    game.start(plan);
    const int barricadeTid = placeSoldier(game, 1, 1);
    const auto figure = [](int tid) { return BattleGame::view()->formation->findAnimation(tid); };
    // The colour of the life number is the mark of a wound, so it is compared before and after the
    // reload.
    const auto colourOf = [&](int tid) { return figure(tid)->find<CustomLabel>("hp")->format()->colour; };
    const auto normalColour = colourOf(barricadeTid);
    // Ends turn after turn until the barricade is hit. The loop also stops if no further turn
    // comes, and the next check then fails instead of waiting forever.
    while (game.awaitTurn() && colourOf(barricadeTid) == normalColour)
        game.tap("endround");
    const auto woundedColour = colourOf(barricadeTid);
    ASSERT_NE(woundedColour, normalColour);

    game.loseConnectionAndComeBack();
    ASSERT_TRUE(game.awaitTurn());
    EXPECT_EQ(colourOf(barricadeTid), woundedColour);
    // Looks through the ids 1 to 29 and skips those without a figure or a card. A reload must not
    // mark unhurt units as wounded.
    for (int tid = 1; tid < 30; ++tid)
        if (tid != barricadeTid && figure(tid) && figure(tid)->tipData.card) {
            EXPECT_EQ(colourOf(tid), normalColour) << tid;
        }
}

TEST(InterruptedBattle, ThePlayerGetsHisNewestHandEvenIfTheServerRepeatsTheFirst) {
    BattleGame game;
    const auto firstCard = [] { return BattleGame::view()->cardList->getCardByIndex(0)->card()->tid; };
    game.start(game.createPlan());
    ASSERT_TRUE(game.awaitTurn());
    const int newestCard = firstCard();
    // Raises the ids in the repeated first hand by 1000, so a card 12 would arrive as 1012. If the
    // client showed this hand instead of the newest, the ids would differ.
    game.changeReplies(BattleCmd::RELOAD_INFO, [](Value& reply) {
        for (Value card : reply["fightinfo"]["ak_card_list"][0]["ready_list"])
            card.set("tid", card["tid"].toInt() + 1000);
    });
    game.loseConnectionAndComeBack();
    ASSERT_TRUE(game.awaitTurn());
    EXPECT_EQ(firstCard(), newestCard);
}

TEST(InterruptedBattle, ThePlayerCanTryAgainAfterARefusal) {
    BattleGame game;
    game.start(game.createPlan());
    ASSERT_TRUE(game.awaitTurn());
    // Refuses only the reload, so the rest of the login works and the client reaches the question.
    // Clearing the function lets the second attempt succeed.
    game.server().switches.faultOf = [](Command command) {
        using localserver::RequestFault;
        return command == BattleCmd::RELOAD_INFO ? RequestFault::Refused : RequestFault::None;
    };
    game.loseConnectionAndComeBack();
    ASSERT_TRUE(game.waitForText("未能回到"));
    game.server().switches.faultOf = {};
    game.passSeconds(3);
    game.tap("重试");
    EXPECT_TRUE(game.runFastUntil(game.isOwnTurn, 10));
}

TEST(InterruptedBattle, WithoutAReplyThePlayerCanTryAgainOrSurrender) {
    BattleGame game;
    auto plan = game.createPlan();
    game.start(plan);
    ASSERT_TRUE(game.awaitTurn());
    // Loses the reply altogether, so the client has to notice the silence by itself, which is why
    // up to 60 seconds are allowed. The fault is removed before the player answers, so that his
    // choice reaches a working server.
    const auto failToComeBack = [&] {
        game.server().switches.faultOf = [](Command command) {
            using localserver::RequestFault;
            return command == BattleCmd::RELOAD_INFO ? RequestFault::Lost : RequestFault::None;
        };
        game.loseConnectionAndComeBack();
        ASSERT_TRUE(game.runFastUntil([&] { return game.isReadable("未能回到"); }, 60));
        game.server().switches.faultOf = {};
    };
    failToComeBack();
    game.runningProgram().dispatch("escape");
    game.passSeconds(1);
    ASSERT_TRUE(game.isReadable("未能回到")) << "Escape must not surrender";
    game.tap("重试");
    EXPECT_TRUE(game.runFastUntil(game.isOwnTurn, 10));

    failToComeBack();
    game.tap("投降");
    game.passSeconds(1);
    // Surrendering from this question must end the battle on both sides, in the client's model and
    // on the server.
    EXPECT_FALSE(game.model() && game.model()->hasBattle());
    EXPECT_FALSE(localserver::Battle::of(game.player()));
}

TEST(InterruptedBattle, MessagesDoNotWaitForABattleThatHasEndedInTheMeantime) {
    BattleGame game;
    const auto battle = game.start(game.createPlan());
    ASSERT_TRUE(game.awaitTurn());
    game.server().switches.faultOf = [](Command command) {
        using localserver::RequestFault;
        return command == BattleCmd::RELOAD_INFO ? RequestFault::Lost : RequestFault::None;
    };
    game.loseConnectionAndComeBack();
    ASSERT_TRUE(game.runFastUntil([&] { return game.isReadable("未能回到"); }, 60));
    const int level = DataManager::userData->level;
    // The level rises while the client still believes in a battle, so the message is held back.
    // The next reconnection finds the battle over and must release it.
    game.player().set("level", level + 1);
    game.passSeconds(1);
    battle->endNow(1);
    game.loseConnectionAndComeBack();
    EXPECT_TRUE(game.waitForText(std::to_string(level) + " → " + std::to_string(level + 1)));
}

TEST(InterruptedBattle, APlayerWhoseBattleHasEndedEntersTheGameAsUsual) {
    for (const int fightFlag : {UserData::ARENA_BATTLE, UserData::OTHER_BATTLE, UserData::DUNGEON_BATTLE,
                                UserData::TREASURE_CAVE_BATTLE}) {
        SCOPED_TRACE(fightFlag);
        FeatureGame game;
        game.changeReplies(LoginCmd::ENTER_GAME, [fightFlag](Value& reply) {
            // Other replies to the same command may lack playerVO, and only the one that has it
            // can carry the flag.
            if (reply.has("playerVO"))
                reply["playerVO"].set("fight_flag", fightFlag);
        });
        // Only this kind of battle is asked for again on entering, so only here does the player
        // have to decline first. The other flags must lead straight to the welcome.
        const bool isReloadRefused = fightFlag == UserData::OTHER_BATTLE;
        if (isReloadRefused)
            game.server().on.replace(BattleCmd::RELOAD_INFO,
                                     [] { return localserver::refusalReply("战斗已经结束"); });
        game.enterWithNotices();
        if (isReloadRefused) {
            ASSERT_TRUE(game.waitForText("未能回到"));
            game.tap("投降");
        }
        EXPECT_TRUE(game.waitForText("各位主公，欢迎！"));
        // A short message about the refusal or the missing room would catch the tap.
        game.passSeconds(3);
        game.closeWindow();
        EXPECT_EQ(game.openFeatureName(), "activities") << "the player must see the daily rewards";
    }
}
