/*
 * Checks the ladder, on which players fight for ranks, by playing the client against a local
 * server in the same program. A typical test opens the ladder, starts a fight with a tap, decides
 * it through finishBattle() and compares the rank, the remaining attempts or the reports on both
 * sides. Attacks by others are produced on the server without the client, which then has to show
 * them as reports, replays or an alarm. Further tests cover honour and its shop, lost, late,
 * doubled and empty replies, and the choice between the two arenas. A smaller number means a
 * better rank, and a new player starts at 76.
 */
#include "engine/display/FindShown.h"
#include "game/controls/OpenLevels.h"
#include "game/modules/arena/OnTheLadder.h"
#include "game/net/cmd/RankArenaCmd.h"
#include "kit/Button.h"
#include "kit/List.h"
#include "localserver/arena/ArenaRoom.h"
#include "localserver/battle/AutomaticFight.h"
#include "localserver/battle/Reports.h"
#include "localserver/ladder/Defence.h"

using namespace game;
using namespace game::rankArena;
using localserver::Value;

namespace {

using Ladder = OnTheLadder;

/// Returns the ranks in the list, with "-" for the separator between the best players and those whom the
/// player can attack.
std::string ranksIn(const ListCollection& rows) {
    std::string ranks;
    // The separator is the row whose order_num is 0. Rows with 10, 0 and 46 give "10 - 46 ", with
    // a blank after the last entry too, so expected texts must also end with one.
    for (const Value& row : rows.items())
        ranks += row["order_num"].toInt() ? row["order_num"].toText() + " " : "- ";
    return ranks;
}

}  // namespace

TEST_F(Ladder, APlayerCanRiseFromTheLastRankToTheFirst) {
    tap("竞技场");
    passSeconds(1);
    save("arena-choice");
    tapAndWait("btnRankArena");
    passSeconds(1);
    save("ladder");
    // After the ten best come the five ranks that can be attacked from rank 76, and then the
    // player's own.
    EXPECT_EQ(ranksIn(*arenaModel().defianterInfoCollection), "1 2 3 4 5 6 7 8 9 10 - 46 52 58 64 75 76 ");
    EXPECT_TRUE(isReadable("5/5"));

    const int honour = player().number("sum_score");
    // A win takes over the rank of the beaten opponent, here the best one within reach, so the
    // first win leads from 76 to 46. The limit of 40 wins and HasFailure() end the loop if the
    // rank stops improving.
    for (int wins = 0; rank() > 1 && wins < 40 && !HasFailure(); ++wins) {
        const int target = ladder().attackableRanks(rank()).front();
        tapAndWait("挑战");
        finishBattle(1, wins == 0 ? "ladder-won" : "");
        ASSERT_EQ(rank(), target);
        // Gives back the used attempt. Otherwise the climb would end after five fights.
        player().own("ladder")["today"].set("used", 0);
    }
    EXPECT_EQ(rank(), 1);
    EXPECT_GE(player().number("sum_score"), honour + 6 * localserver::Ladder::honourOfRank(1))
        << "the first rank must bring honour at once";
    EXPECT_EQ(DataManager::userData->sum_score, player().number("sum_score"));
    save("ladder-top");
}

// Fights without the client, so that ten battles take little time. The number of the fight is
// passed along to make the battles differ, and a result of 1 is a win for the first fighter.
TEST_F(Ladder, ANewcomerCanBeatTheNextOpponents) {
    player().userData().set("level", requiredLevel("竞技场"));
    const std::vector<int> attackableRanks = ladder().attackableRanks(rank());
    // From rank 76 these are ranks 75 and 64. The newcomer must win nine of ten fights against the
    // nearest opponent, and half of them against the next better one.
    for (const auto& [rivalRank, minWins] : {std::pair{attackableRanks.back(), 9}, {attackableRanks[3], 5}}) {
        const localserver::Fighter ownFighter = localserver::fighterOf(player()),
                                   rivalFighter = localserver::simulatedFighter(
                                       *localserver::simulatedPlayerById(ladder().idAt(rivalRank)));
        int wins = 0;
        for (int fight = 0; fight < 10; ++fight)
            wins += localserver::runAutomaticFight(ownFighter, rivalFighter, fight) == 1;
        EXPECT_GE(wins, minWins) << rivalRank;
    }
}

