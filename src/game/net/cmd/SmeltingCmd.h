// Numbers of the requests for smelting and decomposing cards.
#pragma once

namespace game {

struct SmeltingCmd {
    static constexpr int DEST = 4;

    static constexpr int GET_COMPISITE_LIST = 8;
    static constexpr int COMPOSITE_NEW_CARD = 9;
    static constexpr int OPEN_DECOMPOSITE_LIST = 10;
    static constexpr int DECOMPOSITE_CARD = 11;
    static constexpr int OPEN_MELTING_LIST = 12;
    /// Shows other cards in the smelting shop: for a price, or free after some time.
    static constexpr int MELTING_CARD = 13;
    static constexpr int MELTING_FORCE_REFLASH = 14;
    static constexpr int MELTING_FLASH = 15;
    /// Smelting for a card that the player chooses
    static constexpr int GET_SPECIAL_MELTING_LIST = 17;
    static constexpr int SPECIAL_MELTING_LIST = 18;
    /// Decomposes many cards at once.
    static constexpr int KEY_DISPLAY_CARD = 71;
};

}  // namespace game
