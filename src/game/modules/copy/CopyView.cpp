/*
 * Shows either the hall or the player's room, with pop-ups above, and turns what the player does
 * there into requests. The parts raise their own events, which settle() forwards under the request
 * names. updatePanels() derives what is visible from the model, the open pop-ups and
 * isAwaitingRoom, so it must run after a change to one of them.
 */
#include "game/modules/copy/CopyView.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/LayerManager.h"

namespace game::copy {

void CopyView::settle(Model* model, IAssetFactory* assets) {
    Window::settle(model, assets);
    copyRoomWin->settle(model, assets);
    // Raises the part's event again on this view, with the same data. The hall and the room share
    // "createListRequest", so one window serves both for creating a room and for changing its
    // dungeon.
    const auto forwardEvent = [this](Object& part, const char* partEvent, const char* request) {
        part.on(partEvent, this, [this, request](Event& event) { dispatch(request, event.data); });
    };
    forwardEvent(*copyHallCanvas, "openCreateCopyWin", "createListRequest");
    forwardEvent(*copyRoomWin, "changeCopy", "createListRequest");
    forwardEvent(*copyHallCanvas, "findRoomRequest", "findCopyRoomRequest");
    forwardEvent(*findWin, "findRoomRequest", "findCopyRoomRequest");
    forwardEvent(*drawCardsWin, "openFreeCard", "openFreeCardRequest");
    forwardEvent(*drawCardsWin, "openGoldCard", "openGoldCardRequest");
    copyHallCanvas->on("openFindCopyWin", this, [this] { findWin->open(); });
    copyCreateRoomWin->on("openCopyRoomWin", this, &CopyView::onDungeonChosen);
    copyCreateRoomWin->on("closeCopyCreateRoomWin", this, &CopyView::onCloseCopyCreateRoomHandler);
    drawCardsWin->on("Close", this, &CopyView::onDrawClosed);
    lookCardsWin->on("closeLookCardsWin", this, &CopyView::updatePanels);
}

void CopyView::initialize() {
    Window::initialize();
    add(copyHallCanvas);
    // The hall has just been added above the close button and would cover it. The room is added
    // later and may cover it, as updatePanels() hides the button there.
    bringToFront(closeButton());
    add(copyRoomWin);
    on("addedToStage", this, &CopyView::updatePanels);
    // Otherwise the hall would stay hidden when the window is opened again after an unfinished
    // wait.
    on("removedFromStage", this, [this] { isAwaitingRoom = false; });
}

void CopyView::updatePanels() {
    if (!isInitialized() || !model())
        return;
    const bool isInRoom = model()->copyRoomData();
    const bool isCovered = copyCreateRoomWin->isOnStage() || lookCardsWin->isOnStage();
    // While the player waits without a room, both panels are hidden and only the close button
    // remains.
    copyHallCanvas->setVisible(!isInRoom && !isCovered && !isAwaitingRoom);
    copyRoomWin->setVisible(isInRoom && !isCovered);
    // The room has a close button of its own, which also tells the server that the player leaves.
    closeButton()->setVisible(!isInRoom);
}

void CopyView::showHall(Ref<RoomBigJingVO> hall, bool isRefresh) {
    if (hall && isOnStage())
        copyHallCanvas->setData(*hall, isRefresh);
}

void CopyView::setAwaitingRoom(bool isAwaiting) {
    isAwaitingRoom = isAwaiting;
    updatePanels();
}

// The list arrives by reply, and the player may have closed the window by then.
void CopyView::openCreateWin(const Value& firstClears) {
    if (!isOnStage())
        return;
    // The pop-up must be on the stage before updatePanels() runs, since that is how the panels
    // below learn that they are covered.
    CustomPopUpManager::show(copyCreateRoomWin.get());
    copyCreateRoomWin->resetCopyMap(firstClears);
    copyCreateRoomWin->setList(!model()->hasPartnerBesidesMilitia());
    updatePanels();
    dispatch("AddCreatRoomFinish");
}

void CopyView::onCloseCopyCreateRoomHandler() {
    // Removed first, because setAwaitingRoom() updates the panels, which check whether this pop-up
    // is on the stage.
    copyCreateRoomWin->removeFromParent();
    setAwaitingRoom(false);
}

void CopyView::onEnterRoomFromHallHandler() {
    findWin->removeFromParent();
    onCloseCopyCreateRoomHandler();
}

void CopyView::changeCopy() {
    onCloseCopyCreateRoomHandler();
    copyRoomWin->invalidate(Flag::Data);
    CustomAlert::show(text("copy_fubengenghuanchenggong"));
}

// Serves both a new room and a change of dungeon. The current dungeon is turned down before
// anything is altered. Otherwise the militia is updated before the request goes out, and `room_id`
// is added if a room exists. The data is a copy, so the event keeps its own.
void CopyView::onDungeonChosen(Event& event) {
    CopyModel& dungeonModel = *model();
    Value requestData = event.data;
    if (dungeonModel.copyId() == requestData["copy_id"].toInt()) {
        CustomAlert::show(text("copy_dangqianfuben"));
        return;
    }
    dungeonModel.updateMilitiaFor(requestData["copy_id"].toInt());
    if (dungeonModel.copyRoomData())
        requestData.set("room_id", dungeonModel.session->roomId());
    dispatch("createCopyRoomRequest", requestData);
}

void CopyView::setLuckyDraw(Ref<CardRollVO> roll) {
    CustomPopUpManager::addPopUp(drawCardsWin.get(), LayerManager::window());
    // The room may be null here, because reward cards also appear after a floor of the tower.
    drawCardsWin->setRoom(model()->copyRoomData());
    CustomPopUpManager::setOwner(drawCardsWin.get(), nullptr);
    drawCardsWin->setData(std::move(roll), model()->session->roomId());
}

// With 4 of 4 dungeons finished, closing the cards also asks to close the room. In a treasure cave
// hasDungeonsLeft() is true, so the room stays open.
void CopyView::onDrawClosed() {
    dispatch("drawClosed");
    if (!model()->hasDungeonsLeft())
        dispatch("closeRoomRequest");
}

void CopyView::setLookCardsData() {
    lookCardsWin->show(*model()->lookPartnerCardData);
    updatePanels();
}

}  // namespace game::copy
