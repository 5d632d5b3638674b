// All dungeon rooms of a server.
#pragma once

#include <map>

#include "localserver/rooms/Room.h"

namespace localserver {

class Rooms : public Object {
public:
    explicit Rooms(Server& server);
    static Rooms& of(const Server& server);

    Server& server;

    /// By their numbers.
    std::vector<Ref<Room>> all() const;
    /// Null when there is none.
    Ref<Room> byId(int id) const;
    Ref<Room> roomOf(int person) const;

    /// Both take him out of the room that he was in. His client learns that from the reply.
    Ref<Room> create(int owner, int dungeon);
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
