// Asks for the hours, their rewards and the ranking, and claims.
//
// Services: "openGoddessRock", "openRule" {cur_time}, "openRanking", "getAward" {cur_time}.
#pragma once

#include "game/base/Model.h"

namespace game::goddessRock {

/// Raises "openGoddessRockResult" and "openRankingResult" with the reply, and "openRuleResult" with the reply
/// and the hour that it is about, `cur_time`.
class GoddessRockModel : public Model {
public:
    void initialize() override;

    /// The hour of the last claim.
    int curTime = 0;

private:
    void onClaimed(const Reply& reply);
};

}  // namespace game::goddessRock
