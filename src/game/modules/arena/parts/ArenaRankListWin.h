// The leaderboard: the best fighters alone or in pairs, and the player's own standing.
#pragma once

#include "game/controls/Ranking.h"
#include "game/controls/windows/Window.h"
#include "kit/PickerList.h"

namespace game::arena {

/// Raises "rankList" with the `type` of the board that the player wants to see.
class ArenaRankListWin : public FullWindow {
protected:
    void initialize() override;
    void onTriggeredClose() override;

private:
    void addBoard();
    void showStanding();
    void askForBoard();

    Ref<Container> area;
    Ref<CustomLabel> lblRank, lblPoints, lblUpdated;
    Ref<PickerList> board;
    Ref<Panel> rewards;
};

}  // namespace game::arena
