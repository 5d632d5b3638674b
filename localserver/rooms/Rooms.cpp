/*
 * Moves people between rooms and removes rooms that become empty. join(), the public leave() and
 * removeDisconnected() all end in the private leave(), so an empty room is disposed and erased in
 * one place.
 */
#include "localserver/rooms/Rooms.h"

#include "localserver/people/Invitations.h"

namespace localserver {

namespace {

std::map<const Server*, Weak<Rooms>>& roomsByServer() {
    static std::map<const Server*, Weak<Rooms>> rooms;
    return rooms;
}

}  // namespace

Rooms::Rooms(Server& server) : server(server) {
    roomsByServer()[&server] = this;
}

Rooms& Rooms::of(const Server& server) {
    // at() throws if no Rooms was created for this server.
    return *roomsByServer().at(&server).lock();
}

void Rooms::join(Room& room, int person) {
    const Ref<Room> formerRoom = roomOf(person);
    if (formerRoom.get() == &room)
        return;
    refuseIf(formerRoom && formerRoom->isFighting(), "您正在战斗中");
    room.join(person);
    // He leaves the old room only after room.join() has succeeded, so a refusal keeps him where he
    // was.
    if (formerRoom)
        leave(*formerRoom, person, false);
    if (const Ref<Player> player = server.players.byId(person))
        clearRecentInvitations(*player);
}

void Rooms::leave(int person, bool isInformed) {
    if (const Ref<Room> room = roomOf(person))
        leave(*room, person, isInformed);
}

void Rooms::leave(Room& room, int person, bool isInformed) {
    room.leave(person, isInformed);
    if (room.people().empty()) {
        room.dispose();
        rooms.erase(room.id);
    }
}

void Rooms::removeDisconnected() {
    // all() and players() return copies, so leave() may erase rooms and clear seats during these
    // loops.
    for (const Ref<Room>& room : all())
        for (const Ref<Player>& player : room->players())
            if (!player->isOnline() && !room->isFighting())
                leave(*room, player->id, false);
}

}  // namespace localserver
