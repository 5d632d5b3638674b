// The text and the pictures that a player can share in a social network. No screen uses this table.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct ShareData : engine::Record {
    std::string id;
    std::string name;
    std::string caption;
    std::string link;
    std::string picture;
    RECORD(ShareData, (engine::Record), (id, name, caption, link, picture))
};

}  // namespace game
