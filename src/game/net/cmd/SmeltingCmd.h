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
    /// Plays one game for a card of the mysterious shop.
    static constexpr int MELTING_CARD = 13;
    /// Replaces the cards of the shop for gold. The player's VIP level can make this free a few times a day.
    static constexpr int MELTING_FORCE_REFLASH = 14;
    /// Replaces the cards of the shop without gold. The player can do this a few times, and again after some
    /// time.
    static constexpr int MELTING_FLASH = 15;
    /// The player's materials for smelting a card of his choice.
    static constexpr int GET_SPECIAL_MELTING_LIST = 17;
    /// Smelts the card that the player has chosen.
    static constexpr int SPECIAL_MELTING_LIST = 18;
    /// Decomposes many cards at once.
    static constexpr int KEY_DISPLAY_CARD = 71;
};

}  // namespace game
