// The race as it stands.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BlueUserData : engine::Record {
    std::string userName;
    int bluePoint = 0;
    RECORD(BlueUserData, (engine::Record), (userName, bluePoint))
};

struct BlueViewData : engine::Record {
    /// What a dig brings now
    int bulePoint = 0;
    /// How long it takes
    int readyTime = 0;
    /// Digs that the player has left
    int leftTimes = 0;
    /// The leaders, a list of BlueUserData
    engine::Value blueUsers;
    /// {logStr}, the newest first; with markup
    engine::Value blueLogs;
    RECORD(BlueViewData, (engine::Record), (bulePoint, readyTime, leftTimes, blueUsers, blueLogs))
};

}  // namespace game
