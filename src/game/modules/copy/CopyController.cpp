#include "game/modules/copy/CopyController.h"

#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "game/controls/Doors.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/copy/CopyModel.h"
#include "game/modules/copy/CopyView.h"
#include "game/modules/copy/Dungeons.h"
#include "game/records/common/UserData.h"
#include "game/records/copy/DungeonRules.h"

namespace game::copy {

namespace {

bool isInArena() {
    return DataManager::userData->room_flag == RoomModel::IN_ARENA;
}

}  // namespace

CopyModel& CopyController::rooms() const {
    return *model<CopyModel>();
}

CopyView& CopyController::window() const {
    return *view<CopyView>();
}

void CopyController::initialize() {
    RoomController::initialize();
    listenToView();
    listenToModel();
    listenToOthers();
    fight->on("BattleStart", this, &CopyController::onBattleStart);
    fight->on("BattleFinish", this, &CopyController::onBattleFinish);
    invitations->on("onComfirmInvite", this, &CopyController::onAccepted);
    invitations->on("onCancelInvite", this, &CopyController::onRejected);
}

void CopyController::listenToView() {
    requestOn("addedToStage", "open_hall");
    requestOn("createListRequest", "getCopyFirst");
    requestOn("openFreeCardRequest", "OpenFreeCard");
    requestOn("openGoldCardRequest", "OpenGoldCard");
    for (Object* asker : std::initializer_list<Object*>{view(), owner()}) {
        asker->on("createCopyRoomRequest", this, &CopyController::makeRoom);
        asker->on("findCopyRoomRequest", this, [this](Event& event) { join(event.data); });
    }
    view()->on("invitePlayerListRequest", this, &CopyController::askForInvitable);
    view()->on("openCardSeeRequest", this, [this](Event& event) {
        rooms().request("openCardSee", {{"userid", event.data}});
    });
    view()->on("removedFromStage", this, &CopyController::onHidden);
    // Leaving a room shows the invitations again. A draw without a room, for example in the tower, needs this
    // instead.
    for (const char* end : {"removedFromStage", "drawClosed"})
        view()->on(end, this, [this] {
            if (DataManager::userData->room_flag == 0)
                invitations->signalAgain();
        });
}

void CopyController::listenToModel() {
    CopyModel& news = rooms();
    news.on("openCopyHallResult", this, [this] {
        window().showHall(rooms().copyHallData);
        if (DataManager::userData->room_flag == 0)
            invitations->signalAgain();
    });
    news.on("openCreateRoom", this, [this](Event& event) { window().openCreateWin(event.data); });
    news.on("openCardSeeResult", this, [this] { window().setLookCardsData(); });
    news.on("createCopyRoomResult", this, &CopyController::onEntered);
    news.on("createCopyRoomFailed", this, [this] { window().setAwaitingRoom(false); });
    news.on("closeCopyCreateRoomWinResult", this, [this] {
        window().onCloseCopyCreateRoomHandler();
        // The hall may still list a room that is full or no longer exists.
        if (isHallShown())
            rooms().request("renew_hall");
    });
    news.on("copyHallRenewed", this, [this] { window().showHall(rooms().copyHallData, true); });
    news.on("closeCopyRoomResult", this, &CopyController::onLeft);
    news.on("leaveFailed", this, [this] { closesAfterLeaving = false; });
    news.on("sparFailed", this, [this] { spar->cancel(); });
    news.on("changeCopy", this, [this] {
        askForInvitable();
        followRoom();
        window().changeCopy();
    });
    news.on("beInviteResult", this,
            [this](Event& event) { invitations->receive(event.data.as<RoomInviteVO>()); });
    news.on("drawCardBeReadyResult", this, &CopyController::onRoll);
    news.on("drawCard", this,
            [this](Event& event) { window().drawCardsWin->drawCard(*event.data.as<RoomAction>()); });
    news.on("resetDrawCard", this,
            [this](Event& event) { window().drawCardsWin->reopen(event.data.toInt()); });
    news.session->on("Close", this, &CopyController::onTimeIsUp);
}

void CopyController::listenToOthers() {
    owner()->on("ForgetDraw", this, &CopyController::forgetDraw);
    owner()->on("LuckyDraw", this, &CopyController::showDraw);
    owner()->on("onRemoveBeInviteResult", this, [this] { invitations->hush(); });
    owner()->on("againBeInviteResult", this, [this] { invitations->signalAgain(); });
    owner()->on("ChallengeWithdrawn", this,
                [this](Event& event) { invitations->withdrawChallenge(event.data.toInt()); });
    for (const char* service : {"join_room", "join_cangb"})
        owner()->on(service, this, [this, service] { rooms().request(service); });
    owner()->on("ResumeBattle", this, [this] { fight->expect({.music = "copyBattle"}); });
    owner()->on("AwaitDraw", this, [this] {
        if (Module* battle = ModuleManager::getModuleByName("battle"))
            battle->once("BattleFinish", this, &CopyController::onBattleFinish);
    });
    owner()->on("CloseRoom", this, [this] {
        closesAfterLeaving = true;
        rooms().loseRoom();
    });
    gameEvents().on("ConnectionLost", this, [this] {
        forgetDraw();
        invitations->signalAgain();
    });
}

void CopyController::onDispose() {
    invitations->dispose();
    spar->dispose();
    RoomController::onDispose();
}

// Rooms --------------------------------------------------------------------------------------------------

void CopyController::makeRoom(Event& event) {
    if (isInArena())
        return leaveArenaFor("createCopyRoomRequest", event.data);
    log("返回创建副本房间数据！");
    window().setAwaitingRoom(true);
    rooms().request("make_room", event.data);
}

void CopyController::join(const Value& wish) {
    if (isInArena())
        return leaveArenaFor("findCopyRoomRequest", wish);
    window().setAwaitingRoom(true);
    rooms().request(isTreasure(wish["copy_id"].toInt()) ? "join_cangb" : "join_room", wish);
}

// A player can't be in two rooms. The arena first leaves its own room, and then repeats this request.
void CopyController::leaveArenaFor(std::string_view request, const Value& wish) {
    ModuleManager::tell("arena", "leaveRoomFor", Value::object({{"request", request}, {"data", wish}}));
}

void CopyController::askForInvitable() {
    rooms().request("invite_list", {{"copy_id", rooms().copyId()}});
}

void CopyController::onEntered(Event& event) {
    closesAfterLeaving = false;
    invitations->hush();
    if (event.data.toBool())
        ModuleManager::openByView(view(), false);
    window().onEnterRoomFromHallHandler();
    askForInvitable();
}

void CopyController::onLeft(Event& event) {
    invitations->signalAgain();
    window().onCloseCopyCreateRoomHandler();
    if (std::exchange(closesAfterLeaving, false) || isTreasure(event.data.toInt()))
        view()->dispatch("Close");
    else if (view()->isOnStage())
        rooms().request("open_hall");
}

void CopyController::onTimeIsUp() {
    if (rooms().copyRoomData()->state != RoomSmallJingVO::IDLE)
        return;
    closesAfterLeaving = true;
    rooms().leaveRoom();
}

// Another window has replaced this one. Leave the room, so that the other player does not wait for nothing.
void CopyController::onHidden() {
    if (!hooks().isInBattle())
        rooms().leaveRoom();
}

// Battles ------------------------------------------------------------------------------------------------

FightSetup CopyController::fightSetup() const {
    return {.sceneID = sceneOf(rooms().copyId()),
            .music = rooms().copyRoomData()->isOwner ? "copyBattle" : "arenaBattle",
            .isAutoFinish = !isTreasure(rooms().copyId())};
}

bool CopyController::isHallShown() const {
    return window().isOnStage() && window().copyHallCanvas->isVisible();
}

void CopyController::onBattleStart() {
    const auto* own = rooms().session->ownEntry();
    runsBefore = own ? std::optional(own->curActiveNum) : std::nullopt;
}

void CopyController::onBattleFinish(Event& event) {
    const auto* own = rooms().session->ownEntry();
    // A player who was removed from the room during the battle still gets his cards.
    if (event.data.toText() != "win" || (!own && !rooms().luckyDrawData) || isTreasure(rooms().copyId())) {
        rooms().luckyDrawData = nullptr;
        return;
    }
    const auto before = std::exchange(runsBefore, std::nullopt);
    if (own)
        rooms().countRun(before.value_or(own->curActiveNum));
    showDraw();
}

void CopyController::showDraw() {
    const auto roll = std::exchange(rooms().luckyDrawData, nullptr);
    awaitsRoll = !roll;
    if (roll)
        window().setLuckyDraw(roll);
}

void CopyController::forgetDraw() {
    awaitsRoll = false;
    rooms().luckyDrawData = nullptr;
}

// Cards that arrive during a battle belong to this battle. They are shown after it, even if the player was
// waiting for the cards of an earlier one.
void CopyController::onRoll() {
    invitations->hush();
    if (std::exchange(awaitsRoll, false) && !hooks().isInBattle())
        showDraw();
}

// Invitations --------------------------------------------------------------------------------------------

void CopyController::onAccepted(Event& event) {
    const auto invitation = event.data.as<RoomInviteVO>();
    if (invitation->roomCode == RoomInviteVO::SPAR)
        spar->start({.music = "arenaBattle"}, rooms(), "friendShipAcceptTrainService",
                    Value::object({{"user_id", invitation->userId}}));
    else if (invitation->roomCode > 0)
        followInvitation(invitation);
    else if (invitation->roomCode == RoomInviteVO::ENCOUNTER)
        followToArena(*invitation);
    else if (invitation->roomCode == RoomInviteVO::GUILD && !ModuleManager::isOffered("corps"))
        sayNotOpenYet();
    else if (invitation->roomCode == RoomInviteVO::GUILD)
        ModuleManager::tell("corps", "assentInviteRequest",
                            Value::object({{"family_id", invitation->family_id}}));
}

void CopyController::onRejected(Event& event) {
    const auto invitation = event.data.as<RoomInviteVO>();
    if (invitation->roomCode == RoomInviteVO::SPAR)
        rooms().request("friendShipRejectTrainService", {{"user_id", invitation->userId}});
}

void CopyController::followToArena(const RoomInviteVO& invitation) {
    rooms().leaveRoom();
    ModuleManager::tell(
        "arena", "FindArenaRoom",
        Value::object({{"room_id", invitation.roomId}, {"room_pass", invitation.roomPass}, {"is_quick", 0}}));
}

void CopyController::followInvitation(const Ref<RoomInviteVO>& invitation) {
    if (isInArena())
        return ModuleManager::tell("arena", "isMatching", invitation);
    rooms().leaveRoom();
    ModuleManager::openByView(view(), false);
    join(Value::object({{"room_id", invitation->roomId},
                        {"room_pass", invitation->roomPass},
                        {"copy_id", invitation->roomCode}}));
}

}  // namespace game::copy
