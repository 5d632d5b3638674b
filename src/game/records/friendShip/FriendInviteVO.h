// A friend's answer to an invitation to practise.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct FriendInviteVO : engine::Record {
    static constexpr int REFUSED = 1, SETTLED = 2;

    int user_id = 0;
    int status = 0;
    RECORD(FriendInviteVO, (engine::Record), (user_id, status))
};

}  // namespace game
