// The window for the soldiers of the defence. On one page the player places them on the board, on the other
// he hires and improves them.
#pragma once

#include "game/controls/windows/TabWindow.h"

namespace game::rankArena {

class RankArenaModel;

/// Raises events on `arenaView`, the window of the arena: "openSoldierListRequest" or "getSoldierDataRequest"
/// when one of the pages is shown, and "openDefendListRequest" when this pop-up closes.
class RankArenaDefendSetPopup : public TabWindow {
public:
    RankArenaDefendSetPopup(View& arenaView, RankArenaModel& arena) : arenaView(arenaView), arena(arena) {}

    void open();

protected:
    void initialize() override;
    void changeChild(int index) override;
    void onTriggeredClose() override;

private:
    void requestPageData();

    View& arenaView;
    RankArenaModel& arena;
};

}  // namespace game::rankArena
