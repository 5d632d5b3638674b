// A message about an invitation to spar. The server sends it to the player who has invited, and also to the
// player who is invited.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct FriendInviteVO : engine::Record {
    /// REFUSED and ENDED go to the player who has invited: the answer is no, or the invitation is over for
    /// another reason. WITHDRAWN goes to the player who was invited.
    static constexpr int REFUSED = 1, ENDED = 2, WITHDRAWN = 3;

    /// The other player.
    int user_id = 0;
    int status = 0;
    RECORD(FriendInviteVO, (engine::Record), (user_id, status))
};

}  // namespace game
