// What the pages of the alchemy building show.
#pragma once

#include "game/records/card/CardItemData.h"

namespace game {

/// A slot into which the player puts a card.
struct EvolutionCardVO : engine::Record {
    /// The card; null in an empty slot. Its `num` is the number of copies in the slot.
    engine::Ref<CardItemData> cardData;
    /// Shows a shining plus sign, which invites the player to add a card.
    bool isShineAdd = false;
    /// Shows how much experience the card is worth.
    bool isShowExp = true;
    RECORD(EvolutionCardVO, (engine::Record), (cardData, isShineAdd, isShowExp))
};

/// How much experience a card has on the way to its next grade.
struct EvolutionInfoVO : engine::Record {
    int cid = 0;
    int exp = 0;
    int max_exp = 0;
    /// Not used.
    engine::Value expire;
    RECORD(EvolutionInfoVO, (engine::Record), (cid, exp, max_exp, expire))
};

/// The cards of one quality that a fast decomposition would take.
struct FastDecomposeData : engine::Record {
    int quality = 0;
    /// The number of copies. Both fields always have the same value.
    int curCardNum = 0;
    int maxCardNum = 0;
    /// The experience that all these copies yield.
    int sumExp = 0;
    RECORD(FastDecomposeData, (engine::Record), (quality, curCardNum, maxCardNum, sumExp))
};

}  // namespace game
