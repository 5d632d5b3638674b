#include "game/manager/ModuleManager.h"
#include "game/modules/copy/CopyModel.h"
#include "localserver/battle/Battle.h"
#include "localserver/rooms/Partners.h"
#include "visits/Visit.h"

namespace {

const game::RoomSession& session() {
    return *game::ModuleManager::model<game::copy::CopyModel>()->session;
}

// The invited player may have declined. Then another simulated player joins the room.
void seatSomebody(Visitor& visitor) {
    auto& rooms = localserver::Rooms::of(visitor.server());
    const auto room = rooms.roomOf(visitor.player().id);
    if (!room || room->people().size() > 1)
        return;
    const auto idle = localserver::idleOthers(rooms, [&](int person) { return room->refusalFor(person); });
    ASSERT_FALSE(idle.empty());
    rooms.join(*room, idle.front()->id);
    visitor.pass(5);
}

void makeRoomWithPartner(Visitor& visitor) {
    visitor.tap("创建");
    visitor.pass(1);
    visitor.tap("dungeon170002");
    visitor.look("create");
    visitor.tap("确定");
    visitor.pass(1);
    visitor.tap("邀请");
    visitor.pass(5);
    seatSomebody(visitor);
    visitor.look("room");
    visitor.tap("main");
    visitor.pass(6);
    localserver::Battle* battle = localserver::Battle::of(visitor.player());
    ASSERT_TRUE(battle);
    battle->decide(1);
    EXPECT_TRUE(visitor.sees("finishPanel"));
    visitor.pass(2);
    visitor.tap("exit");
    visitor.look("spoils", 4);
}

void checkSeat(Visitor& visitor) {
    const auto room = localserver::Rooms::of(visitor.server()).roomOf(visitor.player().id);
    EXPECT_EQ(session().roomId(), room ? room->id : 0);
}

const Visiting dungeons({.feature = "copy", .tour = makeRoomWithPartner, .check = checkSeat});

}  // namespace
