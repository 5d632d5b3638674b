// Commands of the chat.
#pragma once

namespace game {

struct ChatCmd {
    static constexpr int DEST = 10;
    static constexpr int TALKING = 1;
    static constexpr int PUSH_DEST = 110;
    /// The same account signed in on another device.
    static constexpr int DISCONECT_DEST = 99999;
    static constexpr int DISCONNECT_CMD = 99999;
};

}  // namespace game
