// A card that a player owns, with the number of its copies.
#pragma once

#include "game/records/common/CardData.h"

namespace game {

struct CardItemData : CardData {
    /// The values that isHero() and isWakeUp() return.
    static constexpr std::string_view IS_HERO = "is_hero";
    static constexpr std::string_view IS_ELIT = "is_elite";
    static constexpr std::string_view IS_WAKE_UP = "is_wake_up";
    static constexpr std::string_view NO_WAKE_UP = "no_wake_up";

    /// The server's id for all copies of this card that the player owns.
    int tid = 0;
    /// The number of copies.
    int num = 0;
    /// 1 until the player has looked at the card.
    int status = 0;
    /// The number of copies that the player has chosen for decomposing.
    int decomNum = 0;
    /// Whether the player can choose the card.
    bool enabled = true;
    /// The card is in the deck with which the player fights. Only some pages of the alchemy use this field,
    /// the others use `isInKit`.
    bool isUsing = false;
    /// The player has locked the card, so it can't be decomposed. On the pages for upgrading and
    /// for protecting cards: the player has protected the card.
    bool isLock = false;
    /// The card is in the deck with which the player fights.
    bool isInKit = false;
    RECORD_FIELDS(CardItemData, (CardData), (tid, num, status, decomNum, enabled, isUsing, isLock, isInKit))

    /// Returns a copy of this record. Its `decomNum` is 0.
    engine::Ref<CardItemData> clone() const {
        auto copy = engine::make<CardItemData>(*this);
        copy->decomNum = 0;
        return copy;
    }

    // Both functions return one of the texts above, or "" for a card that is neither a hero nor an elite.
    std::string_view isHero() const {
        return isHeroTypeFrom(102) || isHeroTypeFrom(1002) ? IS_HERO
               : isHeroTypeFrom(2) || isHeroTypeFrom(502)  ? IS_ELIT
                                                           : "";
    }
    std::string_view isWakeUp() const {
        return isHeroTypeFrom(502) || isHeroTypeFrom(1002) ? IS_WAKE_UP
               : isHeroTypeFrom(2) || isHeroTypeFrom(102)  ? NO_WAKE_UP
                                                           : "";
    }

private:
    /// Each kind of card has four types with numbers that follow each other: elites from 2, heroes from 102,
    /// awakened elites from 502, and awakened heroes from 1002.
    bool isHeroTypeFrom(int first) const { return hero_type >= first && hero_type < first + 4; }
};

}  // namespace game
