// How the simulated people behave in rooms: they keep the hall busy, come when they are asked, get ready,
// start as owners, and tire at last.
#pragma once

#include "localserver/people/Others.h"
#include "localserver/rooms/DungeonRoom.h"
#include "localserver/rooms/Rooms.h"

namespace localserver {

/// Those who are online and in no room, and whom nothing refuses, in any order.
std::vector<const Other*> idleOthers(Rooms& rooms, const std::function<Refusal(int person)>& refusalFor);
/// Opens rooms until there are some that this player can join.
void fillHall(Rooms& rooms, const Player& player);
/// Whom he can invite to this dungeon, players too: the rows of the client's three lists.
Value invitable(Rooms& rooms, Player& player, int dungeon);
/// One of them comes after a moment, unless he declines or the seat is gone by then. To a real player an invitation
/// goes out, with this roomCode, and the seat is kept for him. Returns why nobody can be asked, or nothing.
Refusal askToJoin(Room& room, const Player& host, int person, int code, const std::string& password = "");
/// One of them invites the player; the code says what for, as an invitation's roomCode.
void beInvited(Rooms& rooms, Player& player, int code);
/// Each does what he has waited long enough for.
void movePartners(Rooms& rooms);

}  // namespace localserver
