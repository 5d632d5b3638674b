// A change of one field of UserData, as the server sends it.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct UserInfoChangeData : engine::Record {
    /// The name of the field.
    std::string type;
    int value = 0;
    RECORD(UserInfoChangeData, (engine::Record), (type, value))
};

}  // namespace game
