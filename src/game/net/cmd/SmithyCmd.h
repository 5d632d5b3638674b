// Numbers of the requests for the forge, and for the shops that sell items.
#pragma once

#include "game/net/Command.h"

namespace game {

struct SmithyCmd {
    static constexpr int DEST = 5;
    static constexpr Command SMITHY_OPEN_STRENGTHEN{DEST, 8};
    static constexpr Command SMITHY_START_STRENGTHEN{DEST, 9};
    static constexpr Command SMITHY_OPEN_MIX{DEST, 10};
    static constexpr Command SMITHY_START_MIX{DEST, 11};
    static constexpr Command GET_STONE_LIST{DEST, 15};
    static constexpr Command BUY_STONE{DEST, 16};
    static constexpr Command GET_ITEM_LIST{DEST, 18};
    static constexpr Command BUY_ITEM{DEST, 19};
    /// The break-through that every tenth level of a piece of equipment needs.
    static constexpr Command SMITHY_BREAK_ITEM_LIMIT{DEST, 20};
    /// Uses up one piece of equipment to raise the level of another.
    static constexpr Command SMITHY_INHERIT{DEST, 21};
    static constexpr Command OPEN_LIMIT_SHOP{DEST, 23};
    static constexpr Command BUY_LIMIT_SHOP{DEST, 24};
    /// The box that players can get after spending gold.
    static constexpr Command BUY_BOX_CONSUME{DEST, 25};
    static constexpr Command GET_BOX_CONSUME_REWARD{DEST, 26};
    /// The values of `ctype` in this request.
    enum BoxKind { COMMON_BOX = 1, LUXURY_BOX };
};

}  // namespace game
