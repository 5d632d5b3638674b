// Numbers of the requests for the forge, and for the shops that sell items.
#pragma once

namespace game {

struct SmithyCmd {
    static constexpr int DEST = 5;
    static constexpr int SMITHY_OPEN_STRENGTHEN = 8;
    static constexpr int SMITHY_START_STRENGTHEN = 9;
    static constexpr int SMITHY_OPEN_MIX = 10;
    static constexpr int SMITHY_START_MIX = 11;
    static constexpr int GET_STONE_LIST = 15;
    static constexpr int BUY_STONE = 16;
    static constexpr int GET_ITEM_LIST = 18;
    static constexpr int BUY_ITEM = 19;
    /// The break-through that every tenth level of a piece of equipment needs.
    static constexpr int SMITHY_BREAK_ITEM_LIMIT = 20;
    /// Uses up one piece of equipment to raise the level of another.
    static constexpr int SMITHY_INHERIT = 21;
    static constexpr int OPEN_LIMIT_SHOP = 23;
    static constexpr int BUY_LIMIT_SHOP = 24;
    /// The box that players can get after spending gold.
    static constexpr int BUY_BOX_CONSUME = 25;
    static constexpr int GET_BOX_CONSUME_REWARD = 26;
};

}  // namespace game
