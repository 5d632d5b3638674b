// Numbers of the requests for settings that the server stores, and for the page with the customer service.
#pragma once

#include "game/net/Command.h"

namespace game {

struct SettingCmd {
    static constexpr int DEST = 19;
    static constexpr Command SERVICE{DEST, 1};
    static constexpr Command GET_INVITE_INFO{DEST, 4};
    static constexpr Command SET_INVITE{DEST, 5};

    /// The values of `invite_flag` in the last two requests: who may invite the player.
    enum InviteFlag { FROM_ANYBODY = 1, FROM_FRIENDS };
};

}  // namespace game
