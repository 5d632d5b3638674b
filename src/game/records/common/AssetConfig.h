// How far a picture of the battle is moved to the right and down.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct AssetConfig : engine::Record {
    /// The id of the picture, or this id with a suffix such as "/hit".
    std::string id;
    double offsetX = 0;
    double offsetY = 0;
    RECORD(AssetConfig, (engine::Record), (id, offsetX, offsetY))
};

}  // namespace game