TEST_F(Ladder, ALostOrRefusedFightDoesNotChangeTheRank) {
    openLadder();
    tapAndWait("挑战");
    finishBattle(2, "ladder-lost");
    EXPECT_EQ(rank(), 76);
    EXPECT_TRUE(isReadable("4/5"));

    // The refusal answers the check before a fight. The client shows its text as a question: 取消
    // gives up, and 确 定 fights nevertheless. The single fight request counted below is that of the
    // lost battle above.
    server().switches.nextRefusal = "今天休战";
    tapAndWait("挑战");
    EXPECT_TRUE(isReadable("今天休战"));
    tapAndWait("取消");
    EXPECT_EQ(requestCount(RankArenaCmd::ATHLETICS_FIGHT), 1)
        << "the player has cancelled the fight, so it must not begin";
    server().switches.nextRefusal = "今天休战";
    tapAndWait("挑战");
    tapAndWait("确 定");
    finishBattle(2);
    EXPECT_EQ(rank(), 76);

    // Five used attempts leave none, although the window was opened earlier and still has older
    // numbers until the refusal arrives.
    player().own("ladder")["today"].set("used", 5);
    tapAndWait("挑战");
    EXPECT_TRUE(isReadable("今天的挑战次数已用完"));
    EXPECT_TRUE(waitForText("0/5"));
    closeMessages();
    // Exactly the price of the first additional attempt. It leaves no gold, so the second one, at
    // 40, must fail.
    player().set("gold", 20);
    tapAndWait("btnAdd");
    save("ladder-more");
    tapAndWait("增加");
    EXPECT_TRUE(isReadable("1/5"));
    EXPECT_EQ(player().number("gold"), 0);
    tapAndWait("btnAdd");
    EXPECT_TRUE(isReadable("40")) << "the second purchase must cost 40 gold";
    tapAndWait("增加");
    EXPECT_TRUE(isReadable("元宝不足"));
}

TEST_F(Ladder, NoFightBeginsAfterThePlayerHasLeftTheLadder) {
    openLadder();
    // The reply comes after the client has stopped waiting for it, but before the client considers the
    // connection lost.
    server().switches.delaySeconds = 23;
    // Delays just the check before the fight. Other requests are answered in time, so the client
    // has no other reason to stop.
    server().switches.faultOf = [](Command command) {
        const bool isCheck = command == RankArenaCmd::ATHLETICS_FIGHT_NOTICE;
        return isCheck ? localserver::RequestFault::Late : localserver::RequestFault::None;
    };
    tapAndWait("挑战");
    // After 20.5 seconds the client has given up waiting, but the reply is still on its way. The 4
    // seconds after the window has closed bring the total to 24.5, past the 23 of the delay, so
    // the reply arrives when the ladder is gone.
    passSeconds(20.5);
    closeMessages();
    tapAndWait("close");
    ASSERT_FALSE(isReadable("挑战"));
    passSeconds(4);
    EXPECT_EQ(requestCount(RankArenaCmd::ATHLETICS_FIGHT), 0);
}

