// One line of a dialogue.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct StoryContentData : engine::Record {
    /// The picture of the person who speaks; 9999 is the player himself.
    int res = 0;
    /// The name of the person who speaks.
    std::string name;
    std::string content;
    RECORD(StoryContentData, (engine::Record), (res, name, content))
};

}  // namespace game
