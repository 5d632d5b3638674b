/*
 * Plays a dungeon with a partner, from creating the room to the spoils, and checks that client and
 * server agree on the player's room. The tour taps through the client, but reaches into the server
 * twice: to fill an empty place in the room, and to end the battle at once.
 */
#include "game/manager/ModuleManager.h"
#include "game/modules/copy/CopyModel.h"
#include "localserver/battle/Battle.h"
#include "localserver/rooms/SimulatedPartners.h"
#include "visits/Visit.h"

namespace {

const game::RoomSession& session() {
    return *game::ModuleManager::model<game::copy::CopyModel>()->session;
}

// The invited player may have declined. Then another simulated player joins the room.
void addMissingPartner(Visitor& visitor) {
    // Does nothing if the player has no room, or if somebody has already joined him.
    auto& rooms = localserver::Rooms::of(visitor.server());
    const auto room = rooms.roomOf(visitor.player().id);
    if (!room || room->people().size() > 1)
        return;
    // An empty refusal means that the person may join this room.
    const auto candidates = localserver::idleSimulatedPlayers(
        rooms, [&](int person) { return room->refusalFor(person).empty(); });
    // A failed assertion leaves only this function, before front() is called on an empty list. The
    // tour itself goes on.
    ASSERT_FALSE(candidates.empty());
    rooms.join(*room, candidates.front()->id);
    visitor.passSeconds(5);
}

void fightWithPartner(Visitor& visitor) {
    visitor.tap("创建");
    visitor.passSeconds(1);
    visitor.tap("dungeon170002");
    visitor.savePicture("create");
    visitor.tap("确定");
    visitor.passSeconds(1);
    visitor.tap("邀请");
    visitor.passSeconds(5);
    addMissingPartner(visitor);
    visitor.savePicture("room");
    visitor.tap("main");
    visitor.passSeconds(6);
    localserver::Battle* battle = localserver::Battle::of(visitor.player());
    // Without a battle the tour stops here, because the next line needs one.
    ASSERT_TRUE(battle);
    // Side 1 wins, as in the victory of the battle visit.
    battle->endNow(1);
    EXPECT_TRUE(visitor.waitForObject("finishPanel"));
    visitor.passSeconds(2);
    visitor.tap("exit");
    visitor.savePicture("spoils", 4);
}

void checkDungeonRoom(Visitor& visitor) {
    const auto room = localserver::Rooms::of(visitor.server()).roomOf(visitor.player().id);
    // 0 stands for no room on both sides.
    EXPECT_EQ(session().roomId(), room ? room->id : 0);
}

const RegisteredVisit dungeons({.feature = "copy", .tour = fightWithPartner, .check = checkDungeonRoom});

}  // namespace
