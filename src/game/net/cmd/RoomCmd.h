// Numbers of the requests that all kinds of rooms have in common. Each kind sends them to its own service.
#pragma once

namespace game {

struct RoomCmd {
    static constexpr int OPEN_HALL = 1;
    static constexpr int MAKE = 2;
    /// The owner starts the battle, or the search for opponents.
    static constexpr int MATCH = 3;
    /// Joins a room. A request without data returns the player to the room in which he already is.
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

    /// A push with everything about the player's room, for example after another player has joined it.
    static constexpr int PUSH_JOIN = 301;
};

}  // namespace game
