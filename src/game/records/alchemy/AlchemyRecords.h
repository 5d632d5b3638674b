// What the pages of the alchemy show.
#pragma once

#include "game/records/card/CardItemData.h"

namespace game {

/// A slot for a card.
struct EvolutionCardVO : engine::Record {
    /// Null in an empty slot. Its `num` counts the copies that lie here.
    engine::Ref<CardItemData> cardData;
    bool isShineAdd = false;
    bool isShowExp = true;
    RECORD(EvolutionCardVO, (engine::Record), (cardData, isShineAdd, isShowExp))
};

/// How far a card is on the way to its next grade.
struct EvolutionInfoVO : engine::Record {
    int cid = 0;
    int exp = 0;
    int max_exp = 0;
    /// Entries with `need`, the silver for one point
    engine::Value expire;
    RECORD(EvolutionInfoVO, (engine::Record), (cid, exp, max_exp, expire))
};

/// What dissolving at a stroke would take of one quality.
struct FastDecomposeData : engine::Record {
    int quality = 0;
    int curCardNum = 0;
    int maxCardNum = 0;
    int sumExp = 0;
    RECORD(FastDecomposeData, (engine::Record), (quality, curCardNum, maxCardNum, sumExp))
};

}  // namespace game
