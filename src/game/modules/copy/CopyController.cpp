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

CopyModel& CopyController::copyModel() const {
    return *model<CopyModel>();
}

CopyView& CopyController::copyView() const {
    return *view<CopyView>();
}

void CopyController::initialize() {
    RoomController::initialize();
    listenToView();
    listenToModel();
    listenToModule();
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
    for (Object* source : std::initializer_list<Object*>{view(), owner()}) {
        source->on("createCopyRoomRequest", this, &CopyController::makeRoom);
        source->on("findCopyRoomRequest", this, [this](Event& event) { joinRoom(event.data); });
    }
    view()->on("invitePlayerListRequest", this, &CopyController::requestInvitablePlayers);
    view()->on("openCardSeeRequest", this, [this](Event& event) {
        copyModel().request("openCardSee", {{"userid", event.data}});
    });
    view()->on("removedFromStage", this, &CopyController::onHidden);
    // When the player closes this window or the window with the reward cards, allow the button for
    // invitations again, unless he is in a room. Reward cards also hide the button when he has no room, for
    // example after a floor of the tower.
    for (const char* closingEvent : {"removedFromStage", "drawClosed"})
        view()->on(closingEvent, this, [this] {
            if (DataManager::userData->room_flag == 0)
                invitations->unmute();
        });
}

void CopyController::listenToModel() {
    CopyModel& dungeonModel = copyModel();
    dungeonModel.on("openCopyHallResult", this, [this] {
        copyView().showHall(copyModel().copyHallData);
        if (DataManager::userData->room_flag == 0)
            invitations->unmute();
    });
    dungeonModel.on("openCreateRoom", this, [this](Event& event) { copyView().openCreateWin(event.data); });
    dungeonModel.on("openCardSeeResult", this, [this] { copyView().setLookCardsData(); });
    dungeonModel.on("createCopyRoomResult", this, &CopyController::onEntered);
    dungeonModel.on("createCopyRoomFailed", this, [this] { copyView().setAwaitingRoom(false); });
    dungeonModel.on("closeCopyCreateRoomWinResult", this, [this] {
        copyView().onCloseCopyCreateRoomHandler();
        // Load the hall again, because it may still list a room that is full or no longer exists.
        if (isHallShown())
            copyModel().request("renew_hall");
    });
    dungeonModel.on("copyHallRenewed", this, [this] { copyView().showHall(copyModel().copyHallData, true); });
    dungeonModel.on("closeCopyRoomResult", this, &CopyController::onLeft);
    dungeonModel.on("leaveFailed", this, [this] { shouldCloseAfterLeaving = false; });
    dungeonModel.on("sparFailed", this, [this] { sparFight->cancel(); });
    dungeonModel.on("changeCopy", this, [this] {
        requestInvitablePlayers();
        updateExpectedBattle();
        copyView().changeCopy();
    });
    dungeonModel.on("beInviteResult", this,
                    [this](Event& event) { invitations->receive(event.data.as<RoomInviteVO>()); });
    dungeonModel.on("drawCardBeReadyResult", this, &CopyController::onRewardCardsArrived);
    dungeonModel.on("drawCard", this, [this](Event& event) {
        copyView().drawCardsWin->drawCard(*event.data.as<RoomAction>());
    });
    dungeonModel.on("resetDrawCard", this,
                    [this](Event& event) { copyView().drawCardsWin->allowRetry(event.data.toInt()); });
    dungeonModel.session->on("Close", this, &CopyController::onCountdownEnd);
}

void CopyController::listenToModule() {
    owner()->on("ForgetDraw", this, &CopyController::forgetRewardCards);
    owner()->on("LuckyDraw", this, &CopyController::showRewardCards);
    owner()->on("onRemoveBeInviteResult", this, [this] { invitations->mute(); });
    owner()->on("againBeInviteResult", this, [this] { invitations->unmute(); });
    owner()->on("ChallengeWithdrawn", this,
                [this](Event& event) { invitations->removeSparInvitation(event.data.toInt()); });
    for (const char* service : {"join_room", "join_cangb"})
        owner()->on(service, this, [this, service] { copyModel().request(service); });
    owner()->on("ResumeBattle", this, [this] { fight->expectBattle({.music = "copyBattle"}); });
    owner()->on("AwaitDraw", this, [this] {
        if (Module* battle = ModuleManager::getModuleByName("battle"))
            battle->once("BattleFinish", this, &CopyController::onBattleFinish);
    });
    owner()->on("CloseRoom", this, [this] {
        shouldCloseAfterLeaving = true;
        copyModel().loseRoom();
    });
    gameEvents().on("ConnectionLost", this, [this] {
        forgetRewardCards();
        invitations->unmute();
    });
}

// Rooms --------------------------------------------------------------------------------------------------

void CopyController::makeRoom(Event& event) {
    if (isInArena())
        return leaveArenaFor("createCopyRoomRequest", event.data);
    log("返回创建副本房间数据！");
    copyView().setAwaitingRoom(true);
    copyModel().request("make_room", event.data);
}

void CopyController::joinRoom(const Value& requestData) {
    if (isInArena())
        return leaveArenaFor("findCopyRoomRequest", requestData);
    copyView().setAwaitingRoom(true);
    copyModel().request(isTreasureCave(requestData["copy_id"].toInt()) ? "join_cangb" : "join_room",
                        requestData);
}

