// The last fights on the ladder: attacks and defences. Each can be watched again, and a lost one avenged.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/windows/TabWindow.h"
#include "kit/List.h"

namespace game::rankArena {

class RankArenaModel;

/// Raises on the window "battlefieidSeeRequest", "goChallengeClick" {defense_userid, revenge},
/// "readReportRequest" {battle_key}, and "openRankArenaRequest" when it is closed.
class ArenaReportPopup : public TabWindow {
public:
    ArenaReportPopup(View& window, RankArenaModel& arena) : window(window), arena(arena) {}

    /// Without a tab it opens where it was left.
    void open(int tab = -1);

protected:
    void initialize() override;
    void onTabBarChange() override;
    void onTriggeredClose() override;

private:
    void ask();
    void showReports();

    View& window;
    RankArenaModel& arena;
    int tab = 0;
    Ref<List> list;
    Ref<Container> heads[2];
    Ref<CustomLabel> footer;
};

}  // namespace game::rankArena