TEST_F(Ladder, AfterALostDefenceThePlayerCanWatchTheReportAndTakeRevenge) {
    // The result is not used. The call comes first so that the player has his place on the ladder
    // before ranks are exchanged.
    rank();
    // Moves the player up to rank 60 without a fight. Attackers from below are weaker than he is,
    // so the first defence succeeds.
    ladder().exchangeRanksIfBetter(player().id, ladder().idAt(60));
    localserver::letSimulatedPlayerAttack(server(), player());
    ASSERT_EQ(ladderRecord()["won"].toInt(), 1) << "an attacker who is weaker than the player must lose";
    // At rank 42 the attackers are stronger, but a single attack may still fail. The loop repeats
    // them until one has cost the player his rank, at most 40 times.
    ladder().exchangeRanksIfBetter(player().id, ladder().idAt(42));
    const int rankBefore = rank();
    for (int night = 0; night < 40 && rank() == rankBefore; ++night)
        localserver::letSimulatedPlayerAttack(server(), player());
    ASSERT_GT(rank(), rankBefore);

    // The defeat happened without the client's knowledge. After a new start it must learn of it
    // from the server and show the sign.
    restart();
    enter();
    ASSERT_TRUE(runFastUntil([&] { return arenaModel().isDefLost; }));
    passSeconds(2);
    save("ladder-alarm");
    tapAndWait("chatHandle");
    passSeconds(1);
    save("ladder-alarm-under-chat");
    EXPECT_TRUE(isDrawnOver(*findShown("chatBoard"), *findShown("defenceLost")))
        << "the sign of the lost defence must not cover the chat";
    tapAndWait("chatHandle");
    passSeconds(1);
    tapAndWait({138, 560});
    passSeconds(1);
    save("ladder-reports");
    EXPECT_TRUE(isReadable("防守失败"));
    EXPECT_TRUE(isReadable("防守纪录"));

    tapAndWait("回放");
    ASSERT_TRUE(runFastUntil([] { return isOver(); }));
    closeResultScreen();
    // If this mark stayed set after the replay, the revenge that follows would be treated as a
    // replay too.
    EXPECT_FALSE(battle::BattleModel::infoData->isReport);
    passSeconds(1);
    EXPECT_TRUE(isReadable("防守纪录")) << "the reports must still be open after the replay";
    tapAndWait("复仇");
    // The question appears only if the rival's rank is not better than the player's. Which rival
    // attacked last depends on the fights above, so both cases are accepted.
    if (isReadable("获胜也不会提升名次"))
        tapAndWait("确 定");
    const int reportsBefore = arenaModel().akAllCollection->size();
    finishBattle(1);
    EXPECT_EQ(arenaModel().akAllCollection->size(), reportsBefore + 1)
        << "the reports must include the player's revenge";
    tapAndWait("close");
    EXPECT_EQ(arenaModel().athleticsData->battlefield, 0);
    tapAndWait("close");
    EXPECT_FALSE(findShown("defenceLost")) << "the sign must disappear after the player has read the reports";
}

TEST_F(Ladder, ThePopUpsOfTheLadderCloseWithItsWindow) {
    for (const char* button : {"btnReport", "btnDefence", "btnShop"}) {
        SCOPED_TRACE(button);
        openLadder();
        tapAndWait(button);
        // The conversion to std::string compares the characters; comparing two pointers would not
        // be reliable. The purchase puts one more window on top of the shop, and it must close as
        // well.
        if (button == std::string("btnShop"))
            tapAndWait("购买");
        EXPECT_GT(kit::PopUps::all().size(), 1u);
        // The tips after a defeat open other windows in the same way.
        ModuleManager::openByName("smithy", false);
        passSeconds(1);
        // The one pop-up that remains is the newly opened window.
        EXPECT_EQ(kit::PopUps::all().size(), 1u);
        ModuleManager::closeAllModule();
    }
}

TEST_F(Ladder, TheQuestionAboutAPurchaseClosesWithTheShop) {
    player().set("sum_score", 400000);
    // The encounters open one minute later. The 90 seconds below pass that moment while the
    // question about the purchase is still open.
    server().switches.setTimeOfDay(localserver::ARENA_OPENING_MINUTE - 1);
    openFeature("rankArena");
    passSeconds(1);
    tapAndWait("btnRankArena");
    tapAndWait("btnShop");
    tapAndWait("购买");
    EXPECT_TRUE(isReadable("确定"));
    passSeconds(90);
    EXPECT_TRUE(isReadable("开放中")) << "the window must return to the choice of arenas";
    EXPECT_FALSE(isReadable("确定"));
}

