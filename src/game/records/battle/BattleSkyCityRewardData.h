// The reward for a floor of the sky city.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BattleSkyCityRewardData : engine::Record {
    int silver_award = 0;
    int exp_award = 0;
    /// Objects with `award_type` (2 for a card, 3 for an item, 4 for medals) and `award_id` (the id of the
    /// card or item, or the number of medals).
    engine::Value ext_award;
    /// The client sets this field to 0 and never reads it.
    int badge_award = 0;
    RECORD(BattleSkyCityRewardData, (engine::Record), (silver_award, exp_award, ext_award, badge_award))
};

}  // namespace game
