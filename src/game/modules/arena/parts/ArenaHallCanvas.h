// The hall: rings where others wait or fight, and the ways into a room.
#pragma once

#include "game/controls/rooms/CommonHallRoomListCanvas.h"

namespace game::arena {

/// Raises "openFastJoinArenaWin", "openFindArenaWin", "openCreateArenaWin", "openArenaShopWin" and
/// "openArenaRankWin"; "findRoomRequest" bubbles up from its rings.
class ArenaHallCanvas : public Control {
public:
    void setData(const RoomBigJingVO& hall);

protected:
    void initialize() override;

private:
    Ref<CommonHallRoomListCanvas> roomList;
    Ref<CustomLabel> lblActivity;
};

}  // namespace game::arena
