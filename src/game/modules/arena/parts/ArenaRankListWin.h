// The ranking of the arena, for single players or for pairs, with the player's own rank and merit.
#pragma once

#include "game/controls/Ranking.h"
#include "game/controls/windows/Window.h"
#include "game/modules/arena/ArenaModel.h"
#include "kit/PickerList.h"

namespace game::arena {

/// Raises "rankList" with the `type` of the ranking that the player wants to see.
class ArenaRankListWin : public ViewOf<ArenaModel, FullWindow> {
protected:
    void initialize() override;
    void onTriggeredClose() override;

private:
    void addRanking();
    void showOwnRank();
    void requestRanking();

    Ref<Container> content;
    Ref<CustomLabel> lblRank, lblPoints, lblUpdated;
    Ref<PickerList> rankingPicker;
    Ref<Panel> rewardsPanel;
};

}  // namespace game::arena
