// Numbers of the requests for signing in and creating a character.
#pragma once

namespace game {

struct LoginCmd {
    static constexpr int DEST = 1;
    static constexpr int CREATE_CHARACTER = 1;
    static constexpr int ENTER_GAME = 2;
    static constexpr int LOGIN = 3;
    /// Saves how far the player has come in the new player's guide.
    static constexpr int SET_USER_STEP = 4;
    static constexpr int SEND_ZUNDA_USERID = 5;
    /// Proves to the game server who the player is, directly after connecting.
    static constexpr int VERIFY_SOCKET = 88;
    static constexpr int HEARTBEAT = 99;
};

}  // namespace game
