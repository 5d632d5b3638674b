// Numbers of the chat's requests and pushes.
#pragma once

namespace game {

struct ChatCmd {
    static constexpr int DEST = 10;
    static constexpr int TALKING = 1;
    static constexpr int PUSH_DEST = 110;
    /// The push that reports a sign-in with the same account on another device.
    static constexpr int DISCONECT_DEST = 99999;
    static constexpr int DISCONNECT_CMD = 99999;
};

}  // namespace game
