/*
 * Connects the dungeon window, its room model, the invitations and the battles. Requests from the
 * view or the module become calls to the model, and the model's results come back as events that
 * update the view. Invitations are muted in a room and allowed again after it. Two flags carry
 * decisions over to later events: `shouldCloseAfterLeaving` tells onLeft() to close the window,
 * and `areRewardCardsExpected` lets cards that arrive after the battle open at once.
 */
#include "game/modules/copy/CopyController.h"

#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "game/controls/Doors.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/copy/Dungeons.h"
#include "game/records/common/UserData.h"
#include "game/records/copy/DungeonRules.h"

namespace game::copy {

namespace {

bool isInArena() {
    return DataManager::userData->room_flag == RoomModel::IN_ARENA;
}

}  // namespace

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
    // The window and its module can both raise these two requests, so both get the same handlers.
    for (Object* source : std::initializer_list<Object*>{view(), owner()}) {
        source->on("createCopyRoomRequest", this, &CopyController::makeRoom);
        source->on("findCopyRoomRequest", this, [this](Event& event) { joinRoom(event.data); });
    }
    view()->on("invitePlayerListRequest", this, &CopyController::requestInvitablePlayers);
    view()->on("openCardSeeRequest", this, [this](Event& event) {
        model()->request("openCardSee", {{"userid", event.data}});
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
    model()->on("openCopyHallResult", this, [this] {
        view()->showHall(model()->copyHallData);
        if (DataManager::userData->room_flag == 0)
            invitations->unmute();
    });
    model()->on("openCreateRoom", this, [this](Event& event) { view()->openCreateWin(event.data); });
    model()->on("openCardSeeResult", this, [this] { view()->setLookCardsData(); });
    model()->on("createCopyRoomResult", this, &CopyController::onEntered);
    // Takes back the waiting state that makeRoom() or joinRoom() has set, because no room will
    // follow.
    model()->on("createCopyRoomFailed", this, [this] { view()->setAwaitingRoom(false); });
    model()->on("closeCopyCreateRoomWinResult", this, [this] {
        view()->onCloseCopyCreateRoomHandler();
        // Load the hall again, because it may still list a room that is full or no longer exists.
        if (isHallShown())
            model()->request("renew_hall");
    });
    model()->on("copyHallRenewed", this, [this] { view()->showHall(model()->copyHallData, true); });
    model()->on("closeCopyRoomResult", this, &CopyController::onLeft);
    // Without this, the wish to close would survive the failed attempt and close the window when
    // the player leaves the room later.
    model()->on("leaveFailed", this, [this] { shouldCloseAfterLeaving = false; });
    model()->on("sparFailed", this, [this] { sparFight->cancel(); });
    model()->on("changeCopy", this, [this] {
        // The list of players is requested for a certain dungeon, so a change of dungeon needs a
        // new one.
        requestInvitablePlayers();
        updateExpectedBattle();
        view()->changeCopy();
    });
    model()->on("beInviteResult", this,
                [this](Event& event) { invitations->receive(event.data.as<RoomInviteVO>()); });
    model()->on("drawCardBeReadyResult", this, &CopyController::onRewardCardsArrived);
    model()->on("drawCard", this,
                [this](Event& event) { view()->drawCardsWin->drawCard(*event.data.as<RoomAction>()); });
    model()->on("resetDrawCard", this,
                [this](Event& event) { view()->drawCardsWin->allowRetry(event.data.toInt()); });
    model()->session->on("Close", this, &CopyController::onCountdownEnd);
}

void CopyController::listenToModule() {
    owner()->on("ForgetDraw", this, &CopyController::forgetRewardCards);
    owner()->on("LuckyDraw", this, &CopyController::showRewardCards);
    owner()->on("onRemoveBeInviteResult", this, [this] { invitations->mute(); });
    owner()->on("againBeInviteResult", this, [this] { invitations->unmute(); });
    owner()->on("ChallengeWithdrawn", this,
                [this](Event& event) { invitations->removeSparInvitation(event.data.toInt()); });
    for (const char* service : {"join_room", "join_cangb"})
        owner()->on(service, this, [this, service] { model()->request(service); });
    owner()->on("ResumeBattle", this, [this] { fight->expectBattle({.music = "copyBattle"}); });
    owner()->on("AwaitDraw", this, [this] {
        // Listens for one battle only, and only if the battle module exists at this moment.
        if (Module* battle = ModuleManager::getModuleByName("battle"))
            battle->once("BattleFinish", this, &CopyController::onBattleFinish);
    });
    owner()->on("CloseRoom", this, [this] {
        // Set before the model gives up the room, so that onLeft() finds it and closes the window
        // instead of loading the hall.
        shouldCloseAfterLeaving = true;
        model()->loseRoom();
    });
    // After this, reward cards that arrive late no longer open by themselves.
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
    view()->setAwaitingRoom(true);
    model()->request("make_room", event.data);
}

void CopyController::joinRoom(const Value& requestData) {
    if (isInArena())
        return leaveArenaFor("findCopyRoomRequest", requestData);
    view()->setAwaitingRoom(true);
    // Treasure caves have their own service. The choice rests on "copy_id", so each caller has to
    // include it in the request.
    model()->request(isTreasureCave(requestData["copy_id"].toInt()) ? "join_cangb" : "join_room",
                     requestData);
}

// A player can't be in two rooms. So the arena first lets him leave its room, and then raises this request
// again.
void CopyController::leaveArenaFor(std::string_view request, const Value& requestData) {
    // `request` is the name of the event that listenToView() handles, and the data travels along
    // unchanged, so the repeated request is complete.
    ModuleManager::tell("arena", "leaveRoomFor", {{"request", request}, {"data", requestData}});
}

void CopyController::requestInvitablePlayers() {
    model()->request("invite_list", {{"copy_id", model()->copyId()}});
}

void CopyController::onEntered(Event& event) {
    // A wish to close that is left from an earlier room must not affect this one.
    shouldCloseAfterLeaving = false;
    invitations->mute();
    if (event.data.toBool())
        ModuleManager::openByView(view(), false);
    view()->onEnterRoomFromHallHandler();
    requestInvitablePlayers();
}

// The event carries the id of the dungeon. After a treasure cave the window closes even without
// the flag. In other cases the hall is loaded again, but only if the window is still on the stage.
void CopyController::onLeft(Event& event) {
    invitations->unmute();
    view()->onCloseCopyCreateRoomHandler();
    // The exchange must stay on the left of the ||. On the right it would be skipped for a
    // treasure cave, and the flag would remain set.
    if (std::exchange(shouldCloseAfterLeaving, false) || isTreasureCave(event.data.toInt()))
        view()->dispatch("Close");
    else if (view()->isOnStage())
        model()->request("open_hall");
}

void CopyController::onCountdownEnd() {
    // The end of the countdown counts only while the room is idle. In any other state the player
    // stays.
    if (model()->copyRoomData()->state != RoomSmallJingVO::IDLE)
        return;
    shouldCloseAfterLeaving = true;
    model()->leaveRoom();
}

// The window has disappeared, for example because another window has replaced it. Outside a battle, leave the
// room, so that the other player does not keep waiting.
void CopyController::onHidden() {
    if (!hooks().isInBattle())
        model()->leaveRoom();
}

// Battles ------------------------------------------------------------------------------------------------

FightSetup CopyController::fightSetup() const {
    return {.sceneID = sceneOf(model()->copyId()),
            .music = model()->copyRoomData()->isOwner ? "copyBattle" : "arenaBattle",
            .isAutoFinish = !isTreasureCave(model()->copyId())};
}

bool CopyController::isHallShown() const {
    return view()->isOnStage() && view()->copyHallCanvas->isVisible();
}

// Remembers the player's count of finished dungeons as it is before the battle. It stays empty if
// he has no entry in the session.
void CopyController::onBattleStart() {
    const auto* playerEntry = model()->session->playerEntry();
    dungeonsFinishedBeforeBattle = playerEntry ? std::optional(playerEntry->curActiveNum) : std::nullopt;
}

void CopyController::onBattleFinish(Event& event) {
    const auto* playerEntry = model()->session->playerEntry();
    // A player who was removed from the room during the battle still gets his cards.
    if (event.data.toText() != "win" || (!playerEntry && !model()->luckyDrawData) ||
        isTreasureCave(model()->copyId())) {
        // Cards are dropped after a defeat, after a treasure cave, and if there is neither an
        // entry nor cards. Otherwise they could appear after a later battle.
        model()->luckyDrawData = nullptr;
        return;
    }
    const auto dungeonsFinishedBefore = std::exchange(dungeonsFinishedBeforeBattle, std::nullopt);
    // The count from the start of the battle has priority. If it was 2 and the entry already says
    // 3, the model still receives 2. The current count is used only if none was stored.
    if (playerEntry)
        model()->countFinishedDungeon(dungeonsFinishedBefore.value_or(playerEntry->curActiveNum));
    showRewardCards();
}

// Shows the cards if they are already there, and otherwise notes that they are expected, so that
// onRewardCardsArrived() calls this again. Taking them out of the model ensures that the same
// cards are shown only once.
void CopyController::showRewardCards() {
    const auto roll = std::exchange(model()->luckyDrawData, nullptr);
    areRewardCardsExpected = !roll;
    if (roll)
        view()->setLuckyDraw(roll);
}

void CopyController::forgetRewardCards() {
    areRewardCardsExpected = false;
    model()->luckyDrawData = nullptr;
}

// Cards that arrive during a battle belong to this battle. They are shown after it, even if the player was
// waiting for the cards of an earlier one.
void CopyController::onRewardCardsArrived() {
    invitations->mute();
    // The exchange comes first, so the expectation ends even during a battle. The cards then stay
    // in the model until onBattleFinish() shows or drops them.
    if (std::exchange(areRewardCardsExpected, false) && !hooks().isInBattle())
        showRewardCards();
}

// Invitations --------------------------------------------------------------------------------------------

void CopyController::onAccepted(Event& event) {
    const auto invitation = event.data.as<RoomInviteVO>();
    if (invitation->roomCode == RoomInviteVO::SPAR)
        sparFight->start({.music = "arenaBattle"}, *model(), "friendShipAcceptTrainService",
                         {{"user_id", invitation->userId}});
    else if (invitation->roomCode > 0)
        joinInvitedDungeon(invitation);
    else if (invitation->roomCode == RoomInviteVO::ENCOUNTER)
        joinInvitedArenaRoom(*invitation);
    else if (invitation->roomCode == RoomInviteVO::GUILD && !ModuleManager::isAvailable("corps"))
        showNotOpenYet();
    else if (invitation->roomCode == RoomInviteVO::GUILD)
        ModuleManager::tell("corps", "assentInviteRequest", {{"family_id", invitation->family_id}});
}

void CopyController::onRejected(Event& event) {
    const auto invitation = event.data.as<RoomInviteVO>();
    // Only a rejected spar is reported through the model. For the other kinds, nothing is sent
    // from here.
    if (invitation->roomCode == RoomInviteVO::SPAR)
        model()->request("friendShipRejectTrainService", {{"user_id", invitation->userId}});
}

void CopyController::joinInvitedArenaRoom(const RoomInviteVO& invitation) {
    // Gives up the current dungeon room first, because the player can't be in two rooms.
    model()->leaveRoom();
    ModuleManager::tell(
        "arena", "FindArenaRoom",
        {{"room_id", invitation.roomId}, {"room_pass", invitation.roomPass}, {"is_quick", 0}});
}

void CopyController::joinInvitedDungeon(const Ref<RoomInviteVO>& invitation) {
    // In the arena, the whole invitation is handed over and nothing changes here: no room is left
    // and no window opens.
    if (isInArena())
        return ModuleManager::tell("arena", "isMatching", invitation);
    // The old room is left before the new one is requested. The window opens in between, so it is
    // there when joinRoom() puts it into the waiting state.
    model()->leaveRoom();
    ModuleManager::openByView(view(), false);
    // The code of the invitation serves as "copy_id", from which joinRoom() chooses the service.
    joinRoom({{"room_id", invitation->roomId},
              {"room_pass", invitation->roomPass},
              {"copy_id", invitation->roomCode}});
}

}  // namespace game::copy
