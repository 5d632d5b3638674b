// Numbers of the requests for smelting and decomposing cards.
#pragma once

#include "game/net/Command.h"

namespace game {

struct SmeltingCmd {
    static constexpr int DEST = 4;

    static constexpr Command GET_COMPISITE_LIST{DEST, 8};
    static constexpr Command COMPOSITE_NEW_CARD{DEST, 9};
    static constexpr Command OPEN_DECOMPOSITE_LIST{DEST, 10};
    static constexpr Command DECOMPOSITE_CARD{DEST, 11};
    static constexpr Command OPEN_MELTING_LIST{DEST, 12};
    /// Plays one game for a card of the mysterious shop.
    static constexpr Command MELTING_CARD{DEST, 13};
    /// The values of `flag` in the reply. WIN: the player gets the card for half its price. TIE: he gets the
    /// card and pays the whole price. LOSS: he pays half the price and gets nothing.
    enum GameOutcome { WIN, TIE, LOSS };
    /// Replaces the cards of the shop for gold. The player's VIP level can make this free a few times a day.
    static constexpr Command MELTING_FORCE_REFLASH{DEST, 14};
    /// Replaces the cards of the shop without gold. The player can do this a few times, and again after some
    /// time.
    static constexpr Command MELTING_FLASH{DEST, 15};
    /// The player's materials for smelting a card of his choice.
    static constexpr Command GET_SPECIAL_MELTING_LIST{DEST, 17};
    /// Smelts the card that the player has chosen.
    static constexpr Command SPECIAL_MELTING_LIST{DEST, 18};
    /// Decomposes many cards at once.
    static constexpr Command KEY_DISPLAY_CARD{DEST, 71};
};

}  // namespace game
