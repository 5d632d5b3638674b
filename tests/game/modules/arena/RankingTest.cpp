/*
 * Checks the merit that players earn in the arena, from the server's record to the windows that
 * show it. A test usually changes the record through `merits()`, moves the server's clock or
 * alters a reply, then opens the hall, the room, the leaderboard or the shop and looks for the
 * resulting text. The rules for rewards, for long absence and for the change of the month are
 * tested mostly on the server's side, by counting letters and reading merit. After a tap or
 * request, the tests wait for the server before they look at the screen.
 */
#include "engine/display/FindShown.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/modules/arena/InArena.h"
#include "game/net/cmd/ArenaCmd.h"
#include "game/net/cmd/ArenaInfoCmd.h"
#include "kit/PickerList.h"
#include "kit/PopUps.h"
#include "localserver/Calendar.h"
#include "localserver/player/Mailbox.h"

using namespace game;
using namespace game::arena;

TEST(ArenaRankings, TheHallLeadsToThePlayersRecordAndToTheLeaderboard) {
    InArena game;
    game.merits().recordFight(RankListVO::SINGLES, true);
    game.openHall();
    game.tapAndWait("竞技排名");
    EXPECT_FALSE(game.arenaView().isOnStage());
    EXPECT_TRUE(game.isReadable("1   场"));
    game.save("arena-sheet");
    game.tapAndWait("排行榜");
    ASSERT_TRUE(PopUps::isShown(game.arenaView().arenaRankWin.get()));
    EXPECT_TRUE(game.isReadable("司马长风"));
    // The leaderboard shows the merit as it is stored, 8 for one victory. The room shows ten times
    // this number.
    EXPECT_TRUE(game.isReadable("战功：8"));
    game.save("arena-leaderboard");
    // The picker counts from 0 but the request counts from 1, so index 1 must ask for type 2. The
    // recorded victory was a fight alone, which leaves 0 for the pairs.
    game.arenaView().arenaRankWin->find<PickerList>("board")->setSelectedIndex(1);
    game.waitForServer();
    EXPECT_EQ(game.server().lastRequest(ArenaCmd::ARENA_RANK_SHOW)["type"].toInt(), 2);
    EXPECT_TRUE(game.isReadable("战功：0"));
    game.closeWindow();
    EXPECT_FALSE(PopUps::isShown(game.arenaView().arenaRankWin.get()));
    // This asks for the singles while the picker still stands on the pairs. If the window took
    // over whatever ranking arrives, it would show 8 under the heading 2V2 when it opens again.
    game.arenaModel().request("ArenaRankList", {{"type", RankListVO::SINGLES}});
    game.waitForServer();
    game.arenaView().openArenaRank();
    game.waitForServer();
    EXPECT_TRUE(game.isReadable("2V2"));
    EXPECT_TRUE(game.isReadable("战功：0")) << "the ranking of the pairs must not be replaced by another one";
    game.closeWindow();

    game.makeRoom();
    EXPECT_TRUE(game.isReadable("就能领取奖励咯"));
    for (const char* button : {"奖励列表", "question"}) {
        game.tapAndWait(button);
        game.save(std::string("arena-rules-") + (button[0] == 'q' ? "day" : "week"));
        // A tap in the middle of the screen must close the rules again. The two texts below come
        // from the two pages, one from each, so neither may remain readable.
        game.tap(Point{480, 320});
        game.waitForServer();
        EXPECT_FALSE(game.isReadable("每天取得2场胜利") || game.isReadable("1-10名")) << button;
    }
}

