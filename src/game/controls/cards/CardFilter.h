// Which of the player's cards a screen offers, and in which order.
#pragma once

#include "game/base/Basics.h"
#include "game/records/card/CardItemData.h"

namespace game {

struct CardFilter {
    enum class Kind { Normal, Experience, Material, Hero, Elite, Awakened };
    static constexpr int ALL_SPELLS = 50;

    /// 0 for all soldiers, 1 to 5 for those of one army; ALL_SPELLS, or 51 to 53 for the spells of one
    /// calling
    int career = 0;
    /// 0 for all
    int quality = 0;
    Kind kind = Kind::Normal;
    /// Beside the soldiers also every spell
    bool withSpells = false;

    bool accepts(const CardData& card) const;
};

/// What a hero becomes for ever by being demonized: nothing restores or awakens him.
bool isDemon(const CardData& card);

/// By the up to three keys that the player chose in the settings. What they don't decide stays as it was.
void sortCards(std::vector<Ref<CardItemData>>& cards);

}  // namespace game
