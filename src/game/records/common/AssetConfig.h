// How far a battle picture is moved from its place, right and down.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct AssetConfig : engine::Record {
    std::string id;
    double offsetX = 0;
    double offsetY = 0;
    RECORD(AssetConfig, (engine::Record), (id, offsetX, offsetY))
};

}  // namespace game
