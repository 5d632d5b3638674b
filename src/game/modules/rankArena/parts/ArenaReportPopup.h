// The reports of the last fights on the ladder: one tab for the player's attacks, one for his defences. He
// can replay a battle as long as the server keeps it, and attack an opponent who has beaten him.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/windows/TabWindow.h"
#include "kit/List.h"

namespace game::rankArena {

class RankArenaModel;

/// Raises these events on `arenaView`, the window of the arena:
/// - "battlefieidSeeRequest" to load the reports
/// - "goChallengeClick" with {defense_userid, revenge}
/// - "readReportRequest" with {battle_key}
/// - "openRankArenaRequest" when this pop-up closes
class ArenaReportPopup : public TabWindow {
public:
    ArenaReportPopup(View& arenaView, RankArenaModel& arena) : arenaView(arenaView), arena(arena) {}

    /// Opens the pop-up with this tab. With -1 it shows the same tab as last time.
    void open(int tab = -1);

protected:
    void initialize() override;
    void onTabBarChange() override;
    void onTriggeredClose() override;

private:
    void requestReports();
    void showReports();

    View& arenaView;
    RankArenaModel& arena;
    int tab = 0;
    Ref<List> list;
    Ref<Container> headers[2];
    Ref<CustomLabel> lblFooter;
};

}  // namespace game::rankArena
