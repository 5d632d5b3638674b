// The battle of a room, and what follows from it.
#pragma once

#include "localserver/battle/Fight.h"
#include "localserver/rooms/DungeonRoom.h"

namespace localserver {

/// Of a dungeon or a treasure map.
Fighter guardianOf(int dungeon);
/// Begins it, if everybody is ready and able.
Refusal setOut(DungeonRoom& room);

}  // namespace localserver
