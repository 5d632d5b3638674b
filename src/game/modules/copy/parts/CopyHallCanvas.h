// The hall: the open rooms, and how often the player may still enter today.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/rooms/CommonHallRoomListCanvas.h"

namespace game::copy {

/// Raises "openCreateCopyWin" and "openFindCopyWin"; "findRoomRequest" bubbles up from its list.
class CopyHallCanvas : public Control {
public:
    /// One that is only renewed does not say again that no runs are left.
    void setData(const RoomBigJingVO& hall, bool isRenewed = false);

    Ref<CustomButton> btnCreateRoom;

protected:
    void initialize() override;

private:
    Ref<CommonHallRoomListCanvas> roomList;
    Ref<CustomLabel> lblCount;
};

}  // namespace game::copy
