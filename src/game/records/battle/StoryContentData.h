// One line of a dialogue.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct StoryContentData : engine::Record {
    /// The picture of who speaks; 9999 is the player
    int res = 0;
    std::string name;
    std::string content;
    RECORD(StoryContentData, (engine::Record), (res, name, content))
};

}  // namespace game
