/*
 * Visits the arena's windows through four registered visits: the search for opponents, the points
 * rewards, the leaderboard and the finish page of a fight. The tours tap buttons and save pictures
 * as they go. Where a result would depend on chance or on a real fight, they first write what they
 * need into the local server's state. The room check then compares the client's session with the
 * server's list of rooms.
 */
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/arena/ArenaModel.h"
#include "game/modules/arena/ArenaView.h"
#include "game/net/cmd/ArenaCmd.h"
#include "localserver/arena/Merits.h"
#include "localserver/rooms/Rooms.h"
#include "visits/Visit.h"

namespace {

using game::ModuleManager;
using game::arena::ArenaModel;
using game::arena::ArenaView;

// The time of day counts minutes from midnight: 10 * 60 is ten o'clock, two hours before the race.
// The clock must be set before the window opens.
void openInTheMorning(Visitor& visitor) {
    // Open the arena in the morning, so that the diamond race does not begin during this visit. It begins at
    // noon.
    visitor.server().switches.setTimeOfDay(10 * 60);
    ModuleManager::openByName("arena", false);
}

void searchForOpponents(Visitor& visitor) {
    visitor.tap("快速加入");
    visitor.savePicture("enter");
    visitor.tap("确定");
    visitor.savePicture("room", 2);
    // Every third search finds no real opponent, but shadows who challenge the player.
    visitor.player().own("arena").set("searches", 2);
    // This tap starts the search, so the counter has to be set before it. With two searches
    // counted, this one is the third and brings the shadows.
    visitor.tap("main");
    visitor.savePicture("searching", 4);
    EXPECT_TRUE(visitor.waitForObject("shadows"));
    visitor.savePicture("shadows");
}

void checkArenaRoom(Visitor& visitor) {
    const auto room = localserver::Rooms::of(visitor.server()).roomOf(visitor.player().id);
    const int shownRoom = ModuleManager::model<ArenaModel>()->session->roomId();
    // The server knows one room for the player, whichever feature it belongs to. If the client
    // shows 0 and that room is not an arena room, there is nothing to compare. If the client shows
    // room 7 and the server has none, 7 is compared with 0 and the check fails.
    if (shownRoom != 0 || (room && room->service == game::ArenaCmd::DEST)) {
        EXPECT_EQ(shownRoom, room ? room->id : 0);
    }
}

void openPoints(Visitor&) {
    ModuleManager::tell("arena", "openPoints");
}

void showRewards(Visitor& visitor) {
    visitor.tap("竞技奖励");
    visitor.savePicture("beginner");
    // Records a singles fight on the server without playing one. The tour then leaves the tab and
    // comes back, so that the second picture is taken after the fight has counted.
    localserver::Merits(visitor.server(), visitor.player())
        .recordFight(localserver::Merits::Ranking::SINGLES, true);
    visitor.tap("奖励列表");
    visitor.tap("竞技奖励");
    visitor.savePicture("goals");
    visitor.tap("奖励列表");
    visitor.savePicture("periods");
}

void showLeaderboard(Visitor& visitor) {
    visitor.tap("排行榜");
    visitor.savePicture("leaderboard");
}

// Shows the last page of an arena battle. Nothing in the game leads to this page yet.
void showFinishPage(Visitor&) {
    game::RSSportVO fight;
    fight.isWin = fight.battleType = 1;
    fight.getPoint = 8;
    for (auto* side : {&fight.my_users, &fight.your_users}) {
        side->push_back(engine::make<game::SportUserVO>());
        side->back()->userName = side == &fight.my_users ? "苏长风" : "慕容若兰";
        side->back()->point = 126;
    }
    // No opening step has loaded the module here, so it is registered before its view is asked for
    // the window.
    ModuleManager::registerModule("arena");
    const auto& window = ModuleManager::view<ArenaView>()->arenaFightFinishWin;
    game::CustomPopUpManager::show(window.get());
    window->setData(fight);
}

const RegisteredVisit arena({.feature = "arena",
                             .open = openInTheMorning,
                             .tour = searchForOpponents,
                             .check = checkArenaRoom,
                             .tapSequences = {{"创建", "确定", "main"},
                                              {"快速加入", "2V2", "确定", "main"}}});
const RegisteredVisit points({.feature = "arenaPoints", .open = openPoints, .tour = showRewards});
const RegisteredVisit sheet({.feature = "arenaInfo", .tour = showLeaderboard});
const RegisteredVisit finish({.feature = "arenaFinish", .open = showFinishPage});

}  // namespace
