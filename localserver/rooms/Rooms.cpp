#include "localserver/rooms/Rooms.h"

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

std::vector<Ref<Room>> Rooms::all() const {
    std::vector<Ref<Room>> list;
    for (const auto& [id, room] : rooms)
        list.push_back(room);
    return list;
}

Ref<Room> Rooms::byId(int id) const {
    const auto found = rooms.find(id);
    return found == rooms.end() ? nullptr : found->second;
}

Ref<Room> Rooms::roomOf(int person) const {
    for (const auto& [id, room] : rooms)
        if (room->posOf(person))
            return room;
    return nullptr;
}

Ref<Room> Rooms::create(int owner, int dungeon) {
    leave(owner, false);
    const int id = ++lastId;
    return rooms[id] = make<Room>(server, id, dungeon, owner);
}

Refusal Rooms::join(Room& room, int person) {
    const Ref<Room> former = roomOf(person);
    if (former.get() == &room)
        return "";
    const Refusal refusal = former && former->isFighting() ? "您正在战斗中" : room.join(person);
    if (former && refusal.empty())
        leave(*former, person, false);
    return refusal;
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
