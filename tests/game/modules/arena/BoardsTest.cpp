/*
 * Exercises the arena's windows and its reckoning of merits against a local server. Each test
 * builds its own InArena, so no state passes between tests, but the steps inside a test build on
 * each other: a fight counted early decides which points, texts or letters appear later. The tests
 * of windows press buttons, let time pass and read the shown text, and some bend or refuse a
 * reply. The test of the mail works on `game.merits()` directly and shifts the server's clock
 * instead of waiting for days.
 */
#include "engine/display/FindShown.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/modules/arena/InArena.h"
#include "game/net/cmd/ArenaCmd.h"
#include "kit/PickerList.h"
#include "kit/PopUps.h"
#include "localserver/player/Mailbox.h"

using namespace game;
using namespace game::arena;

TEST(ArenaBoards, TheHallLeadsToTheSheetAndOnToTheLeaderboard) {
    InArena game;
    game.merits().count(RankListVO::SINGLES, true);
    game.openHall();
    game.press("竞技排名");
    EXPECT_FALSE(game.window().isOnStage());
    EXPECT_TRUE(game.isReadable("1   场"));
    game.save("arena-sheet");
    game.press("排行榜");
    ASSERT_TRUE(PopUps::isShown(game.window().arenaRankWin.get()));
    EXPECT_TRUE(game.isReadable("司马长风"));
    EXPECT_TRUE(game.isReadable("战功：8"));
    game.save("arena-leaderboard");
    // Index 1 of the picker asks the server for ranking type 2. The fight counted at the start was
    // one of the singles, so this board shows 0 merits.
    game.window().arenaRankWin->find<PickerList>("board")->setSelectedIndex(1);
    game.settle();
    EXPECT_EQ(game.server().lastRequest(ArenaCmd::DEST, ArenaCmd::ARENA_RANK_SHOW)["type"].toInt(), 2);
    EXPECT_TRUE(game.isReadable("战功：0"));
    game.closeWindow();
    EXPECT_FALSE(PopUps::isShown(game.window().arenaRankWin.get()));

    game.makeRoom();
    for (const char* sheet : {"奖励列表", "question"}) {
        game.press(sheet);
        game.save(std::string("arena-rules-") + (sheet[0] == 'q' ? "day" : "week"));
        game.tap(Point{480, 320});
        game.settle();
        EXPECT_FALSE(game.isReadable("每天取得2场胜利") || game.isReadable("1-10名")) << sheet;
    }
}

TEST(ArenaBoards, TheLeaderboardShowsATimeThatIsNoDateAsItComes) {
    InArena game;
    int time = 0;
    // The handler reads `time` by reference, so each value that the loop below assigns applies to
    // the next reply without another bend().
    game.bend(ArenaCmd::DEST, ArenaCmd::ARENA_RANK_SHOW,
              [&](Value& reply) { reply.set("updateTime", time); });
    game.openHall();
    game.press("竞技排名");
    game.press("排行榜");
    PickerList& board = *game.window().arenaRankWin->find<PickerList>("board");
    // Only 20261228 is a date in eight digits: 2026 is no leap year, so 20260229 isn't one and
    // must appear unchanged, like the two values after it.
    for (const auto& [sent, shown] :
         {std::pair(20261228, "2026-12-28"), {20260229, "20260229"}, {1798441200, "1798441200"}, {0, "0"}}) {
        time = sent;
        // Switches between boards 0 and 1, because a change of the selection makes the client ask
        // the server again.
        board.setSelectedIndex(1 - board.selectedIndex());
        game.settle();
        EXPECT_TRUE(game.isReadable(text("zuihoushijian") + shown)) << shown;
    }
}

