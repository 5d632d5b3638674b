// The soldiers of the defence: one page to place them, one to hire and improve them.
#pragma once

#include "game/controls/windows/TabWindow.h"

namespace game::rankArena {

class RankArenaModel;

/// Raises on the window "openSoldierListRequest" or "getSoldierDataRequest" for the page that it shows, and
/// "openDefendListRequest" when it is closed.
class RankArenaDefendSetPopup : public TabWindow {
public:
    RankArenaDefendSetPopup(View& window, RankArenaModel& arena) : window(window), arena(arena) {}

    void open();

protected:
    void initialize() override;
    void changeChild(int index) override;
    void onTriggeredClose() override;

private:
    void ask();

    View& window;
    RankArenaModel& arena;
};

}  // namespace game::rankArena