TEST(ArenaRankings, ARefusalIsNotShownAsZeros) {
    InArena game;
    // All three sources of the hall, the player's record and the leaderboard refuse. A window that
    // ignored the refusal would fill its fields with zeros, which look like real results.
    for (const Command command :
         {ArenaCmd::ARENA_OPEN_HALL, ArenaInfoCmd::ARENA_INFO_CHECK_SPORT, ArenaCmd::ARENA_RANK_SHOW})
        game.server().on.replace(command, [] { return localserver::refusalReply("正在结算", 1); });
    game.openHall();
    EXPECT_TRUE(game.readsMessage("正在结算"));
    for (const char* button : {"竞技排名", "排行榜"}) {
        game.tapAndWait(button);
        EXPECT_TRUE(game.readsMessage("正在结算")) << button;
        EXPECT_FALSE(game.isReadable("0   场") || game.isReadable("战功：0")) << button;
    }
}

TEST(ArenaRankings, AfterTheLastRewardOfTheDayTheRoomPromisesNoOther) {
    InArena game;
    // Two victories bring one reward, so six victories use up three of them. After that the room
    // must not announce a further one.
    for (int victory = 0; victory < 6; ++victory)
        game.merits().recordFight(RankListVO::SINGLES, true);
    game.makeRoom();
    EXPECT_FALSE(game.isReadable("就能领取奖励咯"));
    game.save("arena-room-no-reward");
}

TEST(ArenaRankings, TheLeaderboardShowsAnInvalidDateUnchanged) {
    InArena game;
    int time = 0;
    // The function holds `time` by reference, so each new value set in the loop goes into the next
    // reply without replacing the function again.
    game.changeReplies(ArenaCmd::ARENA_RANK_SHOW, [&](Value& reply) { reply.set("updateTime", time); });
    game.openHall();
    game.tapAndWait("竞技排名");
    game.tapAndWait("排行榜");
    PickerList& rankingPicker = *game.arenaView().arenaRankWin->find<PickerList>("board");
    // Only a number that forms a real date gets dashes: 20261228 becomes 2026-12-28. The year 2026
    // has no 29 February, 1798441200 has too many digits, and 0 is no date, so these three must
    // appear as they were sent.
    for (const auto& [sentTime, shownTime] :
         {std::pair(20261228, "2026-12-28"), {20260229, "20260229"}, {1798441200, "1798441200"}, {0, "0"}}) {
        time = sentTime;
        // Switches between the indices 0 and 1. The selection must really change in each round,
        // because this is what makes the window request the ranking again with the new time.
        rankingPicker.setSelectedIndex(1 - rankingPicker.selectedIndex());
        game.waitForServer();
        EXPECT_TRUE(game.isReadable(text("zuihoushijian") + shownTime)) << shownTime;
    }
}

TEST(ArenaRankings, TheRankingOfThePairsShowsOnlyTheMeritOfPairs) {
    InArena game;
    game.changeReplies(ArenaCmd::ARENA_RANK_SHOW, [](Value& reply) {
        reply["rankUnits"][0].set("point1v1", 98765);
        reply["rankUnits"][0].set("point2v2", 12345);
        // The second row has a merit of 0 for pairs but 54321 for singles. On the page of the
        // pairs the client must then fall back to the other field, while the first row must show
        // 12345 and not 98765.
        reply["rankUnits"][1].set("point1v1", 54321);
        reply["rankUnits"][1].set("point2v2", 0);
    });
    game.openHall();
    game.tapAndWait("竞技排名");
    game.tapAndWait("排行榜");
    EXPECT_TRUE(game.isReadable("98765"));
    game.arenaView().arenaRankWin->find<PickerList>("board")->setSelectedIndex(1);
    game.waitForServer();
    EXPECT_TRUE(game.isReadable("12345"));
    EXPECT_TRUE(game.isReadable("54321")) << "this may be the merit of pairs, because there is no other";
}

