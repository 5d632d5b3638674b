/*
 * Shows either the hall or the player's room in one window, and passes on the requests of its
 * parts as its own events. settle() connects the parts and the model's events, and initialize()
 * puts the hall and the room into the window. What is visible is worked out again from the model's
 * room after each change and at each showing, so this view keeps no state of its own for it. It
 * shares the static `open_type` with the model, which decides where the player goes after the
 * points window.
 */
#include "game/modules/arena/ArenaView.h"

#include "game/base/ForwardEvents.h"
#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"

namespace game::arena {

void ArenaView::settle(Model* model, IAssetFactory* assets) {
    Window::settle(model, assets);
    for (View* page :
         std::initializer_list<View*>{arenaRoomWin.get(), arenaRankWin.get(), arenaPointPopup.get()})
        page->settle(model, assets);
    // The handler keeps only the pointer `viewEvent`, so pass string literals, which live as long
    // as the program.
    const auto forward = [this](Object& part, const char* partEvent, const char* viewEvent) {
        part.on(partEvent, this, [this, viewEvent](Event& event) { dispatch(viewEvent, event.data); });
    };
    // Three parts end in the same event, so a listener need not know where the player has asked
    // for a room.
    forward(*arenaHallCanvas, "findRoomRequest", "findArenaRoomRequest");
    forward(*findRoomWin, "findRoomRequest", "findArenaRoomRequest");
    forward(*roomOptionsWin, "findRoomRequest", "findArenaRoomRequest");
    forward(*roomOptionsWin, "createArenaRoom", "createArenaRoomRequest");
    forward(*arenaRankWin, "rankList", "rankListRequest");
    forwardEvents(arenaPointPopup.get(), {"getRankAwardRequest"}, *this);
    arenaHallCanvas->on("openCreateArenaWin", this, [this] { roomOptionsWin->open(true); });
    arenaHallCanvas->on("openFastJoinArenaWin", this, [this] { roomOptionsWin->open(false); });
    arenaHallCanvas->on("openFindArenaWin", this, [this] { findRoomWin->open(); });
    arenaHallCanvas->on("openArenaRankWin", this, &ArenaView::openArenaInfo);
    if (areHiddenFeaturesShown())
        forward(*arenaHallCanvas, "openArenaShopWin", "rankAwardRequest");
    arenaPointPopup->on("onCloseArenaPointPopup", this, &ArenaView::onPointsClosed);
    model->on("createArenaRoomResult", this, &ArenaView::showHallOrRoom);
    model->on("closeArenaRoomResult", this, &ArenaView::onLeftRoom);
    // The parameter `model` hides the method of the same name, so the handler needs `this->` to
    // reach the ArenaModel.
    model->on("openArenaHallResult", this,
              [this] { arenaHallCanvas->setData(*this->model()->arenaHallData); });
}

void ArenaView::initialize() {
    Window::initialize();
    add(arenaHallCanvas);
    // The hall has just been added above the button and would cover it. The room may cover it,
    // because the button is hidden there.
    bringToFront(closeButton());
    add(arenaRoomWin);
    on("addedToStage", this, &ArenaView::showHallOrRoom);
    on("removedFromStage", this, &ArenaView::onHidden);
}

void ArenaView::showHallOrRoom() {
    // settle() has already connected the model's events, so a room can arrive before initialize()
    // has run.
    if (!isInitialized())
        return;
    const bool isInRoom = model()->room();
    // Without other players (`isMultiuser` is 0) there is no hall: the player is always in a room.
    arenaHallCanvas->setVisible(!isInRoom && DataManager::isMultiuser != 0);
    arenaRoomWin->setVisible(isInRoom);
    // Without a room and with `isMultiuser` 0, both hall and room are hidden. That is why
    // onLeftRoom() then closes the window.
    closeButton()->setVisible(!isInRoom);
    if (isInRoom)
        for (const auto& dialog : {Ref<Popup>(roomOptionsWin), Ref<Popup>(findRoomWin)})
            dialog->removeFromParent();
}

void ArenaView::onLeftRoom() {
    showHallOrRoom();
    if (DataManager::isMultiuser == 0 && isOnStage())
        dispatch("Close");
}

// Closes this window first, because it would cover the window with the player's results, which is on a lower
// layer.
void ArenaView::openArenaInfo() {
    dispatch("Close");
    ModuleManager::openByName("arenaInfo", false);
}

void ArenaView::openArenaRank() {
    CustomPopUpManager::addPopUp(arenaRankWin.get(), nullptr, true);
}

void ArenaView::onOpenRankAwardHandler() {
    if (!isOnStage())
        return;
    CustomPopUpManager::addPopUp(arenaPointPopup.get(), this, true);
    arenaPointPopup->setTabIndex(0);
}

void ArenaView::onPointsClosed() {
    arenaPointPopup->removeFromParent();
    // Reads and resets the value in one step. With HALL only the popup goes and the hall stays;
    // with POINTS the whole window closes and the sky city opens.
    if (std::exchange(ArenaModel::open_type, ArenaModel::HALL) == ArenaModel::HALL)
        return;
    // A handler of "Close" may release this view while its method is still running.
    const Ref<ArenaView> keepAlive(this);
    dispatch("Close");
    ModuleManager::openByName("skyCity", false);
}

// Resets `open_type`. Otherwise the window would show the points window again when the player next opens the
// hall.
void ArenaView::onHidden() {
    ArenaModel::open_type = ArenaModel::HALL;
}

}  // namespace game::arena
