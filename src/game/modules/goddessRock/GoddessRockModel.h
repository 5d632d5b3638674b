// Requests the data of the goddess's rock, and claims the player's rewards.
//
// The services are:
// - "openGoddessRock" loads the hours at which players are rewarded.
// - "openRanking" loads the ranking of the players with the most souls.
// - "openRule" {cur_time} loads the rewards of an hour.
// - "getAward" {cur_time} claims the player's reward for an hour.
#pragma once

#include "game/base/Model.h"

namespace game::goddessRock {

/// Raises "openGoddessRockResult", "openRankingResult" and "openRuleResult" with the server's reply. For
/// "openRuleResult", the reply also contains the hour, `cur_time`.
class GoddessRockModel : public Model {
public:
    void initialize() override;

    /// The hour whose reward the player has last tried to claim.
    int curTime = 0;

private:
    void onClaimed(const Reply& reply);
};

}  // namespace game::goddessRock
