#include "game/modules/arena/ArenaController.h"

#include "engine/core/Event.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/net/SocketConnection.h"
#include "game/records/common/UserData.h"
#include "game/records/room/RoomInviteVO.h"

namespace game::arena {

void ArenaController::initialize() {
    RoomController::initialize();
    listenToView();
    listenToModel();
    listenToModule();
    listenToFight(*fight);
    listenToFight(*shadowFight);
    shadowPopup->on("shadowBattleStartRequest", this, &ArenaController::onShadowChosen);
}

void ArenaController::listenToView() {
    view()->on("addedToStage", this, &ArenaController::onShown);
    const std::pair<const char*, const char*> requests[] = {
        {"createArenaRoomRequest", "make_room"},
        {"findArenaRoomRequest", "join_room"},
        {"invitePlayerListRequest", "ArenaRoomInviteList"},
        {"rankListRequest", "ArenaRankList"},
        {"rankAwardRequest", "ArenaRankAward"},
        {"getRankAwardRequest", "GET_RANK_AWARD"}};
    for (const auto& [event, service] : requests)
        requestOn(event, service);
}

void ArenaController::listenToModel() {
    model()->on("createArenaRoomResult", this, &ArenaController::onRoomEntered);
    model()->on("closeArenaRoomResult", this, &ArenaController::onRoomLeft);
    // The hall may still show a room that no longer exists, or that is full: load the hall again.
    model()->on("roomFailed", this, [this] {
        if (view()->isOnStage() && !model()->room())
            model()->request("OpenArenaHall");
    });
    model()->on("leaveFailed", this, [this] { pendingRequest.clear(); });
    model()->on("rankAwardResult", this, [this] { view()->onOpenRankAwardHandler(); });
    model()->on("shadowBattleOpenResult", this, &ArenaController::onShadowsOffered);
    model()->on("shadowBattleCloseResult", this, [this] { shadowPopup->removeFromParent(); });
    model()->on("shadowBattleStartResult", this, &ArenaController::onShadowReply);
    model()->session->on("Close", this, [this] {
        if (model()->room()->state == RoomSmallJingVO::IDLE)
            model()->leaveRoom();
    });
}

void ArenaController::listenToModule() {
    owner()->on("Open", this, [this](Event& event) { openWindow(event.data.toBool()); });
    owner()->on("openPoints", this, [this] { openWindow(true); });
    owner()->on("openRanks", this, [this] {
        ModuleManager::openByView(view(), false);
        view()->openArenaRank();
    });
    owner()->on("createArenaRoomRequest", this,
                [this](Event& event) { model()->request("make_room", event.data); });
    owner()->on("FindArenaRoom", this, [this](Event& event) { model()->request("join_room", event.data); });
    owner()->on("ResumeBattle", this, [this] { fight->expectBattle(fightSetup()); });
    owner()->on("CloseRoom", this, [this] { model()->loseRoom(); });
    owner()->on("isMatching", this, &ArenaController::onDungeonInvitation);
    owner()->on("leaveRoomFor", this,
                [this](Event& event) { leaveRoomFor(event.data["request"].toText(), event.data["data"]); });
}

void ArenaController::listenToFight(FightStarter& starter) {
    starter.on("BattleStart", this, [this] {
        model()->stopMatching();
        shadowPopup->removeFromParent();
    });
    starter.on("BattleFinish", this, [this](Event& event) {
        // A battle without a result was closed early, for example because the connection was lost.
        if (!event.data.isNone())
            model()->updateAfterFight();
    });
}

FightSetup ArenaController::fightSetup() const {
    return {.sceneID = 3111, .music = "arenaBattle"};
}

bool ArenaController::isHallShown() const {
    return view()->isOnStage() && view()->arenaHallCanvas->isVisible();
}

// The window and the room -------------------------------------------------------------------------------

void ArenaController::openWindow(bool showsPoints) {
    ArenaModel::open_type = showsPoints ? ArenaModel::POINTS : ArenaModel::HALL;
    if (view()->isOnStage())
        return onShown();
    ModuleManager::openByView(view(), false);
}

// Loads the data for the hall, or for the points window if the player has opened it.
void ArenaController::onShown() {
    model()->request(ArenaModel::open_type == ArenaModel::POINTS ? "ArenaRankAward" : "OpenArenaHall");
}

// Tells the feature of the dungeons, which shows all invitations, that the player is in a room now. Until he
// leaves the room, that feature only adds new invitations to its list, and shows no button for them.
void ArenaController::onRoomEntered(Event& event) {
    ModuleManager::tell("copy", "onRemoveBeInviteResult");
    if (event.data.toBool() && !view()->isOnStage())
        ModuleManager::openByView(view(), false);
    model()->requestRankList();
}

void ArenaController::onRoomLeft() {
    ModuleManager::tell("copy", "againBeInviteResult");
    if (!pendingRequest.empty())
        sendPendingRequest();
    else if (view()->isOnStage() && SocketConnection::instance().isConnected())
        model()->request("OpenArenaHall");
}

void ArenaController::onDungeonInvitation(Event& event) {
    const auto invitation = event.data.as<RoomInviteVO>();
    leaveRoomFor("findCopyRoomRequest", {{"room_id", invitation->roomId},
                                         {"room_pass", invitation->roomPass},
                                         {"copy_id", invitation->roomCode}});
}

// Sends the request to the dungeons as soon as the player is in no room. Does nothing if he can't leave his
// room now.
void ArenaController::leaveRoomFor(std::string_view request, const Value& data) {
    if (model()->room() && !model()->mayActOrShowReason())
        return;
    pendingRequest = request;
    pendingData = data;
    model()->room() ? model()->leaveRoom() : sendPendingRequest();
}

void ArenaController::sendPendingRequest() {
    // The server may have reported a room that this client doesn't know. Without this, the dungeons would ask
    // for the way out again and again.
    DataManager::userData->room_flag = 0;
    ModuleManager::openByName("copy", false);
    ModuleManager::tell("copy", std::exchange(pendingRequest, {}), std::exchange(pendingData, {}));
}

// Shadows -----------------------------------------------------------------------------------------------

void ArenaController::onShadowsOffered(Event& event) {
    if (!CustomPopUpManager::isPopUp(shadowPopup.get()))
        // The popup belongs to no window, so that it stays open when a window closes.
        CustomPopUpManager::show(shadowPopup.get(), nullptr);
    shadowPopup->setData(event.data);
}

void ArenaController::onShadowChosen(Event& event) {
    shadowFight->start(fightSetup(), *model(), "SHADOW_BATTLE_START", event.data);
}

void ArenaController::onShadowReply(Event& event) {
    if (event.data.toBool())
        shadowPopup->removeFromParent();
    else
        shadowFight->cancel();
}

}  // namespace game::arena
