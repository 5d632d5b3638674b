/*
 * Answers clients' requests about their room with a result that holds success or the reason for a
 * refusal. answer() finds the player's room, checks it and the ownership, and then calls the
 * wish's function. Refusals travel back as texts, where an empty text means that the wish was
 * granted. Leaving is handled apart, since it also succeeds without a room.
 */
#include "localserver/rooms/Wishes.h"

#include "game/net/cmd/RoomCmd.h"
#include "localserver/battle/Battle.h"

namespace localserver {

using game::RoomCmd;

namespace {

Value answer(Server& server, int service, const Wish& wish, Player& player, const Value& request) {
    const Ref<Room> room = Rooms::of(server).roomOf(player.id);
    if (!room || room->service != service || room->id != request["room_id"].toInt())
        return result(0, "该房间或副本不存在！");
    // The wish's function is called only if the ownership check passes, so a guest's request to
    // close a seat changes nothing.
    const Refusal refusal = wish.isOwners && room->owner() != player.id ? "只有房主可以这样做"
                                                                        : wish.grant(*room, player, request);
    return result(refusal.empty(), refusal);
}

// If the player is no longer in the room, because the owner has closed his seat, the request counts as done.
Value leave(Server& server, int service, Player& player) {
    const Ref<Room> room = Rooms::of(server).roomOf(player.id);
    // A room of another service also counts as left, and the player stays in it.
    if (!room || room->service != service)
        return result(1);
    if (room->isFighting())
        return result(0, "战斗中不能离开房间");
    Rooms::of(server).leave(player.id);
    return result(1);
}

Refusal getReady(Room& room, Player& player, const Value&) {
    if (room.isFighting())
        return "您正在战斗中";
    // The battle's refusal is a whole reply for the client, so only its text is passed on;
    // answer() builds a new reply around it.
    if (const Value refusal = Battle::refusalFor(player); !refusal.isNone())
        return refusal["msg"].toText();
    const Refusal refusal = room.refusalFor(player.id);
    return refusal.empty() ? room.setReady(player.id, true) : refusal;
}

// The lambdas capture nothing, which lets them convert to the plain function pointer in Wish.
const Wish SEAT_WISHES[] = {
    {RoomCmd::READY, getReady},
    {RoomCmd::CANCEL_READY,
     [](Room& room, Player& who, const Value&) { return room.setReady(who.id, false); }},
    {RoomCmd::CHANGE_POS,
     [](Room& room, Player& who, const Value& asked) { return room.move(who.id, asked["pos"].toInt()); }},
    {RoomCmd::OPEN_POS,
     [](Room& room, Player&, const Value& asked) { return room.open(asked["pos"].toInt()); }, true},
    {RoomCmd::CLOSE_POS,
     [](Room& room, Player&, const Value& asked) { return room.close(asked["pos"].toInt()); }, true}};

}  // namespace

void grant(Server& server, int service, Wish wish) {
    // `wish` is captured by value, because the parameter ends with this call and the handler runs
    // later.
    server.on(service, wish.cmd, [&server, service, wish](Player& player, const Value& request) {
        return answer(server, service, wish, player, request);
    });
}

void grantSeats(Server& server, int service) {
    for (const Wish& wish : SEAT_WISHES)
        grant(server, service, wish);
    server.on(service, RoomCmd::LEAVE,
              [&server, service](Player& player) { return leave(server, service, player); });
}

}  // namespace localserver
