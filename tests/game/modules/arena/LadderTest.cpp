#include "engine/display/FindShown.h"
#include "game/controls/OpenLevels.h"
#include "game/modules/arena/OnTheLadder.h"
#include "game/net/cmd/RankArenaCmd.h"
#include "kit/Button.h"
#include "kit/List.h"
#include "localserver/arena/ArenaRoom.h"
#include "localserver/battle/Unwatched.h"
#include "localserver/ladder/Defence.h"

using namespace game;
using namespace game::rankArena;
using localserver::Value;

namespace {

using Ladder = OnTheLadder;

/// Returns the ranks in the list, with "-" for the separator between the best players and those whom the
/// player can attack.
std::string placesIn(const ListCollection& rows) {
    std::string places;
    for (const Value& row : rows.items())
        places += row["order_num"].toInt() ? row["order_num"].toText() + " " : "- ";
    return places;
}

}  // namespace

TEST_F(Ladder, LeadsFromTheBottomToTheTop) {
    tap("竞技场");
    pass(1);
    save("arena-choice");
    press("btnRankArena");
    pass(1);
    save("ladder");
    EXPECT_EQ(placesIn(*arena().defianterInfoCollection), "1 2 3 4 5 6 7 8 9 10 - 46 52 58 64 75 76 ");
    EXPECT_TRUE(isReadable("5/5"));

    const int honour = player().number("sum_score");
    for (int wins = 0; rank() > 1 && wins < 40 && !HasFailure(); ++wins) {
        const int target = ladder().withinReach(rank()).front();
        press("挑战");
        fightTo(1, wins == 0 ? "ladder-won" : "");
        ASSERT_EQ(rank(), target);
        player().own("ladder")["today"].set("used", 0);
    }
    EXPECT_EQ(rank(), 1);
    EXPECT_GE(player().number("sum_score"), honour + 6 * localserver::Ladder::payOf(1))
        << "the first place pays at once";
    EXPECT_EQ(DataManager::userData->sum_score, player().number("sum_score"));
    save("ladder-top");
}

TEST_F(Ladder, ANewcomerCanBeatTheNextOnes) {
    player().user().set("level", openLevel("竞技场"));
    const std::vector<int> reach = ladder().withinReach(rank());
    for (const auto& [place, wins] : {std::pair{reach.back(), 9}, {reach[3], 5}}) {
        const localserver::Fighter own = localserver::fighterOf(player()),
                                   rival = localserver::computer(*localserver::otherById(ladder().at(place)));
        int won = 0;
        for (int fight = 0; fight < 10; ++fight)
            won += localserver::fightUnwatched(own, rival, fight) == 1;
        EXPECT_GE(won, wins) << place;
    }
}

TEST_F(Ladder, ALostOrRefusedFightChangesNothing) {
    openLadder();
    press("挑战");
    fightTo(2, "ladder-lost");
    EXPECT_EQ(rank(), 76);
    EXPECT_TRUE(isReadable("4/5"));

    server().switches.refuseNext = "今天休战";
    press("挑战");
    EXPECT_TRUE(isReadable("今天休战"));
    press("取消");
    EXPECT_EQ(requests(RankArenaCmd::DEST, RankArenaCmd::ATHLETICS_FIGHT), 1) << "a warning that was heeded";
    server().switches.refuseNext = "今天休战";
    press("挑战");
    press("确 定");
    fightTo(2);
    EXPECT_EQ(rank(), 76);

    player().own("ladder")["today"].set("used", 5);
    press("挑战");
    EXPECT_TRUE(isReadable("今天的挑战次数已用完"));
    EXPECT_TRUE(reads("0/5"));
    dismiss();
    player().set("gold", 20);
    press("btnAdd");
    save("ladder-more");
    press("增加");
    EXPECT_TRUE(isReadable("1/5"));
    EXPECT_EQ(player().number("gold"), 0);
    press("btnAdd");
    EXPECT_TRUE(isReadable("40")) << "the next one is dearer";
    press("增加");
    EXPECT_TRUE(isReadable("元宝不足"));
}

