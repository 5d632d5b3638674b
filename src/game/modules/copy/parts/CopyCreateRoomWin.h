// Where the player picks the dungeon of a new room, or another one for his room.
#pragma once

#include "game/modules/copy/parts/CopyDropRender.h"
#include "game/records/copy/CopyData.h"

namespace game::copy {

/// Raises "openCopyRoomWin" with {copy_id, room_pass}, and "closeCopyCreateRoomWin".
class CopyCreateRoomWin : public Window {
public:
    /// Lists the dungeons anew, with their first clears: entries with `fb_id` and `hstatus`.
    void resetCopyMap(const Value& firstClears);
    /// Whether the dungeon with the militia may be chosen.
    void setList(bool isCopy08) { hasRoomForMilitia = isCopy08; }

    Ref<CustomButton> btnConfirm;

protected:
    void initialize() override;
    void onTriggeredClose() override { dispatch("closeCopyCreateRoomWin"); }

private:
    /// If not, the player is told why.
    bool isAllowed(const CopyData& dungeon) const;
    void show(Ref<CopyData> dungeon);
    void onConfirm();

    Ref<List> list;
    Ref<Image> imgIcon;
    Ref<CustomLabel> lblName, lblLevel, lblNumber, lblDesc;
    Ref<CopyDropRender> drops;
    Ref<CopyDropLockRender> lockedDrops;
    Ref<CopyData> inHand;
    bool hasRoomForMilitia = false;
};

}  // namespace game::copy
