// The reward for a floor of the sky city.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BattleSkyCityRewardData : engine::Record {
    enum AwardType { CARD = 2, ITEM, MEDALS };

    int silver_award = 0;
    int exp_award = 0;
    /// Objects with `award_type` (an AwardType) and `award_id` (the id of the card or item, or the number of
    /// medals).
    engine::Value ext_award;
    /// The client sets this field to 0 and never reads it.
    int badge_award = 0;
    RECORD(BattleSkyCityRewardData, (engine::Record), (silver_award, exp_award, ext_award, badge_award))
};

}  // namespace game
