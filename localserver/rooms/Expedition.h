// The battle of a room, and what follows from it.
#pragma once

#include "localserver/rooms/Room.h"

namespace localserver {

/// Begins it, if everybody is ready and able.
Refusal setOut(Room& room);

}  // namespace localserver
