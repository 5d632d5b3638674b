// The dungeon window: the hall, or the room that the player is in, and what opens over them.
//
// What the player wants it raises as "...Request"; those of the room bubble up to it.
#pragma once

#include "game/controls/rooms/CommonFindRoomWin.h"
#include "game/controls/rooms/LookOtherCardsWin.h"
#include "game/modules/copy/draw/DrawCardsWin.h"
#include "game/modules/copy/parts/CopyCreateRoomWin.h"
#include "game/modules/copy/parts/CopyHallCanvas.h"
#include "game/modules/copy/parts/CopyRoomWin.h"

namespace game::copy {

class CopyView : public Window {
public:
    void settle(Model* model, IAssetFactory* assets) override;

    void showHall(Ref<RoomBigJingVO> hall, bool isRenewed = false);
    /// The hall is hidden while a room is asked for.
    void setAwaitingRoom(bool isAwaiting);
    /// With the dungeons' first clears. Raises "AddCreatRoomFinish".
    void openCreateWin(const Value& firstClears);
    void onCloseCopyCreateRoomHandler();
    void onEnterRoomFromHallHandler();
    void changeCopy();
    /// Over whatever window is open. Raises "drawClosed" when the player is through with it.
    void setLuckyDraw(Ref<CardRollVO> roll);
    void setLookCardsData();

    // Each is built when it is first shown.
    const Ref<CopyHallCanvas> copyHallCanvas = make<CopyHallCanvas>();
    const Ref<CopyRoomWin> copyRoomWin = make<CopyRoomWin>();
    const Ref<CopyCreateRoomWin> copyCreateRoomWin = make<CopyCreateRoomWin>();
    const Ref<DrawCardsWin> drawCardsWin = make<DrawCardsWin>();

protected:
    void initialize() override;
    void onDispose() override;

private:
    void showPanel();
    void onDungeonChosen(Event& event);
    void onDrawClosed();

    const Ref<CommonFindRoomWin> findWin = make<CommonFindRoomWin>();
    const Ref<LookOtherCardsWin> lookCardsWin = make<LookOtherCardsWin>();
    bool isAwaitingRoom = false;
};

}  // namespace game::copy
