// Decides which of the player's cards a screen shows, and in which order.
#pragma once

#include "game/records/card/CardItemData.h"
#include "game/utils/Basics.h"

namespace game {

/// The conditions that a card must fulfil.
struct CardFilter {
    enum class Kind { Normal, Experience, Material, Hero, Elite, Awakened };
    /// The value of `career` for all spells, whatever their career is.
    static constexpr int ALL_SPELLS = 50;

    /// 0 for all units, and 1 to 5 for the units of one army. ALL_SPELLS for all spells, and 51 to 53 for the
    /// spells of one career.
    int career = 0;
    /// The quality, or 0 for all.
    int quality = 0;
    Kind kind = Kind::Normal;
    /// Also accepts the spells of all careers. `quality` and `kind` still apply to them.
    bool includesSpells = false;

    bool accepts(const CardData& card) const;
};

/// Returns whether the card is a demon.
bool isDemon(const CardData& card);

/// Sorts the cards by the criteria that the player has chosen in a SortWin, up to three. Cards that are equal
/// in all of them keep their order.
void sortCards(std::vector<Ref<CardItemData>>& cards);

}  // namespace game
