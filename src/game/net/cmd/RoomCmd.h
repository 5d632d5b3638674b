// What every kind of rooms has, each on a service of its own.
#pragma once

namespace game {

struct RoomCmd {
    static constexpr int OPEN_HALL = 1;
    static constexpr int MAKE = 2;
    /// The owner starts the battle, or the search for opponents.
    static constexpr int MATCH = 3;
    /// Without data: the room that the player is in.
    static constexpr int JOIN = 4;
    static constexpr int READY = 5;
    static constexpr int CANCEL_READY = 6;
    static constexpr int CANCEL_MATCH = 7;
    static constexpr int LEAVE = 8;
    static constexpr int OPEN_POS = 9;
    static constexpr int CLOSE_POS = 10;
    static constexpr int CHANGE_POS = 11;
    static constexpr int INVITE_LIST = 14;
    static constexpr int INVITE_USER = 15;

    /// On the service of the pushes: the player was put into a room, or it has changed as a whole.
    static constexpr int PUSH_JOIN = 301;
};

}  // namespace game
