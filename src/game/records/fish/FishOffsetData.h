// The position and the scale of the glow on a fish.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct FishOffsetData : engine::Record {
    int id = 0;
    int offsetX = 0;
    int offsetY = 0;
    double scaleX = 1;
    double scaleY = 1;
    RECORD(FishOffsetData, (engine::Record), (id, offsetX, offsetY, scaleX, scaleY))
};

}  // namespace game
