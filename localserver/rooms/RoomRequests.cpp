/*
 * Lets a client act on the room in which its player sits. A registered request passes
 * handleRoomRequest(), which finds that room, checks it against the request, and then calls the
 * handler. A refusal ends the request at once, so a handler runs only after the checks before it.
 * Leaving takes its own path, because there a missing room counts as success.
 */
#include "localserver/rooms/RoomRequests.h"

#include "game/net/cmd/RoomCmd.h"
#include "localserver/battle/Battle.h"

namespace localserver {

using game::RoomCmd;

namespace {

void handleRoomRequest(Server& server, const RoomRequest& roomRequest, Player& player, const Value& request) {
    const Ref<Room> room = Rooms::of(server).roomOf(player.id);
    // A null room ends this condition first, so the later parts may use it. The id is compared
    // too, so that a late request for a former room doesn't change the present one.
    refuseIf(!room || room->service != roomRequest.command.dest || room->id != request["room_id"].toInt(),
             "该房间或副本不存在！");
    refuseIf(roomRequest.isOwnerOnly && room->owner() != player.id, "只有房主可以这样做");
    roomRequest.handle(*room, player, request);
}

// If the owner has already removed the player from the room, the request succeeds.
void leaveCurrentRoom(Server& server, int service, Player& player) {
    const Ref<Room> room = Rooms::of(server).roomOf(player.id);
    if (!room || room->service != service)
        return;
    refuseIf(room->isFighting(), "战斗中不能离开房间");
    Rooms::of(server).leave(player.id);
}

void getReady(Room& room, Player& player, const Value&) {
    refuseIf(room.isFighting(), "您正在战斗中");
    Battle::refuseUnlessReady(player);
    refuseIfAny(room.refusalFor(player.id));
    // Comes last, so that a refused player's seat stays unchanged.
    room.setReady(player.id, true);
}

std::vector<RoomRequest> seatRequests(int service) {
    return {{{service, RoomCmd::READY}, getReady},
            {{service, RoomCmd::CANCEL_READY},
             [](Room& room, Player& player, const Value&) { return room.setReady(player.id, false); }},
            {{service, RoomCmd::CHANGE_POS},
             [](Room& room, Player& player, const Value& request) {
                 return room.changeSeat(player.id, request["pos"].toInt());
             }},
            {{service, RoomCmd::OPEN_POS},
             [](Room& room, Player&, const Value& request) { return room.openSeat(request["pos"].toInt()); },
             true},
            {{service, RoomCmd::CLOSE_POS},
             [](Room& room, Player&, const Value& request) { return room.closeSeat(request["pos"].toInt()); },
             true}};
}

}  // namespace

void registerRequest(Server& server, RoomRequest roomRequest) {
    // `roomRequest` is captured by value, because the parameter is gone when a request arrives.
    // `server` is captured by reference and must outlive the handler.
    server.on(roomRequest.command, [&server, roomRequest](Player& player, const Value& request) {
        return handleRoomRequest(server, roomRequest, player, request);
    });
}

void registerSeatRequests(Server& server, int service) {
    for (const RoomRequest& roomRequest : seatRequests(service))
        registerRequest(server, roomRequest);
    server.on({service, RoomCmd::LEAVE},
              [&server, service](Player& player) { return leaveCurrentRoom(server, service, player); });
}

}  // namespace localserver
