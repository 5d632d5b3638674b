// What became of an invitation to practise, told to whoever waits for its answer, or who has received it.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct FriendInviteVO : engine::Record {
    /// The last one is for the receiver: nobody waits for his answer any more.
    static constexpr int REFUSED = 1, SETTLED = 2, WITHDRAWN = 3;

    /// The other one of the two.
    int user_id = 0;
    int status = 0;
    RECORD(FriendInviteVO, (engine::Record), (user_id, status))
};

}  // namespace game
