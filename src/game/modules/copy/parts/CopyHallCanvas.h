// The hall: the list of the rooms, and how many dungeons the player can still finish today.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/rooms/CommonHallRoomListCanvas.h"

namespace game::copy {

/// Raises "openCreateCopyWin" and "openFindCopyWin" for its two buttons. The event "findRoomRequest" of its
/// list bubbles up.
class CopyHallCanvas : public Control {
public:
    /// Shows the rooms of the hall, and how many dungeons the player can still finish today. If there are
    /// none left, he also reads a message, unless `isRefresh` is true.
    void setData(const RoomBigJingVO& hall, bool isRefresh = false);

    Ref<CustomButton> btnCreateRoom;

protected:
    void initialize() override;

private:
    Ref<CommonHallRoomListCanvas> roomList;
    Ref<CustomLabel> lblDungeonsLeft;
};

}  // namespace game::copy