TEST_F(Ladder, NoFightBeginsForWhoHasLeft) {
    openLadder();
    // The reply comes after the client has stopped waiting for it, but before the client considers the
    // connection lost.
    server().switches.lateBy = 23;
    server().switches.mishapOf = [](int dest, int cmd) {
        const bool isCheck = dest == RankArenaCmd::DEST && cmd == RankArenaCmd::ATHLETICS_FIGHT_NOTICE;
        return isCheck ? localserver::Mishap::Late : localserver::Mishap::None;
    };
    press("挑战");
    pass(20.5);
    dismiss();
    press("close");
    ASSERT_FALSE(isReadable("挑战"));
    pass(4);
    EXPECT_EQ(requests(RankArenaCmd::DEST, RankArenaCmd::ATHLETICS_FIGHT), 0);
}

TEST_F(Ladder, WhoWasBeatenInTheNightReadsWatchesAndTakesRevenge) {
    rank();
    ladder().takePlace(player().id, ladder().at(60));
    localserver::beAttacked(server(), player());
    ASSERT_EQ(record()["won"].toInt(), 1) << "the weaker are beaten back";
    ladder().takePlace(player().id, ladder().at(42));
    const int before = rank();
    for (int night = 0; night < 40 && rank() == before; ++night)
        localserver::beAttacked(server(), player());
    ASSERT_GT(rank(), before);

    restart();
    enter();
    ASSERT_TRUE(hurry([&] { return arena().isDefLost; }));
    pass(2);
    save("ladder-alarm");
    press("chatHandle");
    pass(1);
    save("ladder-alarm-under-chat");
    EXPECT_TRUE(isDrawnOver(*findShown("chatBoard"), *findShown("defenceLost"))) << "it hides no chat";
    press("chatHandle");
    pass(1);
    press({138, 560});
    pass(1);
    save("ladder-reports");
    EXPECT_TRUE(isReadable("防守失败"));
    EXPECT_TRUE(isReadable("防守纪录"));

    press("回放");
    ASSERT_TRUE(hurry([] { return isOver(); }));
    leave();
    EXPECT_FALSE(battle::BattleModel::infoData->isReport);
    pass(1);
    EXPECT_TRUE(isReadable("防守纪录")) << "the reports are still there";
    press("复仇");
    if (isReadable("获胜也不会提升名次"))
        press("确 定");
    const int fights = arena().akAllCollection->size();
    fightTo(1);
    EXPECT_EQ(arena().akAllCollection->size(), fights + 1) << "his revenge is among them";
    press("close");
    EXPECT_EQ(arena().athleticsData->battlefield, 0);
    press("close");
    EXPECT_FALSE(findShown("defenceLost")) << "he has read of it";
}

TEST_F(Ladder, ItsPopUpsGoWithItsWindow) {
    for (const char* button : {"btnReport", "btnDefence", "btnShop"}) {
        SCOPED_TRACE(button);
        openLadder();
        press(button);
        if (button == std::string("btnShop"))
            press("购买");
        EXPECT_GT(kit::PopUps::all().size(), 1u);
        // The tips after a defeat open other windows in the same way.
        ModuleManager::openByName("smithy", false);
        pass(1);
        EXPECT_EQ(kit::PopUps::all().size(), 1u);
        ModuleManager::closeAllModule();
    }
}

TEST_F(Ladder, APurchaseGoesWithTheShop) {
    player().set("sum_score", 400000);
    server().switches.setTimeOfDay(localserver::ARENA_OPENS - 1);
    open("rankArena");
    pass(1);
    press("btnRankArena");
    press("btnShop");
    press("购买");
    EXPECT_TRUE(isReadable("确定"));
    pass(90);
    EXPECT_TRUE(isReadable("开放中")) << "the window is back at the choice";
    EXPECT_FALSE(isReadable("确定"));
}

