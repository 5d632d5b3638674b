// A card that the mysterious shop sells.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct MeltingVO : engine::Record {
    /// The card id.
    int cid = 0;
    /// The position of the card in the shop, from 0.
    int pos = 0;
    int price = 0;
    /// The currency: 0 for silver, every other value for gold.
    int btype = 0;
    RECORD(MeltingVO, (engine::Record), (cid, pos, price, btype))

    std::string_view currency() const { return btype == 0 ? "S" : "G"; }
};

}  // namespace game