// A player can't be in two rooms. So the arena first lets him leave its room, and then raises this request
// again.
void CopyController::leaveArenaFor(std::string_view request, const Value& requestData) {
    ModuleManager::tell("arena", "leaveRoomFor",
                        Value::object({{"request", request}, {"data", requestData}}));
}

void CopyController::requestInvitablePlayers() {
    copyModel().request("invite_list", {{"copy_id", copyModel().copyId()}});
}

void CopyController::onEntered(Event& event) {
    shouldCloseAfterLeaving = false;
    invitations->mute();
    if (event.data.toBool())
        ModuleManager::openByView(view(), false);
    copyView().onEnterRoomFromHallHandler();
    requestInvitablePlayers();
}

void CopyController::onLeft(Event& event) {
    invitations->unmute();
    copyView().onCloseCopyCreateRoomHandler();
    if (std::exchange(shouldCloseAfterLeaving, false) || isTreasureCave(event.data.toInt()))
        view()->dispatch("Close");
    else if (view()->isOnStage())
        copyModel().request("open_hall");
}

void CopyController::onCountdownEnd() {
    if (copyModel().copyRoomData()->state != RoomSmallJingVO::IDLE)
        return;
    shouldCloseAfterLeaving = true;
    copyModel().leaveRoom();
}

// The window has disappeared, for example because another window has replaced it. Outside a battle, leave the
// room, so that the other player does not keep waiting.
void CopyController::onHidden() {
    if (!hooks().isInBattle())
        copyModel().leaveRoom();
}

// Battles ------------------------------------------------------------------------------------------------

FightSetup CopyController::fightSetup() const {
    return {.sceneID = sceneOf(copyModel().copyId()),
            .music = copyModel().copyRoomData()->isOwner ? "copyBattle" : "arenaBattle",
            .isAutoFinish = !isTreasureCave(copyModel().copyId())};
}

bool CopyController::isHallShown() const {
    return copyView().isOnStage() && copyView().copyHallCanvas->isVisible();
}

void CopyController::onBattleStart() {
    const auto* playerEntry = copyModel().session->playerEntry();
    dungeonsFinishedBeforeBattle = playerEntry ? std::optional(playerEntry->curActiveNum) : std::nullopt;
}

void CopyController::onBattleFinish(Event& event) {
    const auto* playerEntry = copyModel().session->playerEntry();
    // A player who was removed from the room during the battle still gets his cards.
    if (event.data.toText() != "win" || (!playerEntry && !copyModel().luckyDrawData) ||
        isTreasureCave(copyModel().copyId())) {
        copyModel().luckyDrawData = nullptr;
        return;
    }
    const auto dungeonsFinishedBefore = std::exchange(dungeonsFinishedBeforeBattle, std::nullopt);
    if (playerEntry)
        copyModel().countFinishedDungeon(dungeonsFinishedBefore.value_or(playerEntry->curActiveNum));
    showRewardCards();
}

void CopyController::showRewardCards() {
    const auto roll = std::exchange(copyModel().luckyDrawData, nullptr);
    areRewardCardsExpected = !roll;
    if (roll)
        copyView().setLuckyDraw(roll);
}

void CopyController::forgetRewardCards() {
    areRewardCardsExpected = false;
    copyModel().luckyDrawData = nullptr;
}

// Cards that arrive during a battle belong to this battle. They are shown after it, even if the player was
// waiting for the cards of an earlier one.
void CopyController::onRewardCardsArrived() {
    invitations->mute();
    if (std::exchange(areRewardCardsExpected, false) && !hooks().isInBattle())
        showRewardCards();
}

// Invitations --------------------------------------------------------------------------------------------

void CopyController::onAccepted(Event& event) {
    const auto invitation = event.data.as<RoomInviteVO>();
    if (invitation->roomCode == RoomInviteVO::SPAR)
        sparFight->start({.music = "arenaBattle"}, copyModel(), "friendShipAcceptTrainService",
                         Value::object({{"user_id", invitation->userId}}));
    else if (invitation->roomCode > 0)
        joinInvitedDungeon(invitation);
    else if (invitation->roomCode == RoomInviteVO::ENCOUNTER)
        joinInvitedArenaRoom(*invitation);
    else if (invitation->roomCode == RoomInviteVO::GUILD && !ModuleManager::isAvailable("corps"))
        showNotOpenYet();
    else if (invitation->roomCode == RoomInviteVO::GUILD)
        ModuleManager::tell("corps", "assentInviteRequest",
                            Value::object({{"family_id", invitation->family_id}}));
}

void CopyController::onRejected(Event& event) {
    const auto invitation = event.data.as<RoomInviteVO>();
    if (invitation->roomCode == RoomInviteVO::SPAR)
        copyModel().request("friendShipRejectTrainService", {{"user_id", invitation->userId}});
}

void CopyController::joinInvitedArenaRoom(const RoomInviteVO& invitation) {
    copyModel().leaveRoom();
    ModuleManager::tell(
        "arena", "FindArenaRoom",
        Value::object({{"room_id", invitation.roomId}, {"room_pass", invitation.roomPass}, {"is_quick", 0}}));
}

void CopyController::joinInvitedDungeon(const Ref<RoomInviteVO>& invitation) {
    if (isInArena())
        return ModuleManager::tell("arena", "isMatching", invitation);
    copyModel().leaveRoom();
    ModuleManager::openByView(view(), false);
    joinRoom(Value::object({{"room_id", invitation->roomId},
                            {"room_pass", invitation->roomPass},
                            {"copy_id", invitation->roomCode}}));
}

}  // namespace game::copy
