// The arena's window: the hall, or the room that the player is in, and what opens over them.
//
// What the player wants it raises as "...Request"; what its pages ask for bubbles up to it.
#pragma once

#include "game/controls/rooms/CommonFindRoomWin.h"
#include "game/controls/windows/Window.h"
#include "game/modules/arena/parts/ArenaEnterRoomWin.h"
#include "game/modules/arena/parts/ArenaFightFinishWin.h"
#include "game/modules/arena/parts/ArenaHallCanvas.h"
#include "game/modules/arena/parts/ArenaPointWin.h"
#include "game/modules/arena/parts/ArenaRankListWin.h"
#include "game/modules/arena/parts/ArenaRoomWin.h"

namespace game::arena {

class ArenaView : public Window {
public:
    void settle(Model* model, IAssetFactory* assets) override;

    /// The leaderboard, above everything.
    void openArenaRank();
    /// The points window, over this one.
    void onOpenRankAwardHandler();

    // Each is built when it is first shown.
    const Ref<ArenaHallCanvas> arenaHallCanvas = make<ArenaHallCanvas>();
    const Ref<ArenaRoomWin> arenaRoomWin = make<ArenaRoomWin>();
    const Ref<ArenaRankListWin> arenaRankWin = make<ArenaRankListWin>();
    const Ref<ArenaPointWin> arenaPointPopup = make<ArenaPointWin>();
    const Ref<ArenaFightFinishWin> arenaFightFinishWin = make<ArenaFightFinishWin>();

protected:
    void initialize() override;
    void onDispose() override;

private:
    void showPanel();
    void onLeftRoom();
    void openRanking();
    void onPointsClosed();
    void onHidden();

    const Ref<ArenaEnterRoomWin> enterWin = make<ArenaEnterRoomWin>();
    const Ref<CommonFindRoomWin> findWin = make<CommonFindRoomWin>(true);
};

}  // namespace game::arena
