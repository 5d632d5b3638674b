// The hall of the arena: a list of rooms in which other players wait or fight, and buttons for entering a
// room.
#pragma once

#include "game/controls/rooms/CommonHallRoomListCanvas.h"

namespace game::arena {

/// Raises "openFastJoinArenaWin", "openFindArenaWin", "openCreateArenaWin", "openArenaShopWin" and
/// "openArenaRankWin" when the player taps the buttons. "findRoomRequest" bubbles up from the list when he
/// taps a room.
class ArenaHallCanvas : public Control {
public:
    void setData(const RoomBigJingVO& hall);

protected:
    void initialize() override;

private:
    Ref<CommonHallRoomListCanvas> roomList;
    Ref<CustomLabel> lblFightsToday;
};

}  // namespace game::arena
