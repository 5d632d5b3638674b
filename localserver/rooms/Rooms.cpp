#include "localserver/rooms/Rooms.h"

#include "localserver/people/Invitations.h"

namespace localserver {

namespace {

std::map<const Server*, Weak<Rooms>>& byServer() {
    static std::map<const Server*, Weak<Rooms>> known;
    return known;
}

}  // namespace

Rooms::Rooms(Server& server) : server(server) {
    byServer()[&server] = this;
}

Rooms& Rooms::of(const Server& server) {
    return *byServer().at(&server).lock();
}

Refusal Rooms::join(Room& room, int person) {
    const Ref<Room> former = roomOf(person);
    if (former.get() == &room)
        return "";
    const Refusal refusal = former && former->isFighting() ? "您正在战斗中" : room.join(person);
    if (!refusal.empty())
        return refusal;
    if (former)
        leave(*former, person, false);
    if (const Ref<Player> player = server.players.byId(person))
        forgetInvitations(*player);
    return "";
}

void Rooms::leave(int person, bool isTold) {
    if (const Ref<Room> room = roomOf(person))
        leave(*room, person, isTold);
}

void Rooms::leave(Room& room, int person, bool isTold) {
    room.leave(person, isTold);
    if (room.people().empty()) {
        room.dispose();
        rooms.erase(room.id);
    }
}

void Rooms::dropAbsent() {
    for (const Ref<Room>& room : all())
        for (const Ref<Player>& player : room->players())
            if (!player->isOnline() && !room->isFighting())
                leave(*room, player->id, false);
}

}  // namespace localserver
