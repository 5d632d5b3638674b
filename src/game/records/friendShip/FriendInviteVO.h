// The server's message that an invitation to spar is over.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct FriendInviteVO : engine::Record {
    // The values of `status`.
    /// The other player has refused the player's invitation.
    static constexpr int REFUSED = 1;
    /// The player's invitation has ended for another reason.
    static constexpr int ENDED = 2;
    /// The other player has withdrawn his invitation.
    static constexpr int WITHDRAWN = 3;

    /// The other player.
    int user_id = 0;
    int status = 0;
    RECORD(FriendInviteVO, (engine::Record), (user_id, status))
};

}  // namespace game
