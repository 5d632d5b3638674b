// All rooms of a server, of whatever kind: nobody sits in two of them.
#pragma once

#include <map>

#include "localserver/rooms/Room.h"

namespace localserver {

class Rooms : public Object {
public:
    explicit Rooms(Server& server);
    static Rooms& of(const Server& server);

    Server& server;

    /// By their numbers: all<DungeonRoom>()
    template <class Kind = Room>
    std::vector<Ref<Kind>> all() const {
        std::vector<Ref<Kind>> list;
        for (const auto& [id, room] : rooms)
            if (auto* found = dynamic_cast<Kind*>(room.get()))
                list.emplace_back(found);
        return list;
    }
    /// Null when there is none of this kind.
    template <class Kind = Room>
    Ref<Kind> byId(int id) const {
        const auto found = rooms.find(id);
        return Ref<Kind>(found == rooms.end() ? nullptr : dynamic_cast<Kind*>(found->second.get()));
    }
    template <class Kind = Room>
    Ref<Kind> roomOf(int person) const {
        for (const auto& room : all<Kind>())
            if (room->posOf(person))
                return room;
        return nullptr;
    }

    /// Both take him out of the room that he was in. His client learns that from the reply.
    template <class Kind, class... What>
    Ref<Kind> create(int owner, What... what) {
        leave(owner, false);
        const int id = ++lastId;
        const auto room = make<Kind>(server, id, owner, what...);
        rooms[id] = room;
        return room;
    }
    Refusal join(Room& room, int person);
    /// The last one takes the room with him.
    void leave(int person, bool isTold = true);

    /// A player without a line keeps his seat only while his room fights.
    void dropAbsent();

private:
    void leave(Room& room, int person, bool isTold);

    std::map<int, Ref<Room>> rooms;
    int lastId = 1000;
};

}  // namespace localserver
