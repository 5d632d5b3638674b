// Numbers of the requests for saved battle reports. In SAVE and SHARE, an empty `rpt_key` means the report of
// the player's latest battle.
#pragma once

#include "game/net/Command.h"

namespace game {

struct ReportCmd {
    static constexpr int DEST = 31;
    static constexpr Command SAVE{DEST, 1};
    static constexpr Command LIST{DEST, 2};
    static constexpr Command DELETE{DEST, 3};
    static constexpr Command SHARE{DEST, 4};
};

}  // namespace game
