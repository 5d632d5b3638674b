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
    /// addScene() adds the pictures behind the owner's name, and showScene() shows a room in them. Cells for
    /// another kind of room override both.
    virtual void addScene();
    virtual void showScene(const RoomUnitVO& room, bool isFighting);

private:
    Ref<Image> imgBackground, imgIcon, imgBorder, imgStatus;
    Ref<CustomLabel> lblOwner, lblCount;
};

/// When the player chooses a room, the list raises the bubbling event "findRoomRequest" with {room_id,
/// room_pass}. For a room of the first dungeon, it shows a message instead.
class CommonHallRoomListCanvas : public Control {
public:
    explicit CommonHallRoomListCanvas(CellFactory factory = cells<CommonHallRoomItemRenderer>());

    void setData(const std::vector<Ref<RoomUnitVO>>& rows);

protected:
    void initialize() override;

private:
    void onRoomChosen();

    const Ref<List> list;
};

}  // namespace game
