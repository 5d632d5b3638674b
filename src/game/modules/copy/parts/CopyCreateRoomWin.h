// The window in which the player chooses the dungeon for a new room, or another dungeon for the room that he
// owns.
#pragma once

#include "game/modules/copy/parts/CopyDropRender.h"
#include "game/records/copy/CopyData.h"

namespace game::copy {

/// Raises "openCopyRoomWin" with {copy_id, room_pass} when the player confirms his choice, and
/// "closeCopyCreateRoomWin" when he closes the window.
class CopyCreateRoomWin : public Window {
public:
    /// Fills the list of dungeons, and shows the first one. `firstClears` has entries with `fb_id`, the id of
    /// a dungeon, and `hstatus`, which is not 0 if the player has won there.
    void resetCopyMap(const Value& firstClears);
    /// Sets whether the player can choose the dungeon with the militia. He can't while another player is in
    /// the room.
    void setList(bool isCopy08) { canChooseMilitia = isCopy08; }

    Ref<CustomButton> btnConfirm;

protected:
    void initialize() override;
    void onTriggeredClose() override { dispatch("closeCopyCreateRoomWin"); }

private:
    /// Returns whether the player can choose this dungeon. If he can't, a message tells him why.
    bool mayChooseOrShowReason(const CopyData& dungeon) const;
    void showDungeon(Ref<CopyData> dungeon);
    void onConfirm();

    Ref<List> list;
    Ref<Image> imgIcon;
    Ref<CustomLabel> lblName, lblLevel, lblPlayerCount, lblDesc;
    Ref<CopyDropRender> drops;
    Ref<CopyDropLockRender> lockedDrops;
    Ref<CopyData> selectedDungeon;
    bool canChooseMilitia = false;
};

}  // namespace game::copy
