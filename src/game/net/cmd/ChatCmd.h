// Numbers of the chat's requests and pushes.
#pragma once

#include "game/net/Command.h"

namespace game {

struct ChatCmd {
    static constexpr int DEST = 10;
    static constexpr Command TALKING{DEST, 1};
    static constexpr int PUSH_DEST = 110;
    static constexpr Command PUSH_TALKING{PUSH_DEST, 1};
    /// The push that reports a sign-in with the same account on another device.
    static constexpr int DISCONECT_DEST = 99999;
    static constexpr Command DISCONNECT_CMD{DISCONECT_DEST, 99999};
};

}  // namespace game
