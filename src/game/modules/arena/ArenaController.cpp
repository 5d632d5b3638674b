#include "game/modules/arena/ArenaController.h"

#include "engine/core/Event.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/arena/ArenaModel.h"
#include "game/modules/arena/ArenaView.h"
#include "game/records/room/RoomInviteVO.h"

namespace game::arena {

ArenaModel& ArenaController::arena() const {
    return *model<ArenaModel>();
}

ArenaView& ArenaController::window() const {
    return *view<ArenaView>();
}

void ArenaController::initialize() {
    RoomController::initialize();
    listenToView();
    listenToModel();
    listenToOthers();
    listenToFight(*fight);
    listenToFight(*duel);
    shadows->on("shadowBattleStartRequest", this, &ArenaController::onChosen);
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
    ArenaModel& news = arena();
    news.on("createArenaRoomResult", this, &ArenaController::onEntered);
    news.on("closeArenaRoomResult", this, &ArenaController::onLeft);
    // The hall may still show a room that no longer exists, or that is full: load the hall again.
    news.on("roomFailed", this, [this] {
        if (window().isOnStage() && !arena().room())
            arena().request("OpenArenaHall");
    });
    news.on("leaveFailed", this, [this] { wishedRequest.clear(); });
    news.on("rankAwardResult", this, [this] { window().onOpenRankAwardHandler(); });
    news.on("shadowBattleOpenResult", this, &ArenaController::onShadows);
    news.on("shadowBattleCloseResult", this, [this] { shadows->removeFromParent(); });
    news.on("shadowBattleStartResult", this, &ArenaController::onShadowAnswer);
    news.session->on("Close", this, [this] {
        if (arena().room()->state == RoomSmallJingVO::IDLE)
            arena().leaveRoom();
    });
}

void ArenaController::listenToOthers() {
    owner()->on("Open", this, [this](Event& event) { open(event.data.toBool()); });
    owner()->on("openPoints", this, [this] { open(true); });
    owner()->on("openRanks", this, [this] {
        ModuleManager::openByView(view(), false);
        window().openArenaRank();
    });
    owner()->on("createArenaRoomRequest", this,
                [this](Event& event) { arena().request("make_room", event.data); });
    owner()->on("FindArenaRoom", this, [this](Event& event) { arena().request("join_room", event.data); });
    owner()->on("ResumeBattle", this, [this] { fight->expect(fightSetup()); });
    owner()->on("CloseRoom", this, [this] { arena().loseRoom(); });
    owner()->on("isMatching", this, &ArenaController::onInvited);
    owner()->on("leaveRoomFor", this,
                [this](Event& event) { leaveFor(event.data["request"].toText(), event.data["data"]); });
}

void ArenaController::listenToFight(FightStarter& starter) {
    starter.on("BattleStart", this, [this] { arena().stopMatching(); });
    starter.on("BattleFinish", this, [this](Event& event) {
        // A battle without a result was closed because the connection is lost.
        if (!event.data.isNone())
            arena().onFought();
    });
}

FightSetup ArenaController::fightSetup() const {
    return {.sceneID = 3111, .music = "arenaBattle"};
}

bool ArenaController::isHallShown() const {
    return window().isOnStage() && window().arenaHallCanvas->isVisible();
}

void ArenaController::onDispose() {
    duel->dispose();
    shadows->dispose();
    RoomController::onDispose();
}

// The window and the room -------------------------------------------------------------------------------

void ArenaController::open(bool isPoints) {
    ArenaModel::open_type = isPoints ? ArenaModel::POINTS : ArenaModel::HALL;
    if (window().isOnStage())
        return onShown();
    ModuleManager::openByView(view(), false);
}

// Loads the data for the hall or for the points window, whichever was opened.
void ArenaController::onShown() {
    arena().request(ArenaModel::open_type == ArenaModel::POINTS ? "ArenaRankAward" : "OpenArenaHall");
}

// In a room, new invitations are only listed. They don't pop up.
void ArenaController::onEntered(Event& event) {
    ModuleManager::tell("copy", "onRemoveBeInviteResult");
    if (event.data.toBool() && !window().isOnStage())
        ModuleManager::openByView(view(), false);
    arena().askForRanks();
}

void ArenaController::onLeft() {
    ModuleManager::tell("copy", "againBeInviteResult");
    if (!wishedRequest.empty())
        followWish();
    else if (window().isOnStage())
        arena().request("OpenArenaHall");
}

void ArenaController::onInvited(Event& event) {
    const auto invitation = event.data.as<RoomInviteVO>();
    leaveFor("findCopyRoomRequest", Value::object({{"room_id", invitation->roomId},
                                                   {"room_pass", invitation->roomPass},
                                                   {"copy_id", invitation->roomCode}}));
}

// Sends the request to the dungeons as soon as the player is in no room. Does nothing while he may not leave
// his room.
void ArenaController::leaveFor(std::string_view request, const Value& data) {
    if (arena().room() && !arena().mayAct())
        return;
    wishedRequest = request;
    wishedData = data;
    arena().room() ? arena().leaveRoom() : followWish();
}

void ArenaController::followWish() {
    ModuleManager::openByName("copy", false);
    ModuleManager::tell("copy", std::exchange(wishedRequest, {}), std::exchange(wishedData, {}));
}

// Shadows -----------------------------------------------------------------------------------------------

void ArenaController::onShadows(Event& event) {
    if (!CustomPopUpManager::isPopUp(shadows.get()))
        // The popup has no parent window, because the shadows may come while any window is open.
        CustomPopUpManager::show(shadows.get(), nullptr);
    shadows->setData(event.data);
}

void ArenaController::onChosen(Event& event) {
    duel->start(fightSetup(), arena(), "SHADOW_BATTLE_START", event.data);
}

void ArenaController::onShadowAnswer(Event& event) {
    if (event.data.toBool())
        shadows->removeFromParent();
    else
        duel->cancel();
}

}  // namespace game::arena
