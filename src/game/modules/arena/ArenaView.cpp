#include "game/modules/arena/ArenaView.h"

#include "game/base/PassOn.h"
#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/arena/ArenaModel.h"

namespace game::arena {

void ArenaView::settle(Model* model, IAssetFactory* assets) {
    Window::settle(model, assets);
    for (View* page :
         std::initializer_list<View*>{arenaRoomWin.get(), arenaRankWin.get(), arenaPointPopup.get()})
        page->settle(model, assets);
    const auto pass = [this](Object& part, const char* wish, const char* request) {
        part.on(wish, this, [this, request](Event& event) { dispatch(request, event.data); });
    };
    pass(*arenaHallCanvas, "findRoomRequest", "findArenaRoomRequest");
    pass(*findWin, "findRoomRequest", "findArenaRoomRequest");
    pass(*enterWin, "findRoomRequest", "findArenaRoomRequest");
    pass(*enterWin, "createArenaRoom", "createArenaRoomRequest");
    pass(*arenaRankWin, "rankList", "rankListRequest");
    passOn(arenaPointPopup.get(), {"getRankAwardRequest"}, *this);
    arenaHallCanvas->on("openCreateArenaWin", this, [this] { enterWin->open(true); });
    arenaHallCanvas->on("openFastJoinArenaWin", this, [this] { enterWin->open(false); });
    arenaHallCanvas->on("openFindArenaWin", this, [this] { findWin->open(); });
    arenaHallCanvas->on("openArenaRankWin", this, &ArenaView::openRanking);
    if (areAllDoorsOpen())
        pass(*arenaHallCanvas, "openArenaShopWin", "rankAwardRequest");
    arenaPointPopup->on("onCloseArenaPointPopup", this, &ArenaView::onPointsClosed);
    model->on("createArenaRoomResult", this, &ArenaView::showPanel);
    model->on("closeArenaRoomResult", this, &ArenaView::onLeftRoom);
    model->on("openArenaHallResult", this,
              [this] { arenaHallCanvas->setData(*this->model<ArenaModel>()->arenaHallData); });
}

void ArenaView::initialize() {
    Window::initialize();
    add(arenaHallCanvas);
    bringToFront(closeButton());
    add(arenaRoomWin);
    on("addedToStage", this, &ArenaView::showPanel);
    on("removedFromStage", this, &ArenaView::onHidden);
}

void ArenaView::showPanel() {
    if (!isInitialized())
        return;
    const bool isInRoom = model<ArenaModel>()->room();
    // Without other players (`isMultiuser` is 0) there is no hall: the player is always in a room.
    arenaHallCanvas->setVisible(!isInRoom && DataManager::isMultiuser != 0);
    arenaRoomWin->setVisible(isInRoom);
    closeButton()->setVisible(!isInRoom);
    if (isInRoom)
        for (const auto& dialog : {Ref<Popup>(enterWin), Ref<Popup>(findWin)})
            dialog->removeFromParent();
}

void ArenaView::onLeftRoom() {
    showPanel();
    if (DataManager::isMultiuser == 0 && isOnStage())
        dispatch("Close");
}

// Close this window first. The ranking lies on a lower layer, so this window would hide it.
void ArenaView::openRanking() {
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
    if (std::exchange(ArenaModel::open_type, ArenaModel::HALL) == ArenaModel::HALL)
        return;
    const Ref<ArenaView> held(this);
    dispatch("Close");
    ModuleManager::openByName("skyCity", false);
}

// Otherwise the window would show the points shop again when the player next opens it to see the hall.
void ArenaView::onHidden() {
    ArenaModel::open_type = ArenaModel::HALL;
}

void ArenaView::onDispose() {
    for (Control* part : std::initializer_list<Control*>{
             arenaHallCanvas.get(), arenaRoomWin.get(), arenaRankWin.get(), arenaPointPopup.get(),
             arenaFightFinishWin.get(), enterWin.get(), findWin.get()})
        part->dispose();
    Window::onDispose();
}

}  // namespace game::arena