TEST(ArenaRankings, RewardsForVictoriesAndRanksArriveByMail) {
    InArena game;
    const auto letterCount = [&] { return localserver::Mailbox(game.player()).letters().size(); };
    const std::size_t lettersBefore = letterCount();
    auto merits = game.merits();
    // The count falls with each victory and starts again after a reward: it is 2 here, and 2 again
    // after two victories and a defeat.
    EXPECT_EQ(merits.winsUntilReward(), 2);
    merits.recordFight(RankListVO::SINGLES, true);
    EXPECT_EQ(letterCount(), lettersBefore);
    merits.recordFight(RankListVO::SINGLES, true);
    EXPECT_EQ(letterCount(), lettersBefore + 1) << "the second victory must bring a letter with a reward";
    merits.recordFight(RankListVO::SINGLES, false);
    EXPECT_EQ(letterCount(), lettersBefore + 2) << "the third fight must bring a letter with a reward";
    // Two victories bring 8 each and the defeat takes 3: 8 + 8 - 3 = 13.
    EXPECT_EQ(merits.meritIn(RankListVO::SINGLES), 13);
    EXPECT_EQ(merits.winsUntilReward(), 2);

    // The day has not ended, so this call must send nothing. After the clock has moved by 24 hours
    // the same call sends yesterday's reward, and a repeated call must add no letter, because a
    // period is rewarded once.
    merits.rewardEndedPeriods();
    EXPECT_EQ(letterCount(), lettersBefore + 2);
    game.server().switches.clockShiftSeconds += 24 * 60 * 60;
    merits.rewardEndedPeriods();
    const std::size_t lettersAfterReward = letterCount();
    EXPECT_GT(lettersAfterReward, lettersBefore + 2) << "yesterday's rank must bring a letter with a reward";
    merits.rewardEndedPeriods();
    EXPECT_EQ(letterCount(), lettersAfterReward);

    // The rewards follow the ranking in which the player has the better rank: now that of the pairs.
    merits.changeMerit(RankListVO::PAIRS, 5000);
    // With 5000 more merit the player leads the ranking of the pairs, while he has only 13 in the
    // singles. The letter must therefore name rank 1, taken from the better of the two.
    merits.recordFight(RankListVO::PAIRS, true);
    game.server().switches.clockShiftSeconds += 24 * 60 * 60;
    merits.rewardEndedPeriods();
    EXPECT_NE(localserver::Mailbox(game.player()).letters()[0]["text"].toText().find("第1名"),
              std::string::npos);
}

TEST(ArenaRankings, AfterAWeekAwayAPlayerLosesATenthOfAMeritOfFiveHundred) {
    InArena game;
    const auto returnAfterDays = [&](double days) {
        // The factor may be a fraction: 6.9 days are about 596160 seconds, just short of the
        // 604800 of a full week, so nothing may be lost yet.
        game.server().switches.clockShiftSeconds += days * 24 * 60 * 60;
        game.merits().recordVisit();
    };
    // The values lie on both sides of the limit. The stored 50 is shown as 500 and loses a tenth
    // after a week, which leaves 45, shown as 450. The stored 49 is below the limit and must stay
    // 49.
    game.player().own("arena").set("merit1", 50);
    game.player().own("arena").set("merit2", 49);
    // Records a visit now, so that the absence is counted from this moment.
    game.merits().recordVisit();
    returnAfterDays(6.9);
    game.makeRoom();
    EXPECT_TRUE(game.isReadable("我的战功：500"));
    game.tapAndWait("question");
    EXPECT_TRUE(game.isReadable("主公战功若达到500，如果累计一周不上线"));
    EXPECT_FALSE(game.isReadable("同一玩家"))
        << "which victories earn merit is told by the server after a fight";
    game.tap(Point{480, 320});
    game.leaveRoom();
    returnAfterDays(7);
    game.makeRoom();
    EXPECT_TRUE(game.isReadable("我的战功：450"));
    EXPECT_EQ(game.merits().meritIn(RankListVO::PAIRS), 49);
}