TEST_F(Ladder, TheWinnerAndTheLoserExchangeTheirRanks) {
    // This rival has a record on the server like a real player, but no client. He therefore needs
    // a name, a level and cards before he can defend himself.
    localserver::Player& rival = *server().players.findOrCreate("rival");
    rival.userData().set("playerName", "江东周郎");
    rival.userData().set("level", 40);
    rival.userData().set("career_id", 51);
    for (int card = Card::SHU_SPEARMAN; card <= Card::HARPIST; card += 10)
        rival.addCard(card, 2);
    const int ownRank = rank(), rivalRank = ladder().attackableRanks(ownRank).back();
    // Gives the rival a place on the ladder before the exchange, which then puts him on the last
    // of the ranks that the player can attack.
    ladder().rankOf(rival.id);
    ladder().exchangeRanksIfBetter(rival.id, ladder().idAt(rivalRank));
    openLadder();
    ASSERT_TRUE(isReadable("江东周郎"));
    localserver::Defence defence(server(), rival);
    defence.hire(Card::CROSSBOWMAN);
    defence.setSoldiers(0, Card::CROSSBOWMAN);
    // Challenges the rival by his id, without searching for his row in the list.
    arenaModel().request("goChallenge", {{"defense_userid", rival.id}});
    ASSERT_TRUE(awaitTurn());
    save("ladder-battle");
    finishBattle(1);
    EXPECT_EQ(rank(), rivalRank);
    EXPECT_EQ(ladder().rankOf(rival.id), ownRank);
    // The newest fight comes first. The rival's list of defences must name the player as the
    // attacker and offer a replay.
    const Value report = localserver::fightList(server(), rival, true)[0];
    EXPECT_EQ(report["defiant_name"].toText(), player().name());
    EXPECT_EQ(report["battle_type"].toInt(), 2);
    EXPECT_EQ(report["play_back"].toInt(), 1);

    // Puts the rival one rank above the player, who has just taken rivalRank. The rival then
    // attacks downwards and wins as side 1, so there is no rank for him to gain.
    ladder().exchangeRanksIfBetter(rival.id, ladder().idAt(rivalRank - 1));
    localserver::attackOnLadder(server(), rival, player().id, true);
    localserver::Battle::of(rival)->endNow(1);
    openLadder();
    tapAndWait("btnReport");
    tapAndWait("防守战报");
    save("ladder-lost-without-falling");
    EXPECT_TRUE(isReadable("防守失败"));
    EXPECT_FALSE(isReadable("↓")) << "an attacker from a better rank takes no rank from the player";
}

TEST_F(Ladder, AReplayBeginsEvenIfTheReplyIsEmpty) {
    openLadder();
    localserver::letSimulatedPlayerAttack(server(), player());
    tapAndWait("btnReport");
    tapAndWait("防守战报");
    passSeconds(1);
    // One reply contains nothing, the other has a result and an empty message but no report. In
    // both cases the client must still show the battle, whose data doesn't depend on this reply.
    for (const Value& emptyReply : {Value(), Value({{"result", 0}, {"msg", ""}})}) {
        changeReplies(RankArenaCmd::READ_REPORT, [emptyReply](Value& reply) { reply = emptyReply; });
        tapAndWait("回放");
        ASSERT_TRUE(runFastUntil([] { return view() && view()->formation; }, 20));
        EXPECT_TRUE(battle::BattleModel::infoData->isReport);
        ASSERT_TRUE(runFastUntil([] { return isOver(); }));
        closeResultScreen();
        passSeconds(1);
    }
}

TEST_F(Ladder, ABattleThatBeginsBeforeARequestedReplayIsFought) {
    openLadder();
    localserver::letSimulatedPlayerAttack(server(), player());
    tapAndWait("btnReport");
    tapAndWait("防守战报");
    passSeconds(1);
    starter->expectBattle();
    // A battle begins just before the server answers the request for the replay.
    server().on.replace(RankArenaCmd::READ_REPORT,
                        [this, originalHandler = *server().on.find(RankArenaCmd::READ_REPORT)](
                            localserver::Player& player, const Value& request) {
                            localserver::Battle::start(server(), createPlan());
                            return originalHandler(player, request);
                        });
    tapAndWait("回放");
    ASSERT_TRUE(awaitTurn());
    // The client was waiting for a replay, but the battle that arrived is real and must be
    // playable.
    EXPECT_FALSE(battle::BattleModel::infoData->isReport);
    EXPECT_EQ(starterEvents, "BattleStart ");
}

TEST_F(Ladder, AHigherVipLevelAllowsMoreFights) {
    player().userData().set("vip_lv", 8);
    // Ten of eleven attempts are used, so one is left. With the usual limit of five there would be
    // none.
    player().own("ladder")["today"].set("used", 10);
    openLadder();
    EXPECT_TRUE(isReadable("1/11"));
    tapAndWait("挑战");
    EXPECT_TRUE(awaitTurn());
}

