// The player's general on the board where he places his soldiers for the ladder.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct UserInfoVO : engine::Record {
    int career_id = 0;
    int sex = 0;
    int hp = 0;
    std::string nickname;
    /// The item id of the general's wings.
    int wingID = 0;
    /// The number of soldiers whom the player can place.
    int max = 0;
    RECORD(UserInfoVO, (engine::Record), (career_id, sex, hp, nickname, wingID, max))
};

}  // namespace game
