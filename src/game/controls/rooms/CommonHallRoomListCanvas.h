// The open rooms of a hall, six to a page.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomLabel.h"
#include "game/records/room/RoomBigJingVO.h"
#include "kit/List.h"

namespace game {

/// A niche with the room's dungeon in it; dim while the room fights.
class CommonHallRoomItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    /// What stands behind the owner's name; another kind of rooms brings another.
    virtual void addScene();
    virtual void showScene(const RoomUnitVO& room, bool isFighting);

private:
    Ref<Image> imgBackground, imgIcon, imgBorder, imgStatus;
    Ref<CustomLabel> lblOwner, lblCount;
};

/// Raises "findRoomRequest", bubbling, with {room_id, room_pass} for the room that the player chooses.
class CommonHallRoomListCanvas : public Control {
public:
    explicit CommonHallRoomListCanvas(CellFactory factory = cells<CommonHallRoomItemRenderer>());

    void setData(const std::vector<Ref<RoomUnitVO>>& rows);

protected:
    void initialize() override;

private:
    void onChosen();

    const Ref<List> list;
};

}  // namespace game
