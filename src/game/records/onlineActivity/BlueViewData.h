// The state of the blue-diamond race.
#pragma once

#include "engine/core/Record.h"

namespace game {

/// One player in the race, with his blue diamonds.
struct BlueUserData : engine::Record {
    std::string userName;
    int bluePoint = 0;
    RECORD(BlueUserData, (engine::Record), (userName, bluePoint))
};

struct BlueViewData : engine::Record {
    /// The blue diamonds that the next dig brings.
    int bulePoint = 0;
    /// The seconds that a dig takes.
    int readyTime = 0;
    /// The number of digs that the player has left.
    int leftTimes = 0;
    /// The best players: a list of BlueUserData.
    engine::Value blueUsers;
    /// Messages about the race: objects with `logStr`, a text with markup. The newest is first.
    engine::Value blueLogs;
    RECORD(BlueViewData, (engine::Record), (bulePoint, readyTime, leftTimes, blueUsers, blueLogs))
};

}  // namespace game