TEST_F(Ladder, AFightAfterARefusedReplayIsNotTreatedAsAReplay) {
    openLadder();
    localserver::letSimulatedPlayerAttack(server(), player());
    tapAndWait("btnReport");
    tapAndWait("防守战报");
    passSeconds(1);
    // Removes the stored replays while the list of reports is open. The entry can still be tapped,
    // but the server has to refuse it.
    player().own("ladder").set("replays", Value::array());
    tapAndWait("回放");
    EXPECT_TRUE(isReadable("战报已经过期"));
    closeMessages();
    tapAndWait("close");
    tapAndWait("挑战");
    ASSERT_TRUE(awaitTurn()) << "a real battle must begin";
    EXPECT_FALSE(battle::BattleModel::infoData->isReport);
}

TEST_F(Ladder, ManyDefencesDoNotPushOutThePlayersOwnAttacks) {
    openLadder();
    tapAndWait("挑战");
    finishBattle(1);
    // 102 defences are more than the list of 100 can hold. The player's attack is older than all
    // of them and would be dropped first if both kinds shared one limit.
    for (int attack = 0; attack < 102; ++attack)
        localserver::letSimulatedPlayerAttack(server(), player());
    EXPECT_EQ(localserver::fightList(server(), player(), true).size(), 100u);
    EXPECT_EQ(ladderRecord()["replays"].size(), 11u);
    // Newest fights come first, so the 100 remaining defences have the indexes 0 to 99 and the
    // attack has 100. Its replay must be among the eleven that are kept, since it is played below.
    EXPECT_EQ(localserver::latestReportKey(player()), ladderRecord()["fights"][100]["battle_key"].text())
        << "the player must still be able to save his own last battle";
    tapAndWait("btnReport");
    tapAndWait("进攻战报");
    passSeconds(1);
    save("ladder-old-attack");
    EXPECT_TRUE(isReadable("挑战成功"));
    tapAndWait("回放");
    EXPECT_TRUE(runFastUntil([] { return isOver(); }));
}

TEST_F(Ladder, HonourGrowsWithTimeAndBuysArticles) {
    openLadder();
    const int honourBefore = player().number("sum_score");
    // Honour is paid every ten minutes, so an hour brings six payments at rank 76. Opening the
    // reports makes the client talk to the server, which then adds what is due.
    server().switches.clockShiftSeconds += 3600;
    tapAndWait("btnReport");
    tapAndWait("close");
    EXPECT_EQ(player().number("sum_score"), honourBefore + 6 * localserver::Ladder::honourOfRank(76));
    server().switches.clockShiftSeconds += 600;
    // Here nothing is tapped: the open window must fetch the seventh payment by itself within 11
    // seconds.
    passSeconds(11);
    EXPECT_TRUE(isReadable(std::to_string(honourBefore + 7 * localserver::Ladder::honourOfRank(76))))
        << "the open window must show the new honour";

    player().set("sum_score", 400000);
    // The honour was changed on the server alone. Opening the ladder again brings the new amount
    // to the client before the purchase.
    tapAndWait("close");
    openLadder();
    tapAndWait("btnShop");
    passSeconds(1);
    save("honour-shop");
    const int price = arenaModel().allShopItemCollection->at(0)["need_money"].toInt();
    tapAndWait("购买");
    // Raises the quantity from one to two, so twice the price must be shown and paid.
    tapAndWait("more");
    save("honour-purchase");
    EXPECT_TRUE(isReadable(std::to_string(2 * price)));
    tapAndWait("确定");
    tapAndWait("确定购买");
    EXPECT_EQ(player().number("sum_score"), 400000 - 2 * price);
    EXPECT_EQ(arenaModel().athleticsData->sum_score, 400000 - 2 * price);
    EXPECT_TRUE(isReadable("购买成功"));
}

