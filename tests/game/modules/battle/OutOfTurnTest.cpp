// Messages from the server that come too late, too early, or instead of others.
#include "game/modules/battle/PlayByHand.h"
#include "game/net/Response.h"
#include "game/net/SocketManager.h"
#include "game/net/cmd/BattleCmd.h"
#include "game/net/cmd/BattlePushCmd.h"
#include "localserver/battle/AutomaticFight.h"

using namespace game;
using namespace game::battle;
using localserver::RequestFault;

TEST(MessagesInWrongOrder, ABattleThatBeginsWhileAReportIsRequestedIsFought) {
    BattleGame game;
    // The report is still being requested when the battle starts. The battle must win: it is not
    // marked as a report, and its data need not be loaded a second time.
    ModuleManager::tell("battle", "Report", "BTMAP_0_0");
    // The first push of this battle arrives before the server refuses the report.
    game.start(game.createPlan());
    ASSERT_TRUE(game.awaitTurn());
    EXPECT_FALSE(game.model()->isReportPlaying);
    EXPECT_EQ(game.requestCount(BattleCmd::RELOAD_INFO), 0);
    game.passSeconds(3);
    game.tap("auto");
    game.closeResultScreen();
    // The starter must hear of one start and one victory, so the refused report may not add events
    // of its own.
    EXPECT_EQ(game.starterEvents, "BattleStart BattleFinish:win ");
    EXPECT_TRUE(localserver::Battle::canFight(game.player()));
}

TEST(MessagesInWrongOrder, ABattleThatWasTakenForTheReportIsLoadedAgainAfterTheRefusal) {
    BattleGame game;
    ModuleManager::tell("battle", "Report", "BTMAP_0_0");
    // The battle is started on the server alone and not through game.start. The client takes its
    // first push for the report, so after the refusal it must reload once to get it as a real
    // battle.
    localserver::Battle::start(game.server(), game.createPlan());
    ASSERT_TRUE(game.awaitTurn());
    EXPECT_FALSE(game.model()->isReportPlaying);
    EXPECT_EQ(game.requestCount(BattleCmd::RELOAD_INFO), 1);
}

TEST(MessagesInWrongOrder, AReportPlaysWithoutAReplyAndNeverReplacesABattle) {
    BattleGame game;
    const std::string key = "BTMAP_old_1";
    localserver::Report report;
    localserver::runAutomaticFight(localserver::fighterOf(game.player()),
                                   localserver::simulatedFighter("黄巾", 1), 1, key, &report);
    // Answers the request with an empty value and sends the pushes of the report later by a timer.
    // The delay is copied because the handler runs after this function has returned; the report is
    // only referred to and must outlive the timer.
    const auto sendOnlyReport = [&](double delaySeconds) {
        game.server().on.replace(BattleCmd::REPORT, [&, delaySeconds](localserver::Player& requester) {
            const auto show = [&] { localserver::sendReport(requester, report); };
            make<Timer>(delaySeconds * 1000 + 1, &requester, show, 1)->start();
            return Value();
        });
        ModuleManager::tell("battle", "Report", key);
    };
    sendOnlyReport(3);
    ASSERT_TRUE(game.runFastUntil([&] { return game.model() && game.model()->hasBattle(); }, 10));
    EXPECT_TRUE(game.model()->isReportPlaying);
    ASSERT_TRUE(game.awaitEnd());
    game.closeResultScreen();

    // The battle starts one second into the delay of four. The wait of three seconds within the
    // turn carries the test past the arrival of the report, which must not replace the running
    // battle.
    sendOnlyReport(4);
    game.passSeconds(1);
    game.start(game.createPlan());
    ASSERT_TRUE(game.awaitTurn());
    game.passSeconds(3);
    EXPECT_FALSE(game.model()->isReportPlaying);
    game.tap("auto");
    game.closeResultScreen();
    EXPECT_EQ(game.starterEvents, "BattleStart BattleFinish:win ");
}

TEST(MessagesInWrongOrder, TheFirstPushMayArriveAfterTheSecond) {
    BattleGame game;
    localserver::Report report;
    localserver::runAutomaticFight(localserver::fighterOf(game.player()),
                                   localserver::simulatedFighter("黄巾", 1), 1, "BTMAP_1", &report);
    // Four pushes are enough to reach round 1. Swapping the first two means that the client has to
    // hold the early one back and put both in order by their numbers.
    report.resize(4);
    std::swap(report[0], report[1]);
    game.starter->expectBattle();
    localserver::sendReport(game.player(), report);
    ASSERT_TRUE(game.runFastUntil([&] { return game.model() && game.model()->curRound == 1; }, 20));
    ModuleManager::tell("battle", "Close");
}

