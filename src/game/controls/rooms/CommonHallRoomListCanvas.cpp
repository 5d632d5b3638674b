/*
 * Shows the rooms of a hall in pages of tiles and asks to join the one that is tapped. setData()
 * replaces the rooms in the list's collection, and the cells draw themselves from their records. A
 * cell keeps the scene apart from the status, owner and player count, so that a subclass can
 * change only the scene. A choice is cleared at once and becomes a bubbling event.
 */
#include "game/controls/rooms/CommonHallRoomListCanvas.h"

#include "engine/core/Log.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/cards/CardFace.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/records/copy/CopyData.h"
#include "game/records/copy/DungeonRules.h"

namespace game {

void CommonHallRoomItemRenderer::initialize() {
    setSize(298, 200);
    addScene();
    add(panel(Panel::PANEL_EIGHTTEEN), 14, 154, 270, 36);
    imgStatus = add(picture("copy/loudou", "rooms"), 18, 156, 32, 32);
    lblOwner = add(label("font20_bold"), 58, 157, 174);
    lblCount = add(label("font20_bold"), 238, 157);
    // The count gets its colour through markup, see commitData().
    lblCount->setMarkup(true);
}

void CommonHallRoomItemRenderer::addScene() {
    imgBackground = add(picture("copy/niche", "rooms"), 2, 2);
    add(panel(Panel::PANEL_TWENTYTWO), 0, 0, 298, 200);
    imgIcon = add(make<Image>(), 97, 24);
    imgBorder = add(picture("copy/border1", "rooms"), 93, 20);
}

void CommonHallRoomItemRenderer::showScene(const RoomUnitVO& room, bool isFighting) {
    const auto dungeon = DataManager::copyMap.find(room.copyId);
    // A room whose copyId is not in the table keeps the background but loses icon and border. The
    // iterator may only be used after this check.
    setAllVisible(dungeon != DataManager::copyMap.end(), imgIcon, imgBorder);
    if (imgIcon->isVisible())
        setPicture(*imgIcon, "copy/icon-" + dungeon->second->iconId, "rooms");
    // White leaves a picture unchanged. It has to be set explicitly, because the same cell may
    // have been darkened for a fight earlier.
    for (const auto& part : {imgBackground, imgIcon, imgBorder})
        part->setTint(isFighting ? 0x9C94A8 : 0xFFFFFF);
}

void CommonHallRoomItemRenderer::commitData() {
    const auto room = data<RoomUnitVO>();
    if (!room)
        return;
    setName("room" + std::to_string(room->id));
    const bool isFighting = room->roomStatus == "1";
    showScene(*room, isFighting);
    imgStatus->setTexture(texture(isFighting ? "copy/liangbajian" : "copy/loudou", "rooms"));
    lblOwner->setText(room->ownerName);
    // With 3 of 4 players the text "3/4" has the good colour; with 4 of 4 it has the bad one.
    lblCount->setText(coloured(room->curNum < room->maxNum ? Ink::GOOD : Ink::BAD,
                               std::to_string(room->curNum) + "/" + std::to_string(room->maxNum)));
}

// The list and its collection are made here and not in initialize(), so setData() also works
// before the canvas is initialized.
CommonHallRoomListCanvas::CommonHallRoomListCanvas(CellFactory factory)
    : list(make<List>(std::move(factory), TiledRows{.gap = {3, 6}, .pages = Pages::Across})) {
    list->setDataProvider(make<ListCollection>());
    list->dataProvider()->setKey("id");
}

void CommonHallRoomListCanvas::initialize() {
    Atlases::loadForWindow(this, "rooms");
    setSize(902, 408);
    add(list, 0, 0, width(), height());
    list->setEmptyText(text("copy_noRooms"));
    list->on("change", this, &CommonHallRoomListCanvas::onRoomChosen);
}

void CommonHallRoomListCanvas::setData(const std::vector<Ref<RoomUnitVO>>& rooms) {
    list->dataProvider()->replaceAll(rooms);
}

void CommonHallRoomListCanvas::onRoomChosen() {
    const auto room = list->selectedItem<RoomUnitVO>();
    // A change can also mean that nothing is selected any more, and then there is no room to join.
    if (!room)
        return;
    // Without this the room would stay selected, and a second tap on it would be no change. `room`
    // was fetched before, since the selection is gone afterwards.
    list->clearSelection();
    if (room->copyId == FIRST_DUNGEON_ID) {
        CustomAlert::show("房间人数已满");
        return;
    }
    log("房间类型：" + room->roomType + " 副本：" + std::to_string(room->copyId) + " 房间：" +
        std::to_string(room->id) + " 有无密码：" + std::to_string(room->hasPassward));
    bubble("findRoomRequest", {{"room_id", room->id}, {"room_pass", ""}});
}

}  // namespace game
