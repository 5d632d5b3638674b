// The battle that players fight together in a dungeon or for a treasure map.
#pragma once

#include "localserver/battle/Fight.h"
#include "localserver/rooms/DungeonRoom.h"

namespace localserver {

/// The enemy of a dungeon or a treasure map.
Fighter guardianOf(int dungeon);
/// Begins the battle of a room. Refused unless everybody is ready and able to fight.
void startDungeonBattle(DungeonRoom& room);

}  // namespace localserver
