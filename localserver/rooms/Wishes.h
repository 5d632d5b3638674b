// What players ask of the room that they are in.
#pragma once

#include "localserver/rooms/Rooms.h"

namespace localserver {

struct Wish {
    int cmd;
    Refusal (*grant)(Room& room, Player& player, const Value& request);
    bool isOwners = false;
};

/// Answers it for the rooms of this service.
void grant(Server& server, int service, Wish wish);
/// What all kinds of rooms have: leaving, getting ready, and the seats.
void grantSeats(Server& server, int service);

}  // namespace localserver
