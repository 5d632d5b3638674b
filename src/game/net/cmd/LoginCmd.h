// Numbers of the requests for signing in and creating a character.
#pragma once

#include "game/net/Command.h"

namespace game {

struct LoginCmd {
    static constexpr int DEST = 1;
    static constexpr Command CREATE_CHARACTER{DEST, 1};
    static constexpr Command ENTER_GAME{DEST, 2};
    static constexpr Command LOGIN{DEST, 3};
    /// Saves how far the player has come in the new player's guide.
    static constexpr Command SET_USER_STEP{DEST, 4};
    static constexpr Command SEND_ZUNDA_USERID{DEST, 5};
    /// Proves to the game server who the player is, directly after connecting.
    static constexpr Command VERIFY_SOCKET{DEST, 88};
    static constexpr Command HEARTBEAT{DEST, 99};
};

}  // namespace game
