// The number of the player's friends, and the largest possible number.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct FriendShipNumVO : engine::Record {
    int cur_num = 0;
    int tol_num = 0;
    RECORD(FriendShipNumVO, (engine::Record), (cur_num, tol_num))
};

}  // namespace game
