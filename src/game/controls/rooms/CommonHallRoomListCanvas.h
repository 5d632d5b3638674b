// The list of the rooms in a hall, with six rooms on a page.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomLabel.h"
#include "game/records/room/RoomBigJingVO.h"
#include "kit/List.h"

namespace game {

/// One room: the picture of its dungeon, its owner and its number of players. The picture is darker while the
/// players of the room fight.
class CommonHallRoomItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    /// Adds the pictures in the background. Cells for another kind of room override this function and
    /// showScene().
    virtual void addScene();
    /// Updates the pictures of addScene() for this room.
    virtual void showScene(const RoomUnitVO& room, bool isFighting);

private:
    Ref<Image> imgBackground, imgIcon, imgBorder, imgStatus;
    Ref<CustomLabel> lblOwner, lblCount;
};

/// When the player chooses a room, the list raises the bubbling event "findRoomRequest" with {room_id,
/// room_pass}. Nobody can join a room of the first dungeon: the player reads that it is full.
class CommonHallRoomListCanvas : public Control {
public:
    explicit CommonHallRoomListCanvas(CellFactory factory = cells<CommonHallRoomItemRenderer>());

    void setData(const std::vector<Ref<RoomUnitVO>>& rooms);

protected:
    void initialize() override;

private:
    void onRoomChosen();

    const Ref<List> list;
};

}  // namespace game