TEST(ArenaBoards, VictoriesAndRanksArePaidByMail) {
    InArena game;
    const auto letters = [&] { return localserver::Mailbox(game.player()).letters().size(); };
    const std::size_t before = letters();
    auto merits = game.merits();
    EXPECT_EQ(merits.winsMissing(), 2);
    merits.count(RankListVO::SINGLES, true);
    EXPECT_EQ(letters(), before);
    merits.count(RankListVO::SINGLES, true);
    EXPECT_EQ(letters(), before + 1) << "two victories";
    // The loss completes three fights and so brings the second letter, but it is no step towards
    // the next reward for victories: winsMissing() is 2 afterwards.
    merits.count(RankListVO::SINGLES, false);
    EXPECT_EQ(letters(), before + 2) << "three fights";
    EXPECT_EQ(merits.of(RankListVO::SINGLES), 13);
    EXPECT_EQ(merits.winsMissing(), 2);

    // settle() pays for a day that is over, and pays once: nothing on the same day, letters after
    // the clock has moved on by 24 hours, nothing more when it is called again.
    merits.settle();
    EXPECT_EQ(letters(), before + 2);
    game.server().switches.clockShift += 24 * 60 * 60;
    merits.settle();
    const std::size_t paid = letters();
    EXPECT_GT(paid, before + 2) << "yesterday's rank";
    merits.settle();
    EXPECT_EQ(letters(), paid);

    // The rewards follow the ranking in which the player has the better rank: now that of the pairs.
    merits.change(RankListVO::PAIRS, 5000);
    merits.count(RankListVO::PAIRS, true);
    game.server().switches.clockShift += 24 * 60 * 60;
    merits.settle();
    EXPECT_NE(localserver::Mailbox(game.player()).letters()[0]["text"].toText().find("第1名"),
              std::string::npos);

    game.player().own("arena").set("merit1", 600);
    game.player().own("arena").set("foughtInmon", 0);
    // The first greet() leaves the 600 merits alone. After a week without a fight, the next one
    // takes a tenth: 600 - 60 = 540.
    merits.greet();
    EXPECT_EQ(merits.of(RankListVO::SINGLES), 600);
    game.server().switches.clockShift += 7 * 24 * 60 * 60;
    merits.greet();
    EXPECT_EQ(merits.of(RankListVO::SINGLES), 540);
}

TEST(ArenaPoints, TheBadgeShopSellsAndItsPagesTellWhatRanksArePaid) {
    InArena game;
    game.player().set("medal", 700);
    game.merits().count(RankListVO::SINGLES, true);
    ModuleManager::tell("arena", "openPoints");
    game.settle();
    game.pass(1);
    ASSERT_TRUE(game.window().arenaPointPopup->isOnStage());
    game.save("arena-shop");
    const int food = game.player().items(1111071);
    List& shelf = *game.window().arenaPointPopup->find<List>("shopList");
    const auto rations = std::ranges::find(shelf.dataProvider()->items(), 1111071,
                                           [](const Value& one) { return one["item_id"].toInt(); });
    // The difference of the iterators is a valid index only if both calls of items() give the same
    // container.
    const int place = static_cast<int>(rations - shelf.dataProvider()->items().begin());
    shelf.scrollToIndex(place);
    game.pass(0.5);
    const ListCell* ration = shelf.cellAt(place);
    game.press(ration->toStage({230, 125}));
    game.press(text("tower_operate").c_str());
    EXPECT_TRUE(game.isTold("购买成功！"));
    EXPECT_EQ(game.player().items(1111071), food + 1);
    EXPECT_EQ(DataManager::userData->medal, 640);

    game.press("竞技奖励");
    game.pass(1);
    game.save("arena-goals");
    game.press("奖励列表");
    game.pass(1);
    game.save("arena-periods");
    EXPECT_TRUE(game.isReadable("第1名"));
    game.closeWindow();
    EXPECT_FALSE(game.window().isOnStage());
    EXPECT_EQ(ArenaModel::open_type, ArenaModel::HALL);
    game.openHall();
    // Wait until the message has disappeared that the player's level is too low for the sky city.
    game.pass(2.5);
    game.press("竞技商店");
    game.pass(1);
    EXPECT_TRUE(game.window().arenaPointPopup->isOnStage()) << "the hall has a door to it, too";
    game.closeWindow();
    EXPECT_TRUE(game.isInHall());
}

TEST(ArenaPoints, ARefusedRewardListOpensNoShop) {
    InArena game;
    // Set before the shop is asked for, since it applies to the next request.
    game.server().switches.next = localserver::Mishap::Refused;
    ModuleManager::tell("arena", "openPoints");
    game.pass(3);
    EXPECT_FALSE(game.window().arenaPointPopup->isOnStage());
    EXPECT_EQ(ArenaModel::open_type, ArenaModel::HALL);
}

TEST(ArenaBoards, AFightsEndIsToldInOneWindow) {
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
    ArenaFightFinishWin& end = *game.window().arenaFightFinishWin;
    CustomPopUpManager::show(&end);
    end.setData(fight);
    game.pass(0.5);
    game.save("arena-finish");
    EXPECT_TRUE(game.isReadable("2V2"));
    // Types 2 and 4 both read "2V2". Calling setData() again on the open window must replace the
    // victory with a defeat.
    fight.battleType = 4;
    fight.isWin = 0;
    end.setData(fight);
    game.pass(0.1);
    EXPECT_TRUE(game.isReadable("2V2"));
    EXPECT_TRUE(findShown("失败"));
    game.closeWindow();
    EXPECT_FALSE(end.isOnStage());
}
