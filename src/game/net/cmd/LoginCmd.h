// Commands of the service that signs players in.
#pragma once

namespace game {

struct LoginCmd {
    static constexpr int DEST = 1;
    static constexpr int CREATE_CHARACTER = 1;
    static constexpr int ENTER_GAME = 2;
    static constexpr int LOGIN = 3;
    static constexpr int SET_USER_STEP = 4;
    static constexpr int SEND_ZUNDA_USERID = 5;
    static constexpr int VERIFY_SOCKET = 88;
    static constexpr int HEARTBEAT = 99;
};

}  // namespace game
