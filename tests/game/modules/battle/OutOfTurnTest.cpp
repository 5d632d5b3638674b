// Messages from the server that come too late, too early, or instead of others.
#include "game/modules/battle/Fought.h"
#include "game/modules/battle/hand/BattleCardList.h"
#include "game/net/Response.h"
#include "game/net/SocketManager.h"
#include "game/net/cmd/BattleCmd.h"
#include "localserver/battle/Unwatched.h"

using namespace game;
using namespace game::battle;
using localserver::Mishap;

TEST(OutOfTurn, ABattleThatComesWhileAReportIsAskedForIsFought) {
    Fought game;
    ModuleManager::tell("battle", "Report", "BTMAP_0_0");
    // The first push of this battle arrives before the server refuses the report.
    game.start(game.plan());
    ASSERT_TRUE(game.awaitTurn());
    EXPECT_FALSE(game.model()->isReportPlaying);
    EXPECT_EQ(game.requests(BattleCmd::DEST, BattleCmd::RELOAD_INFO), 0);
    game.pass(3);
    game.tap("auto");
    game.leave();
    EXPECT_EQ(game.heard, "BattleStart BattleFinish:win ");
    EXPECT_TRUE(localserver::Battle::refusalFor(game.player()).isNone());
}

TEST(OutOfTurn, ABattleThatNobodyExpectsIsTakenForTheReportUntilThatIsRefused) {
    Fought game;
    ModuleManager::tell("battle", "Report", "BTMAP_0_0");
    localserver::Battle::start(game.server(), game.plan());
    ASSERT_TRUE(game.awaitTurn());
    EXPECT_FALSE(game.model()->isReportPlaying);
    EXPECT_EQ(game.requests(BattleCmd::DEST, BattleCmd::RELOAD_INFO), 1);
}

TEST(OutOfTurn, AReportNeedsNoAnswerAndCoversNoBattle) {
    Fought game;
    const std::string key = "BTMAP_old_1";
    localserver::Report report;
    localserver::fightUnwatched(localserver::fighterOf(game.player()), localserver::computer("黄巾", 1), 1,
                                key, &report);
    const auto answerWithNothing = [&](double after) {
        game.server().on.instead(BattleCmd::DEST, BattleCmd::REPORT, [&, after](localserver::Player& asking) {
            const auto show = [&] { localserver::showReport(asking, report); };
            make<Timer>(after * 1000 + 1, &asking, show, 1)->start();
            return Value();
        });
        ModuleManager::tell("battle", "Report", key);
    };
    answerWithNothing(3);
    ASSERT_TRUE(game.hurry([&] { return game.model() && game.model()->hasBattle(); }, 10));
    EXPECT_TRUE(game.model()->isReportPlaying);
    ASSERT_TRUE(game.awaitEnd());
    game.leave();

    answerWithNothing(4);
    game.pass(1);
    game.start(game.plan());
    ASSERT_TRUE(game.awaitTurn());
    game.pass(3);
    EXPECT_FALSE(game.model()->isReportPlaying);
    game.tap("auto");
    game.leave();
    EXPECT_EQ(game.heard, "BattleStart BattleFinish:win ");
}

TEST(OutOfTurn, TheStreamMayOvertakeItsFirstPush) {
    Fought game;
    localserver::Report report;
    localserver::fightUnwatched(localserver::fighterOf(game.player()), localserver::computer("黄巾", 1), 1,
                                "BTMAP_1", &report);
    report.resize(4);
    std::swap(report[0], report[1]);
    game.starter->expect();
    localserver::showReport(game.player(), report);
    ASSERT_TRUE(game.hurry([&] { return game.model() && game.model()->curRound == 1; }, 20));
    hooks().closeBattle();
}

TEST(OutOfTurn, AnEndOfTheLastTurnThatIsAnsweredInTheNextLeavesItAlone) {
    Fought game;
    game.start(game.plan(20));
    ASSERT_TRUE(game.awaitTurn());
    const int round = game.model()->curRound;
    game.server().switches.next = Mishap::Lost;
    game.tap("endround");
    ASSERT_TRUE(game.hurry([&] { return game.model()->curRound == round + 2 && game.isOwnTurn(); }, 19));
    Response late;
    late.dest = BattleCmd::DEST;
    late.cmd = BattleCmd::END_ROUND;
    late.value = localserver::result(1);
    for (late.sn = 1; late.sn < 1000; ++late.sn)
        SocketManager::callback(late);
    EXPECT_TRUE(game.isOwnTurn());
    EXPECT_FALSE(game.view()->cardList->isLock());
}
