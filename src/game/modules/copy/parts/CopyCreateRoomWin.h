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
    /// Fills the list of dungeons, and shows the first one. `firstClears` is the server's list that says in
    /// which dungeons the player has already won.
    void resetCopyMap(const Value& firstClears);
    /// Sets whether the player can choose the first dungeon. There he fights beside the militia, a simulated
    /// player, so no other player can be in the room.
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
    Ref<Image> imgDungeon;
    Ref<CustomLabel> lblName, lblLevel, lblPlayerCount, lblDesc;
    Ref<CopyDropRender> drops;
    Ref<CopyDropLockRender> lockedDrops;
    Ref<CopyData> selectedDungeon;
    bool canChooseMilitia = false;
};

}  // namespace game::copy
