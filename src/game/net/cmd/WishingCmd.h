// Numbers of the requests for the wishing well.
#pragma once

#include "game/net/Command.h"

namespace game {

struct WishingCmd {
    static constexpr int DEST = 24;
    static constexpr Command OPEN_WISH{DEST, 5};
    static constexpr Command BEGIN_WISH{DEST, 6};
};

}  // namespace game
