// The server's message that an invitation to spar is over. `status` says why, and which of the two players
// receives the message.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct FriendInviteVO : engine::Record {
    /// The values of `status`. REFUSED (the answer is no) and ENDED (another reason) go to the player who has
    /// invited. WITHDRAWN goes to the player who was invited.
    static constexpr int REFUSED = 1, ENDED = 2, WITHDRAWN = 3;

    /// The other player.
    int user_id = 0;
    int status = 0;
    RECORD(FriendInviteVO, (engine::Record), (user_id, status))
};

}  // namespace game
