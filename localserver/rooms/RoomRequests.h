// Handles the requests of players for the room in which they are.
#pragma once

#include "localserver/rooms/Rooms.h"

namespace localserver {

/// A request that a player can send while he is in a room.
struct RoomRequest {
    game::Command command;
    void (*handle)(Room& room, Player& player, const Value& request);
    /// Only the owner of the room can send the request.
    bool isOwnerOnly = false;
};

/// Registers a request for all rooms that use the service of its command.
void registerRequest(Server& server, RoomRequest roomRequest);
/// Registers the requests that all kinds of rooms have: leaving, getting ready, and changing the seats.
void registerSeatRequests(Server& server, int service);

}  // namespace localserver