TEST_F(Ladder, TwoPlayersChangePlaces) {
    localserver::Player& rival = *server().players.of("rival");
    rival.user().set("playerName", "江东周郎");
    rival.user().set("level", 40);
    rival.user().set("career_id", 51);
    for (int card = 1; card <= 61; card += 10)
        rival.addCard(card, 2);
    const int own = rank(), wanted = ladder().withinReach(own).back();
    ladder().rankOf(rival.id);
    ladder().takePlace(rival.id, ladder().at(wanted));
    openLadder();
    ASSERT_TRUE(isReadable("江东周郎"));
    localserver::Defence defence(server(), rival);
    defence.hire(21);
    defence.place(0, 21);
    arena().request("goChallenge", {{"defense_userid", rival.id}});
    ASSERT_TRUE(awaitTurn());
    save("ladder-battle");
    fightTo(1);
    EXPECT_EQ(rank(), wanted);
    EXPECT_EQ(ladder().rankOf(rival.id), own);
    const Value report = localserver::fightsOf(server(), rival, true)[0];
    EXPECT_EQ(report["defiant_name"].toText(), player().name());
    EXPECT_EQ(report["battle_type"].toInt(), 2);
    EXPECT_EQ(report["play_back"].toInt(), 1);
}

TEST_F(Ladder, AReplayWhoseAnswerIsEmptyIsNoFight) {
    openLadder();
    localserver::beAttacked(server(), player());
    press("btnReport");
    press("防守战报");
    pass(1);
    bend(14, 8, [](Value& reply) { reply = Value(); });
    press("回放");
    ASSERT_TRUE(hurry([] { return view() && view()->formation; }, 20));
    EXPECT_TRUE(battle::BattleModel::infoData->isReport);
    ASSERT_TRUE(hurry([] { return isOver(); }));
    leave();
}

TEST_F(Ladder, AMatchThatComesWhileAReplayIsAskedForIsFought) {
    openLadder();
    localserver::beAttacked(server(), player());
    press("btnReport");
    press("防守战报");
    pass(1);
    starter->expect();
    // The battle begins before the server receives the request for the replay.
    server().on.instead(RankArenaCmd::DEST, RankArenaCmd::READ_REPORT,
                        [this, real = *server().on.find(RankArenaCmd::DEST, RankArenaCmd::READ_REPORT)](
                            localserver::Player& asking, const Value& request) {
                            localserver::Battle::start(server(), plan());
                            return real(asking, request);
                        });
    press("回放");
    ASSERT_TRUE(awaitTurn());
    EXPECT_FALSE(battle::BattleModel::infoData->isReport);
    EXPECT_EQ(heard, "BattleStart ");
}

TEST_F(Ladder, VipFightsMoreOften) {
    player().user().set("vip_lv", 8);
    player().own("ladder")["today"].set("used", 10);
    openLadder();
    EXPECT_TRUE(isReadable("1/11"));
    press("挑战");
    EXPECT_TRUE(awaitTurn());
}

TEST_F(Ladder, AReplayThatIsRefusedLeavesNoReportBehind) {
    openLadder();
    localserver::beAttacked(server(), player());
    press("btnReport");
    press("防守战报");
    pass(1);
    player().own("ladder").set("replays", Value::array());
    press("回放");
    EXPECT_TRUE(isReadable("战报已经过期"));
    dismiss();
    press("close");
    press("挑战");
    ASSERT_TRUE(awaitTurn()) << "not a replay";
    EXPECT_FALSE(battle::BattleModel::infoData->isReport);
}

