// The player as he stands on the board where he places his soldiers.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct UserInfoVO : engine::Record {
    int career_id = 0;
    int sex = 0;
    int hp = 0;
    std::string nickname;
    /// The item on his back
    int wingID = 0;
    /// How many soldiers he may place
    int max = 0;
    RECORD(UserInfoVO, (engine::Record), (career_id, sex, hp, nickname, wingID, max))
};

}  // namespace game