TEST(ArenaRankings, EverybodyBeginsANewMonthWithoutMerit) {
    InArena game;
    game.merits().recordFight(RankListVO::SINGLES, true);
    const auto bestMerit = [&] {
        return localserver::standings(game.server(), RankListVO::SINGLES).front()["merit"].toInt();
    };
    // Moves the clock to one minute before the end of the month. The 120 seconds added below then
    // lead to one minute after it, so the two checks stand close to both sides of the change.
    game.server().switches.clockShiftSeconds +=
        periodEnd(game.server(), localserver::MONTH) - localserver::secondsNow(game.server()) - 60;
    EXPECT_GT(bestMerit(), 300);
    game.server().switches.clockShiftSeconds += 120;
    game.merits().recordVisit();
    EXPECT_EQ(bestMerit(), 0);
    const int opponent = localserver::simulatedPlayers().back().id;
    // The changes build on each other: 0 + 8 gives 8, and 8 - 20 would give -12, but merit must
    // not fall below 0.
    for (const auto& [change, merit] : {std::pair{8, 8}, {-20, 0}}) {
        localserver::changeSimulatedMerit(game.server(), opponent, RankListVO::SINGLES, change);
        EXPECT_EQ(bestMerit(), merit) << "a victory must bring merit to the others too";
    }
    // A week later the simulated players must have earned merit again without any recorded fight.
    game.server().switches.clockShiftSeconds += 7 * 24 * 60 * 60;
    EXPECT_GT(bestMerit(), 300);
}

TEST(ArenaRankings, ARewardIsForTheRankAtTheEndOfItsPeriod) {
    InArena game;
    const auto waitUntilMoment = [&](int moment) {
        game.server().switches.clockShiftSeconds += moment - localserver::secondsNow(game.server());
    };
    // Starts in a new month, when nobody has merit, so that five victories have a clear effect on
    // the player's rank.
    waitUntilMoment(periodEnd(game.server(), localserver::MONTH));
    game.merits().recordVisit();
    for (int fight = 0; fight < 5; ++fight)
        game.merits().recordFight(RankListVO::SINGLES, true);
    const int dayEnd = periodEnd(game.server(), localserver::DAY);
    // Reads the rank in the last second of the day and lets the player return 16 hours later. The
    // ranking may have changed by then, but the letter must name the rank from the day's end.
    waitUntilMoment(dayEnd - 1);
    const int rank = game.merits().rankIn(RankListVO::SINGLES);
    waitUntilMoment(dayEnd + 16 * 60 * 60);
    game.merits().recordVisit();
    const std::string letter = localserver::Mailbox(game.player()).letters()[0]["text"].toText();
    EXPECT_NE(letter.find("第" + std::to_string(rank) + "名"), std::string::npos) << rank << ": " << letter;
}

