// The page of the goddess's rock. Over it open its rules and its ranking, never both.
#pragma once

#include "game/base/View.h"

namespace game::goddessRock {

class GodRockRuleWin;
class GoddessRockRankWin;
class GoddessRockWin;

/// Raises "openRuleIndex" {cur_time}, "openRanking" and "getAward" with an hour.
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
    void onDispose() override;

private:
    /// With the record of an hour it opens there, at the player's place.
    void openRules(Event& event);
    void closeWindows();
};

}  // namespace game::goddessRock
