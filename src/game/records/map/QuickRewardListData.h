// The rewards of one sweep.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct QuickRewardListData : engine::Record {
    int silver = 0;
    int exp = 0;
    /// Other rewards: a list of objects.
    engine::Value prestige;
    /// Experience for the cards.
    int cardExp = 0;
    RECORD(QuickRewardListData, (engine::Record), (silver, exp, prestige, cardExp))
};

}  // namespace game
