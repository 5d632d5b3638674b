// What one sweep yields.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct QuickRewardListData : engine::Record {
    int silver = 0;
    int exp = 0;
    /// Reward entries
    engine::Value prestige;
    int cardExp = 0;
    RECORD(QuickRewardListData, (engine::Record), (silver, exp, prestige, cardExp))
};

}  // namespace game
