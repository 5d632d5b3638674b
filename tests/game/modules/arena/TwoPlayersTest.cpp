// Two players do random things at the same time, so that their requests to the server cross. After each step,
// both clients must show the same room as the server.
#include "game/modules/arena/InArena.h"
#include "game/modules/copy/InDungeons.h"

using namespace game;
using namespace game::arena;
using copy::seatsOf;

namespace {

struct TwoInTheArena : testing::Test, InArena {
    int roll(int sides) { return static_cast<int>(dice() % sides); }

    void tapAnything() {
        const std::string matesRoom = "room" + std::to_string(mate().session->roomId());
        const std::vector<std::string> inRoom{"main", "main", "seat1", "seat2", "closeSeat", "close"};
        const auto names = isInRoom() ? inRoom : std::vector{matesRoom, matesRoom, std::string("创建")};
        const std::string& name = names[roll(std::ssize(names))];
        Container& screen = isInRoom() ? *window().arenaRoomWin : static_cast<Container&>(stage());
        if (const DisplayObject* target = screen.find(name)) {
            tap(target);
        } else if (name == "创建") {
            tap("创建");
            awaitPopUps();
            tap(roll(3) ? "2V2" : "1V1");
            tap("确定");
        }
    }

    void letMateAct() {
        constexpr int WISHES[] = {ArenaCmd::ARENA_ROOM_READY,    ArenaCmd::ARENA_CANCEL_READY,
                                  ArenaCmd::ARENA_LEFT_ROOM,     ArenaCmd::ARENA_ROOM_CHANGE_POS,
                                  ArenaCmd::ARENA_ROOM_OPEN_POS, ArenaCmd::ARENA_ROOM_CLOSE_POS,
                                  ArenaCmd::ARENA_MATCH_ROOM,    ArenaCmd::ARENA_CANCEL_MATCH};
        const int deed = roll(16);
        if (deed == 0)
            mate().send(ArenaCmd::DEST, ArenaCmd::ARENA_MAKE_ROOM, Value::object({{"match", 2}}));
        else if (deed <= 4)
            mate().send(ArenaCmd::DEST, ArenaCmd::ARENA_JOIN_ROOM,
                        Value::object({{"room_id", arena().session->roomId()}}));
        else if (deed == 5 && roll(6) == 0)
            mate().connect();
        else
            mate().wish(WISHES[roll(std::size(WISHES))], Value::object({{"pos", roll(4)}}));
    }

    void comeToRest() {
        pass(0.2);
        settle();
    }

    std::mt19937 dice{17};
    int battles = 0;
};

}  // namespace

TEST_F(TwoInTheArena, WhateverTheyDoBothSeeTheServersRoom) {
    mate();
    openHall();
    int together = 0;
    for (int done = 0; done < 500 && !HasFailure(); ++done) {
        SCOPED_TRACE("step " + std::to_string(done));
        if (isInHall() && roll(2))
            arena().request("OpenArenaHall");
        comeToRest();
        letMateAct();
        tapAnything();
        comeToRest();
        if (localserver::Battle::of(player())) {
            decide(++battles % 2 == 0);
            ASSERT_TRUE(hurry([] { return !hooks().isInBattle(); }, 10));
        } else if (auto* matesOwn = localserver::Battle::of(mate().player())) {
            matesOwn->decide(2);
            comeToRest();
        }
        for (const auto& popUp : PopUps::all())
            if (popUp.get() != &window())
                popUp->removeFromParent();

        const Ref<localserver::Room> room = serverRoom();
        ASSERT_EQ(arena().session->roomId(), room ? room->id : 0);
        if (room && !room->isBusy()) {
            ASSERT_EQ(seatsOf(*arena().session), seatsOf(room, player().id));
        }
        ASSERT_EQ(isInRoom(), room != nullptr);
        ASSERT_NE(isInRoom(), isInHall());
        ASSERT_EQ(DataManager::userData->room_flag, room ? RoomModel::IN_ARENA : 0);
        together += room && room->players().size() == 2;
    }
    EXPECT_GT(together, 50);
    EXPECT_GT(battles, 2);
}
