// The title and the text with which a chapter begins.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct StoryOpData : engine::Record {
    int map_id = 0;
    std::string name;
    std::string info;
    RECORD(StoryOpData, (engine::Record), (map_id, name, info))
};

}  // namespace game
