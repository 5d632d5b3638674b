// The number of the push that changes one of the player's cards.
#pragma once

#include "game/net/Command.h"

namespace game {

struct CardPushCmd {
    static constexpr int DEST = 104;
    static constexpr Command UPDATE_CARD{DEST, 100};
};

}  // namespace game
