// One offer of the mysterious shop.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct MeltingVO : engine::Record {
    int cid = 0;
    /// Its slot, from 0
    int pos = 0;
    int price = 0;
    /// 0 for silver, anything else for red diamonds
    int btype = 0;
    RECORD(MeltingVO, (engine::Record), (cid, pos, price, btype))

    std::string_view currency() const { return btype == 0 ? "S" : "G"; }
};

}  // namespace game
