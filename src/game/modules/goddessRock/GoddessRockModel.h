// Requests the hours at which the players with the most souls are rewarded, the rewards of each hour, and the
// ranking. Also claims the player's rewards.
//
// Services: "openGoddessRock", "openRanking", and "openRule" and "getAward", both with the hour as
// {cur_time}.
#pragma once

#include "game/base/Model.h"

namespace game::goddessRock {

/// Raises "openGoddessRockResult" and "openRankingResult" with the server's reply. Raises "openRuleResult"
/// with the reply and the hour of these rules, `cur_time`.
class GoddessRockModel : public Model {
public:
    void initialize() override;

    /// The hour whose reward the player has last tried to claim.
    int curTime = 0;

private:
    void onClaimed(const Reply& reply);
};

}  // namespace game::goddessRock
