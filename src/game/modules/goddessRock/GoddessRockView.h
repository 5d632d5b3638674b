// The page of the goddess's rock, with a window for the rules and a window for the ranking. Only one of these
// windows is open at a time.
#pragma once

#include "game/base/View.h"

namespace game::goddessRock {

class GodRockRuleWin;
class GoddessRockRankWin;
class GoddessRockWin;

/// Raises "openRuleIndex" {cur_time} to load the rewards of the ranking at this hour, "openRanking", and
/// "getAward" with the hour whose reward the player claims.
class GoddessRockView : public View {
public:
    GoddessRockView();
    ~GoddessRockView() override;

    const Ref<GoddessRockWin> goddessRockWin;
    const Ref<GodRockRuleWin> godRockRuleWin;
    const Ref<GoddessRockRankWin> godRockRankWin;

    void openRockRankWin();

protected:
    void initialize() override;

private:
    /// Opens the window with the rules. If the data of the event is the record of an hour, the window selects
    /// this hour, and scrolls to the player's rank.
    void openRules(Event& event);
    void closeWindows();
};

}  // namespace game::goddessRock
