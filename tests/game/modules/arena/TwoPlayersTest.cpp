// Two players do random things at the same time, so that their requests to the server cross. After each step,
// the screen must show the room as it is on the server.
#include "game/modules/arena/InArena.h"
#include "game/modules/copy/InDungeons.h"

using namespace game;
using namespace game::arena;
using copy::seatsOf;

namespace {

struct TwoInTheArena : testing::Test, InArena {
    // Returns a number from 0 to sides - 1. The dice have a fixed seed, so the sequence of rolls
    // is the same in each run.
    int roll(int sides) { return static_cast<int>(dice() % sides); }

    // Inside a room, "main" stands twice in the list and is chosen in 2 of 6 rolls. Outside, the
    // mate's room is chosen in 2 of 3 rolls. A target that isn't on the screen is skipped, except
    // for the button that creates a room, which is tapped by its text.
    void tapAnything() {
        const std::string matesRoom = "room" + std::to_string(mate().session->roomId());
        const std::vector<std::string> targetsInRoom{"main", "main", "seat1", "seat2", "closeSeat", "close"};
        const auto names =
            isInRoom() ? targetsInRoom : std::vector{matesRoom, matesRoom, std::string("创建")};
        const std::string& name = names[roll(std::ssize(names))];
        Container& screen = isInRoom() ? *arenaView().arenaRoomWin : static_cast<Container&>(stage());
        if (const DisplayObject* target = screen.find(name)) {
            tap(target);
        } else if (name == "创建") {
            tap("创建");
            awaitPopUps();
            tap(roll(3) ? "2V2" : "1V1");
            tap("确定");
        }
    }

    // Of 16 rolls, 0 makes a room and 1 to 4 join the player's room. A 5 connects again only if a
    // second roll of six gives 0; otherwise it falls through to the last branch, like 6 to 15. The
    // requests are sent without regard to the state of the mate, so the server also gets ones that
    // don't fit.
    void letMateAct() {
        constexpr Command REQUESTS[] = {ArenaCmd::ARENA_ROOM_READY,    ArenaCmd::ARENA_CANCEL_READY,
                                        ArenaCmd::ARENA_LEFT_ROOM,     ArenaCmd::ARENA_ROOM_CHANGE_POS,
                                        ArenaCmd::ARENA_ROOM_OPEN_POS, ArenaCmd::ARENA_ROOM_CLOSE_POS,
                                        ArenaCmd::ARENA_MATCH_ROOM,    ArenaCmd::ARENA_CANCEL_MATCH};
        const int action = roll(16);
        if (action == 0)
            mate().send(ArenaCmd::ARENA_MAKE_ROOM, {{"match", 2}});
        else if (action <= 4)
            mate().send(ArenaCmd::ARENA_JOIN_ROOM, {{"room_id", arenaModel().session->roomId()}});
        else if (action == 5 && roll(6) == 0)
            mate().connect();
        else
            mate().sendForRoom(REQUESTS[roll(std::size(REQUESTS))], {{"pos", roll(4)}});
    }

    void waitForReplies() {
        passSeconds(0.2);
        waitForServer();
    }

    std::mt19937 dice{17};
    int battles = 0;
};

}  // namespace

TEST_F(TwoInTheArena, ThePlayerAlwaysSeesTheRoomAsItIsOnTheServer) {
    mate();
    openHall();
    int stepsTogether = 0;
    for (int stepCount = 0; stepCount < 500 && !HasFailure(); ++stepCount) {
        SCOPED_TRACE("step " + std::to_string(stepCount));
        if (isInHall() && roll(2))
            arenaModel().request("OpenArenaHall");
        waitForReplies();
        // There is no wait between the mate's request and the player's tap, so neither side has
        // seen the result of the other's action.
        letMateAct();
        tapAnything();
        waitForReplies();
        // A battle would block the steps that follow, so it is ended at once. The player loses the
        // first one, wins the second, and so on in turn.
        if (localserver::Battle::of(player())) {
            decideBattle(++battles % 2 == 0);
            ASSERT_TRUE(runFastUntil([] { return !hooks().isInBattle(); }, 10));
        } else if (auto* matesBattle = localserver::Battle::of(mate().player())) {
            matesBattle->endNow(2);
            waitForReplies();
        }
        // Pop-ups left over from this step must not cover the arena in the next one.
        for (const auto& popUp : PopUps::all())
            if (popUp.get() != &arenaView())
                popUp->removeFromParent();

        const Ref<localserver::Room> room = serverRoom();
        ASSERT_EQ(arenaModel().session->roomId(), room ? room->id : 0);
        // The seats are compared only while the room isn't busy, but the room number must agree in
        // any case.
        if (room && !room->isBusy()) {
            ASSERT_EQ(seatsOf(*arenaModel().session), seatsOf(room, player().id));
        }
        ASSERT_EQ(isInRoom(), room != nullptr);
        ASSERT_NE(isInRoom(), isInHall());
        ASSERT_EQ(DataManager::userData->room_flag, room ? RoomModel::IN_ARENA : 0);
        stepsTogether += room && room->players().size() == 2;
    }
    // Without these two checks, the test would also pass if the random actions hardly ever brought
    // the players together.
    EXPECT_GT(stepsTogether, 50);
    EXPECT_GT(battles, 2);
}
