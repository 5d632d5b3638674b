// The window of the arena. It shows the hall, or the player's room if he is in one. Other windows and popups
// open above it.
//
// It raises the player's requests as events whose names end with "Request". The requests of its parts are
// raised on this view too.
#pragma once

#include "game/controls/rooms/CommonFindRoomWin.h"
#include "game/controls/windows/Window.h"
#include "game/modules/arena/ArenaModel.h"
#include "game/modules/arena/parts/ArenaEnterRoomWin.h"
#include "game/modules/arena/parts/ArenaFightFinishWin.h"
#include "game/modules/arena/parts/ArenaHallCanvas.h"
#include "game/modules/arena/parts/ArenaPointWin.h"
#include "game/modules/arena/parts/ArenaRankListWin.h"
#include "game/modules/arena/parts/ArenaRoomWin.h"

namespace game::arena {

class ArenaView : public ViewOf<ArenaModel, Window> {
public:
    void settle(Model* model, IAssetFactory* assets) override;

    /// Opens the ranking above everything else.
    void openArenaRank();
    /// Opens the points window above this one. Does nothing while this window is closed.
    void onOpenRankAwardHandler();

    // Each of these parts creates its controls when it is first shown.
    const Ref<ArenaHallCanvas> arenaHallCanvas = adopt(make<ArenaHallCanvas>());
    const Ref<ArenaRoomWin> arenaRoomWin = adopt(make<ArenaRoomWin>());
    const Ref<ArenaRankListWin> arenaRankWin = adopt(make<ArenaRankListWin>());
    const Ref<ArenaPointWin> arenaPointPopup = adopt(make<ArenaPointWin>());
    const Ref<ArenaFightFinishWin> arenaFightFinishWin = adopt(make<ArenaFightFinishWin>());

protected:
    void initialize() override;

private:
    void showHallOrRoom();
    void onLeftRoom();
    void openArenaInfo();
    void onPointsClosed();
    void onHidden();

    const Ref<ArenaEnterRoomWin> roomOptionsWin = adopt(make<ArenaEnterRoomWin>());
    const Ref<CommonFindRoomWin> findRoomWin = adopt(make<CommonFindRoomWin>(true));
};

}  // namespace game::arena
