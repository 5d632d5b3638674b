// Handles the requests of players for the room in which they are.
#pragma once

#include "localserver/rooms/Rooms.h"

namespace localserver {

/// A request that a player may send from his room.
struct Wish {
    int cmd;
    Refusal (*grant)(Room& room, Player& player, const Value& request);
    /// Only the owner of the room may send the request.
    bool isOwners = false;
};

/// Registers a request for all rooms that use this service.
void grant(Server& server, int service, Wish wish);
/// Registers the requests that all kinds of rooms have: leaving, getting ready, and changing the seats.
void grantSeats(Server& server, int service);

}  // namespace localserver
