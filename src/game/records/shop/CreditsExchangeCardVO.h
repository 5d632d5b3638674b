// A card that hero points can win.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct CreditsExchangeCardVO : engine::Record {
    int cid = 0;
    /// 0 until it has been won
    int flag = 0;
    RECORD(CreditsExchangeCardVO, (engine::Record), (cid, flag))
};

}  // namespace game
