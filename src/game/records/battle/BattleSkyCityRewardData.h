// What a stage of the sky city gives.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BattleSkyCityRewardData : engine::Record {
    int silver_award = 0;
    int exp_award = 0;
    /// Objects with `award_type` (2 a card, 3 an item, 4 badges) and `award_id` (which one, or how many badges)
    engine::Value ext_award;
    /// Only after a sweep
    int badge_award = 0;
    RECORD(BattleSkyCityRewardData, (engine::Record), (silver_award, exp_award, ext_award, badge_award))
};

}  // namespace game