TEST_F(Ladder, ThePlayerCanReadTheRulesAndTheDecksOfTheBestPlayers) {
    openLadder();
    // The list doesn't open at its top, but the decks that can be viewed belong to the best
    // players there.
    find<kit::List>("lstRankArena")->scrollToStart();
    passSeconds(0.3);
    tapAndWait("查看");
    save("ladder-deck");
    EXPECT_TRUE(isReadable("司马长风的防守卡套"));
    tapAndWait({480, 200});
    EXPECT_TRUE(isReadable("能力")) << "a tap on a card must show its details";
    tapAndWait({480, 630});
    tapAndWait(findShown(stage(), "close"));
    server().switches.nextFault = localserver::RequestFault::Refused;
    tapAndWait("查看");
    EXPECT_FALSE(isReadable("的防守卡套"))
        << "after a refusal, the deck of the previous player must not be shown";
    tapAndWait(findShown(stage(), "close"));
    tapAndWait("btnHelp");
    save("ladder-help");
    EXPECT_TRUE(isReadable("并立即获得该名次荣誉奖励的6倍"));
}

// The server carries out the purchase, but its reply does not arrive, or arrives twice.
TEST_F(Ladder, APurchaseCountsOnceIfItsReplyIsLostOrDoubled) {
    openLadder();
    // Leaves two of five attempts. Two purchases must make four: a lost reply must not lead to a
    // second payment, and a doubled one must not add a second attempt.
    player().own("ladder")["today"].set("used", 3);
    player().set("gold", 100);
    for (const localserver::RequestFault fault :
         {localserver::RequestFault::Lost, localserver::RequestFault::Doubled}) {
        tapAndWait("btnAdd");
        server().switches.nextFault = fault;
        tapAndWait("增加");
        passSeconds(fault == localserver::RequestFault::Lost ? 22 : 2);
        closeMessages();
    }
    EXPECT_EQ(player().number("gold"), 100 - 20 - 40);
    EXPECT_TRUE(isReadable("4/5"));

    // A new connection brings the numbers from the server, which must agree with what the client
    // showed before.
    loseConnectionAndComeBack();
    openLadder();
    EXPECT_TRUE(isReadable("4/5"));
}

TEST_F(Ladder, TheChoiceOfArenasShowsWhenTheEncountersAreOpen) {
    // Two minutes before the opening. The 122 seconds below go just past it while the window stays
    // open.
    server().switches.setTimeOfDay(localserver::ARENA_OPENING_MINUTE - 2);
    openFeature("rankArena");
    passSeconds(1);
    EXPECT_TRUE(isReadable("关闭中"));
    passSeconds(122);
    EXPECT_TRUE(isReadable("开放中")) << "the open window must notice that the encounters have opened";
    save("arena-open");
    tapAndWait("btnEncounters");
    passSeconds(1);
    EXPECT_EQ(openFeatureName(), "arena");

    ModuleManager::tell("rankArena", "Open", RankArenaModel::ENCOUNTER_POINTS);
    passSeconds(1);
    EXPECT_EQ(openFeatureName(), "arena");
    save("arena-points");

    // One level below the minimum. Neither way of opening the window may lead on to the
    // encounters, while the ladder stays within reach, as the last tap shows.
    player().userData().set("level", localserver::MIN_ARENA_LEVEL - 1);
    for (const int openType : {RankArenaModel::CHOICE, RankArenaModel::ENCOUNTERS}) {
        ModuleManager::tell("rankArena", "Open", openType);
        passSeconds(1);
        EXPECT_EQ(openFeatureName(), "rankArena")
            << "a player whose level is too low must stay at the choice of arenas";
        EXPECT_TRUE(isReadable("20级开放"));
        EXPECT_FALSE(find<kit::Button>("btnEncounters")->isEnabled());
    }
    tapAndWait("btnRankArena");
    EXPECT_TRUE(isReadable("我的当前排名"));
}

// While the game runs for 65 seconds, no attack takes place. The attacks that were due during the
// absence are made up on return: four for an absence of 8.
TEST(LadderNights, SimulatedPlayersAlsoAttackWhileTheServerIsOff) {
    battle::BattleGame game(960, true);
    const auto fightCount = [&] { return localserver::ladderRecord(game.player())["fights"].size(); };
    game.passSeconds(65);
    EXPECT_EQ(fightCount(), 0u);
    game.returnAfter(8);
    EXPECT_EQ(fightCount(), 4u);
}
