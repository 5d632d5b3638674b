// The window of the dungeons. It shows the hall, or the room in which the player is, and the pop-ups over
// them.
//
// Every request of the player is raised as an event whose name ends with "Request". The events of the room
// window bubble up to this view.
#pragma once

#include "game/controls/rooms/CommonFindRoomWin.h"
#include "game/controls/rooms/LookOtherCardsWin.h"
#include "game/modules/copy/CopyModel.h"
#include "game/modules/copy/draw/DrawCardsWin.h"
#include "game/modules/copy/parts/CopyCreateRoomWin.h"
#include "game/modules/copy/parts/CopyHallCanvas.h"
#include "game/modules/copy/parts/CopyRoomWin.h"

namespace game::copy {

class CopyView : public ViewOf<CopyModel, Window> {
public:
    void settle(Model* model, IAssetFactory* assets) override;

    void showHall(Ref<RoomBigJingVO> hall, bool isRefresh = false);
    /// Hides the hall while the player waits for a room.
    void setAwaitingRoom(bool isAwaiting);
    /// Shows the window in which the player chooses a dungeon. `firstClears` is the server's list of the
    /// dungeons that he has won before. Raises "AddCreatRoomFinish".
    void openCreateWin(const Value& firstClears);
    void onCloseCopyCreateRoomHandler();
    void onEnterRoomFromHallHandler();
    void changeCopy();
    /// Shows the reward cards, over any other window. Raises "drawClosed" when the player closes them.
    void setLuckyDraw(Ref<CardRollVO> roll);
    void setLookCardsData();

    // Each of these parts creates its controls when it is first shown.
    const Ref<CopyHallCanvas> copyHallCanvas = adopt(make<CopyHallCanvas>());
    const Ref<CopyRoomWin> copyRoomWin = adopt(make<CopyRoomWin>());
    const Ref<CopyCreateRoomWin> copyCreateRoomWin = adopt(make<CopyCreateRoomWin>());
    const Ref<DrawCardsWin> drawCardsWin = adopt(make<DrawCardsWin>());

protected:
    void initialize() override;

private:
    void updatePanels();
    void onDungeonChosen(Event& event);
    void onDrawClosed();

    const Ref<CommonFindRoomWin> findWin = adopt(make<CommonFindRoomWin>());
    const Ref<LookOtherCardsWin> lookCardsWin = adopt(make<LookOtherCardsWin>());
    bool isAwaitingRoom = false;
};

}  // namespace game::copy
