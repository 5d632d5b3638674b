#include "game/modules/copy/CopyView.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/LayerManager.h"
#include "game/modules/copy/CopyModel.h"

namespace game::copy {

void CopyView::settle(Model* model, IAssetFactory* assets) {
    Window::settle(model, assets);
    copyRoomWin->settle(model, assets);
    const auto pass = [this](Object& part, const char* wish, const char* request) {
        part.on(wish, this, [this, request](Event& event) { dispatch(request, event.data); });
    };
    pass(*copyHallCanvas, "openCreateCopyWin", "createListRequest");
    pass(*copyRoomWin, "changeCopy", "createListRequest");
    pass(*copyHallCanvas, "findRoomRequest", "findCopyRoomRequest");
    pass(*findWin, "findRoomRequest", "findCopyRoomRequest");
    pass(*drawCardsWin, "openFreeCard", "openFreeCardRequest");
    pass(*drawCardsWin, "openGoldCard", "openGoldCardRequest");
    copyHallCanvas->on("openFindCopyWin", this, [this] { findWin->open(); });
    copyCreateRoomWin->on("openCopyRoomWin", this, &CopyView::onDungeonChosen);
    copyCreateRoomWin->on("closeCopyCreateRoomWin", this, &CopyView::onCloseCopyCreateRoomHandler);
    drawCardsWin->on("Close", this, &CopyView::onDrawClosed);
    lookCardsWin->on("closeLookCardsWin", this, &CopyView::showPanel);
}

void CopyView::initialize() {
    Window::initialize();
    add(copyHallCanvas);
    bringToFront(closeButton());
    add(copyRoomWin);
    on("addedToStage", this, &CopyView::showPanel);
    on("removedFromStage", this, [this] { isAwaitingRoom = false; });
}

void CopyView::showPanel() {
    if (!isInitialized() || !model())
        return;
    const bool isInRoom = model<CopyModel>()->copyRoomData();
    const bool isCovered = copyCreateRoomWin->isOnStage() || lookCardsWin->isOnStage();
    copyHallCanvas->setVisible(!isInRoom && !isCovered && !isAwaitingRoom);
    copyRoomWin->setVisible(isInRoom && !isCovered);
    // The room has a close button of its own, which also tells the server that the player leaves.
    closeButton()->setVisible(!isInRoom);
}

void CopyView::showHall(Ref<RoomBigJingVO> hall, bool isRenewed) {
    if (hall && isOnStage())
        copyHallCanvas->setData(*hall, isRenewed);
}

void CopyView::setAwaitingRoom(bool isAwaiting) {
    isAwaitingRoom = isAwaiting;
    showPanel();
}

void CopyView::openCreateWin(const Value& firstClears) {
    if (!isOnStage())
        return;
    CustomPopUpManager::show(copyCreateRoomWin.get());
    copyCreateRoomWin->resetCopyMap(firstClears);
    copyCreateRoomWin->setList(!model<CopyModel>()->hasRealPartner());
    showPanel();
    dispatch("AddCreatRoomFinish");
}

void CopyView::onCloseCopyCreateRoomHandler() {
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

void CopyView::onDungeonChosen(Event& event) {
    CopyModel& rooms = *model<CopyModel>();
    Value wish = event.data;
    if (rooms.copyId() == wish["copy_id"].toInt()) {
        CustomAlert::show(text("copy_dangqianfuben"));
        return;
    }
    rooms.swapPartnerFor(wish["copy_id"].toInt());
    if (rooms.copyRoomData())
        wish.set("room_id", rooms.session->roomId());
    dispatch("createCopyRoomRequest", wish);
}

void CopyView::setLuckyDraw(Ref<CardRollVO> roll) {
    CustomPopUpManager::addPopUp(drawCardsWin.get(), LayerManager::window());
    drawCardsWin->setRoom(model<CopyModel>()->copyRoomData());
    CustomPopUpManager::setOwner(drawCardsWin.get(), nullptr);
    drawCardsWin->setData(std::move(roll), model<CopyModel>()->session->roomId());
}

void CopyView::onDrawClosed() {
    dispatch("drawClosed");
    if (!model<CopyModel>()->hasRunsLeft())
        dispatch("closeRoomRequest");
}

void CopyView::setLookCardsData() {
    lookCardsWin->show(*model<CopyModel>()->lookPartnerCardData);
    showPanel();
}

void CopyView::onDispose() {
    for (Control* part :
         std::initializer_list<Control*>{copyHallCanvas.get(), copyRoomWin.get(), copyCreateRoomWin.get(),
                                         drawCardsWin.get(), findWin.get(), lookCardsWin.get()})
        part->dispose();
    Window::onDispose();
}

}  // namespace game::copy