TEST_F(Ladder, HonourComesWithTimeAndBuysWhatTheShopHas) {
    openLadder();
    const int before = player().number("sum_score");
    server().switches.clockShift += 3600;
    press("btnReport");
    press("close");
    EXPECT_EQ(player().number("sum_score"), before + 6 * localserver::Ladder::payOf(76));

    player().set("sum_score", 400000);
    press("close");
    openLadder();
    press("btnShop");
    pass(1);
    save("honour-shop");
    const int price = arena().allShopItemCollection->at(0)["need_money"].toInt();
    press("购买");
    press("more");
    save("honour-purchase");
    EXPECT_TRUE(isReadable(std::to_string(2 * price)));
    press("确定");
    press("确定购买");
    EXPECT_EQ(player().number("sum_score"), 400000 - 2 * price);
    EXPECT_EQ(arena().athleticsData->sum_score, 400000 - 2 * price);
    EXPECT_TRUE(isReadable("购买成功"));
}

TEST_F(Ladder, ShowsTheDecksOfTheBestAndItsRules) {
    openLadder();
    find<kit::List>("lstRankArena")->scrollToStart();
    pass(0.3);
    press("查看");
    save("ladder-deck");
    EXPECT_TRUE(isReadable("司马长风的防守卡套"));
    press({480, 200});
    EXPECT_TRUE(isReadable("能力")) << "a card tells about itself";
    press({480, 630});
    press(findShown(stage(), "close"));
    server().switches.next = localserver::Mishap::Refused;
    press("查看");
    EXPECT_FALSE(isReadable("的防守卡套")) << "nor that of the one before";
    press(findShown(stage(), "close"));
    press("btnHelp");
    save("ladder-help");
    EXPECT_TRUE(isReadable("并立即获得该名次6倍的荣誉点"));
}

// The server carries out the purchase, but its reply does not arrive, or arrives twice.
TEST_F(Ladder, WhatIsBoughtWithALostReplyIsFoundAgain) {
    openLadder();
    player().own("ladder")["today"].set("used", 3);
    player().set("gold", 100);
    for (const localserver::Mishap mishap : {localserver::Mishap::Lost, localserver::Mishap::Doubled}) {
        press("btnAdd");
        server().switches.next = mishap;
        press("增加");
        pass(mishap == localserver::Mishap::Lost ? 22 : 2);
        dismiss();
    }
    EXPECT_EQ(player().number("gold"), 100 - 20 - 40);
    EXPECT_TRUE(isReadable("4/5"));

    loseTheLineAndComeBack();
    openLadder();
    EXPECT_TRUE(isReadable("4/5"));
}

TEST_F(Ladder, TheChoiceKnowsWhenTheEncountersOpen) {
    server().switches.setTimeOfDay(localserver::ARENA_OPENS - 2);
    open("rankArena");
    pass(1);
    EXPECT_TRUE(isReadable("关闭中"));
    pass(122);
    EXPECT_TRUE(isReadable("开放中")) << "the server was asked again";
    save("arena-open");
    press("btnEncounters");
    pass(1);
    EXPECT_EQ(shown(), "arena");

    ModuleManager::tell("rankArena", "Open", RankArenaModel::ENCOUNTER_RANKS);
    pass(1);
    EXPECT_EQ(shown(), "arena");
    save("arena-points");

    player().user().set("level", localserver::ARENA_LEVEL - 1);
    for (const int way : {RankArenaModel::CHOICE, RankArenaModel::ENCOUNTERS}) {
        ModuleManager::tell("rankArena", "Open", way);
        pass(1);
        EXPECT_EQ(shown(), "rankArena") << "no way leads past the gate";
        EXPECT_TRUE(isReadable("20级开放"));
        EXPECT_FALSE(find<kit::Button>("btnEncounters")->isEnabled());
    }
    press("btnRankArena");
    EXPECT_TRUE(isReadable("我的当前排名"));
}

TEST(LadderNights, SomebodyTriesHisLuckAlsoWhileTheServerRests) {
    battle::Fought game(960, true);
    const auto fights = [&] { return localserver::ladderRecord(game.player())["fights"].size(); };
    game.pass(65);
    EXPECT_EQ(fights(), 0u);
    game.beAway(8);
    EXPECT_EQ(fights(), 4u);
}
