// All rooms of a server, for the arena and for dungeons. A person can only be in one room at a time.
#pragma once

#include <map>

#include "localserver/rooms/Room.h"

namespace localserver {

class Rooms : public Object {
public:
    explicit Rooms(Server& server);
    static Rooms& of(const Server& server);

    Server& server;

    /// All rooms of this kind, such as all<DungeonRoom>(), in the order of their numbers.
    template <class Kind = Room>
    std::vector<Ref<Kind>> all() const {
        std::vector<Ref<Kind>> list;
        for (const auto& [id, room] : rooms)
            if (auto* found = dynamic_cast<Kind*>(room.get()))
                list.emplace_back(found);
        return list;
    }
    /// Returns null if there is no room of this kind with the id.
    template <class Kind = Room>
    Ref<Kind> byId(int id) const {
        const auto found = rooms.find(id);
        return Ref<Kind>(found == rooms.end() ? nullptr : dynamic_cast<Kind*>(found->second.get()));
    }
    /// The room in which this person sits, or null.
    template <class Kind = Room>
    Ref<Kind> roomOf(int person) const {
        for (const auto& room : all<Kind>())
            if (room->seatNumberOf(person))
                return room;
        return nullptr;
    }

    /// Creates a room, and takes its owner out of his former room. `arguments` are the further arguments of
    /// the room's constructor.
    template <class Kind, class... Arguments>
    Ref<Kind> create(int owner, Arguments... arguments) {
        leave(owner, false);
        const int id = ++lastId;
        const auto room = make<Kind>(server, id, owner, arguments...);
        rooms[id] = room;
        return room;
    }
    /// Puts the person on a free seat of the room, and takes him out of his former room.
    void join(Room& room, int person);
    /// Takes a person out of his room, and removes the room if it is empty then. If `isInformed`, his client
    /// is informed too.
    void leave(int person, bool isInformed = true);

    /// Takes players out of their rooms if they have lost the connection, except during a battle.
    void removeDisconnected();

private:
    void leave(Room& room, int person, bool isInformed);

    std::map<int, Ref<Room>> rooms;
    int lastId = 1000;
};

}  // namespace localserver