TEST(ArenaPoints, TheMedalShopSellsArticlesAndShowsTheRewardsForRanks) {
    InArena game;
    game.player().set("medal", 700);
    game.merits().recordFight(RankListVO::SINGLES, true);
    ModuleManager::tell("arena", "openPoints");
    game.waitForServer();
    game.passSeconds(1);
    ASSERT_TRUE(game.arenaView().arenaPointPopup->isOnStage());
    game.save("arena-shop");
    const int rationsBefore = game.player().itemCount(Item::RATION);
    List& articles = *game.arenaView().arenaPointPopup->find<List>("shopList");
    // Looks for the row by its article, so the test does not depend on the order in which the shop
    // lists its articles.
    const auto rationRow = std::ranges::find(articles.dataProvider()->items(), Item::RATION,
                                             [](const Value& one) { return one["item_id"].toInt(); });
    const int rowIndex = static_cast<int>(rationRow - articles.dataProvider()->items().begin());
    articles.scrollToIndex(rowIndex);
    game.passSeconds(0.5);
    const ListCell* rationCell = articles.cellAt(rowIndex);
    game.tapAndWait(rationCell->toStage({230, 125}));
    game.tapAndWait(text("tower_operate").c_str());
    EXPECT_TRUE(game.readsMessage("购买成功！"));
    EXPECT_EQ(game.player().itemCount(Item::RATION), rationsBefore + 1);
    // The article costs 60 medals: 700 - 60 = 640. The check reads the client's own data, so the
    // new amount must have arrived there too.
    EXPECT_EQ(DataManager::userData->medal, 640);

    game.tapAndWait("竞技奖励");
    game.passSeconds(1);
    EXPECT_TRUE(game.isReadable("暂无奖励")) << "the weekly reward needs more than one fight";
    // Begins with 1 because one fight was already recorded at the start of the test.
    for (int fight = 1; fight < localserver::FIGHTS_FOR_WEEKLY_REWARD; ++fight)
        game.merits().recordFight(RankListVO::SINGLES, true);
    game.tapAndWait("奖励列表");
    game.tapAndWait("竞技奖励");
    game.passSeconds(1);
    EXPECT_FALSE(game.isReadable("暂无奖励"));
    // The page shows ten times the stored merit: 400 stands for 40, which is five victories of 8
    // each.
    EXPECT_TRUE(game.isReadable("您当前的竞技战功为" + coloured("#AEFF00", "400")))
        << "the page must show the same merit as the room";
    game.save("arena-goals");
    game.tapAndWait("奖励列表");
    game.passSeconds(1);
    game.save("arena-periods");
    EXPECT_TRUE(game.isReadable("第1名"));
    game.closeWindow();
    EXPECT_FALSE(game.arenaView().isOnStage());
    // Closing the shop must also set the kind of opening back to the hall. Otherwise the next
    // opening of the arena would lead to the shop again.
    EXPECT_EQ(ArenaModel::open_type, ArenaModel::HALL);
    game.openHall();
    // Players usually open the shop from the sky city, so the game tries to return there. A message says that
    // the player's level is too low for the sky city. Wait until it has disappeared.
    game.passSeconds(2.5);
    game.tapAndWait("竞技商店");
    game.passSeconds(1);
    EXPECT_TRUE(game.arenaView().arenaPointPopup->isOnStage())
        << "the button in the hall must also open the shop";
    game.closeWindow();
    EXPECT_TRUE(game.isInHall());
}

TEST(ArenaPoints, TheShopStaysClosedIfTheServerRefusesItsData) {
    InArena game;
    // The fault hits the next request, so it must be set directly before the shop asks for its
    // data.
    game.server().switches.nextFault = localserver::RequestFault::Refused;
    ModuleManager::tell("arena", "openPoints");
    game.passSeconds(3);
    EXPECT_FALSE(game.arenaView().arenaPointPopup->isOnStage());
    EXPECT_EQ(ArenaModel::open_type, ArenaModel::HALL);
}

TEST(ArenaRankings, TheResultWindowShowsTheKindAndTheResultOfAFight) {
    InArena game;
    game.openHall();
    RSSportVO fight;
    fight.isWin = 1;
    fight.battleType = 2;
    fight.getPoint = 8;
    for (const char* name : {"韩傲天", "江东周郎"}) {
        const auto user = make<SportUserVO>();
        user->userName = name;
        user->point = 126;
        fight.my_users.push_back(user);
    }
    ArenaFightFinishWin& resultWindow = *game.arenaView().arenaFightFinishWin;
    CustomPopUpManager::show(&resultWindow);
    resultWindow.setData(fight);
    game.passSeconds(0.5);
    game.save("arena-finish");
    EXPECT_TRUE(game.isReadable("2V2"));
    // Type 4 must be named 2V2 just like type 2. The same window gets the data a second time
    // without being closed, so nothing of the victory may remain.
    fight.battleType = 4;
    fight.isWin = 0;
    resultWindow.setData(fight);
    game.passSeconds(0.1);
    EXPECT_TRUE(game.isReadable("2V2"));
    EXPECT_TRUE(findShown("失败"));
    game.closeWindow();
    EXPECT_FALSE(resultWindow.isOnStage());
}
