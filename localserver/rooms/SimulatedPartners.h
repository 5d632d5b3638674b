// What simulated players do in rooms: they open rooms of their own, accept invitations, get ready, start
// battles, and leave after some time.
#pragma once

#include "localserver/people/SimulatedPlayers.h"
#include "localserver/rooms/DungeonRoom.h"
#include "localserver/rooms/Rooms.h"

namespace localserver {

/// All simulated players who are online and in no room, and for whom `mayEnter` returns true. Their order is
/// random.
std::vector<const SimulatedPlayer*> idleSimulatedPlayers(Rooms& rooms,
                                                         const std::function<bool(int person)>& mayEnter);
/// Opens rooms of simulated players until the list of dungeon rooms is long enough. Most of their dungeons
/// fit the level of `player`.
void fillDungeonHall(Rooms& rooms, const Player& player);
/// Returns the people whom the player can invite to this dungeon, real and simulated. They are marked as
/// friends, as assistants (simulated players who accept every invitation), or as others.
Value invitationList(Rooms& rooms, Player& player, int dungeon);
/// Invites a person to the room. Refused if the room has no free seat, or if he declines or can't get the
/// invitation. A simulated player comes after a moment. For a real player, the seat stays free. RoomInviteVO
/// explains `roomCode`.
void inviteToRoom(Room& room, const Player& host, int person, int roomCode, const std::string& password = "");
/// Lets a simulated player invite the player. `roomCode` is the id of a dungeon or a treasure cave, or
/// RoomInviteVO::GUILD or RoomInviteVO::SPAR.
void letSimulatedPlayerInvite(Rooms& rooms, Player& player, int roomCode);
/// Called regularly. Lets the simulated players in rooms act when their time has come. Also lets simulated
/// players enter public rooms in which a real player is waiting alone.
void updateSimulatedPartners(Rooms& rooms);

}  // namespace localserver