TEST(MessagesInWrongOrder, AnOfferNeedNotBeRepeatedAfterEachExchangeOfTheFirstHand) {
    BattleGame game;
    auto plan = game.createPlan();
    plan.allowsShuffle = true;
    game.start(plan);
    // The reply confirms the exchange but brings no new offer. The client must therefore work out
    // by itself that the free exchange is used up and ask about the price, after the first answer
    // and again after the second.
    game.server().on.replace(BattleCmd::USER_SHUFFLE, [] {
        return Value::object({{"actionresult", localserver::result(1)}});
    });
    ASSERT_TRUE(game.waitForText("还有1次免费洗牌机会"));
    for (int answer = 0; answer < 2; ++answer) {
        game.tap(text("confirm").c_str());
        EXPECT_TRUE(game.waitForText("洗牌需要花费10元宝"));
        game.passSeconds(1);
    }
}

TEST(MessagesInWrongOrder, ALateReplyToTheEndOfATurnDoesNotEndTheNextTurn) {
    BattleGame game;
    game.start(game.createPlan(20));
    ASSERT_TRUE(game.awaitTurn());
    const int round = game.model()->curRound;
    // Loses just the next reply, the one to the end of this turn.
    game.server().switches.nextFault = RequestFault::Lost;
    game.tap("endround");
    ASSERT_TRUE(
        game.runFastUntil([&] { return game.model()->curRound == round + 2 && game.isOwnTurn(); }, 19));
    Response lateReply;
    lateReply.command = BattleCmd::END_ROUND;
    lateReply.value = localserver::result(1);
    // The number of the lost request is not known here, so a late reply is delivered for each from
    // 1 to 999. None of them may end the new turn or lock the hand.
    for (lateReply.sn = 1; lateReply.sn < 1000; ++lateReply.sn)
        SocketManager::callback(lateReply);
    EXPECT_TRUE(game.isOwnTurn());
    EXPECT_FALSE(game.view()->cardList->isLock());
}

TEST(MessagesInWrongOrder, APlayedCardMayLeaveTheHandBeforeItsUnitAppears) {
    BattleGame game;
    const localserver::Fight fight({localserver::fighterOf(game.player())},
                                   {localserver::simulatedFighter("黄巾", 1)}, 3, 1);
    Value opening = {{"key", "BTMAP_1"}, {"sn_battle", 1}};
    fight.addOpeningFields(opening);
    const Value statuses = fight.cardStatuses(1, 1);
    Value hand = statuses[0]["ready_list"];
    for (Value card : hand)
        card.set("round", 0);
    localserver::sendReport(game.player(),
                            {{BattlePushCmd::BATTLE_INIT, opening},
                             {BattlePushCmd::BATTLE_LIST, {{"list", statuses}, {"sn_battle", 2}}}});
    ASSERT_TRUE(game.awaitTurn());
    game.passSeconds(2);
    // The server accepts the card but sends no push about it, so the hand must stay locked until
    // the next message.
    game.server().on.replace(BattleCmd::SEND_CARD, [] { return localserver::result(1); });
    // The id is noted before the drag, since a later call could find another card.
    const int tid = readySoldier()->card()->tid;
    game.drag(readySoldier(), cellOnStage(0, 1));
    game.passSeconds(0.5);
    EXPECT_TRUE(game.view()->cardList->isLock());
    // Runs backwards so that removing a card does not shift those still to be checked.
    for (int index = static_cast<int>(hand.size()) - 1; index >= 0; --index)
        if (hand[index]["tid"].toInt() == tid)
            hand.removeItem(index);
    // Number 3 continues the opening messages 1 and 2, so it is processed at once. It brings the
    // hand without the played card but no unit, and this must be enough to unlock the hand.
    localserver::sendReport(game.player(),
                            {{BattlePushCmd::BATTLE_NEXT_ROUND,
                              {{"id", game.player().id}, {"ready_list", hand}, {"sn_battle", 3}}}});
    game.passSeconds(0.5);
    EXPECT_FALSE(game.view()->cardList->getCardByTID(tid));
    EXPECT_FALSE(game.view()->cardList->isLock());
}
