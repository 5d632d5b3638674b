// The number of the push that confirms a payment.
#pragma once

#include "game/net/Command.h"

namespace game {

struct PayCmd {
    static constexpr int DEST = 100;
    static constexpr Command FINISH_PAY{DEST, 112};
};

}  // namespace game
