// One change of the player's record, as the server sends it.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct UserInfoChangeData : engine::Record {
    /// A field of UserData.
    std::string type;
    int value = 0;
    RECORD(UserInfoChangeData, (engine::Record), (type, value))
};

}  // namespace game
