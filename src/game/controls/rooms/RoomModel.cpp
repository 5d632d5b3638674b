/*
 * Turns the replies and pushes of the server into changes of the RoomSession. A successful reply
 * about joining ends in enter(), and forgetRoom() undoes what enter() has set: the room flag, the
 * session and the room of the chat. When a reply is lost or a cancellation fails, the model does
 * not guess but requests the current room, and onCurrentRoomReply() enters or forgets it. Two
 * flags remember failed attempts to cancel and to leave, so that the player is not kept in a room
 * for ever.
 */
#include "game/controls/rooms/RoomModel.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "game/controls/Create.h"
#include "game/controls/FightStarter.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/records/common/UserData.h"

namespace game {

namespace {

// Derives the name of the second service for the same command, for example "join_room?" from
// "join_room". The two differ only in how their replies are handled.
std::string currentRoomService(std::string_view joinService) {
    return std::string(joinService) + "?";
}

}  // namespace

void RoomModel::initialize() {
    addService("make_room", {kind.dest, RoomCmd::MAKE}, &RoomModel::onRoomCreated, {.dropsRepeats = true});
    addJoinService("join_room", {kind.dest, RoomCmd::JOIN});
    // The push has the same content as a reply to "join_room". Its request is left empty, and by
    // this onJoinReply() recognizes a push.
    addPush({kind.pushAction.dest, RoomCmd::PUSH_JOIN},
            [this](const Reply& push) { onJoinReply(Reply(push.value, {}), "join_room"); });
    addPush(kind.pushAction, [this](const Reply& push) {
        if (const auto action = push.value.to<RoomAction>())
            onAction(*action);
    });
    addWaitingServices();
    addSeatServices();
    // The session raises "PutOut" when an action of the server removes this player from his seat.
    session->on("PutOut", this, &RoomModel::forgetRoom);
    gameEvents().on("BackInGame", this, &RoomModel::onBackInGame);
}

void RoomModel::addWaitingServices() {
    addRequest("room_ready", {kind.dest, RoomCmd::READY}, [this] {
        // A new wait begins, so an earlier failed cancellation no longer allows the player to
        // leave.
        hasCancelFailed = false;
        session->setState(RoomSmallJingVO::WAITS_FOR_BATTLE);
    });
    addService("match_room", {kind.dest, RoomCmd::MATCH}, &RoomModel::onStartReply, {.dropsRepeats = true});
    addService("cancel_ready", {kind.dest, RoomCmd::CANCEL_READY},
               [this](const Reply& reply) { onCancelReply(reply, false); });
    addService("cancel_match", {kind.dest, RoomCmd::CANCEL_MATCH},
               [this](const Reply& reply) { onCancelReply(reply, true); });
    addService("left_room", {kind.dest, RoomCmd::LEAVE}, &RoomModel::onLeaveReply);
}

void RoomModel::addSeatServices() {
    const std::pair<const char*, int> seatServices[] = {{"open_pos", RoomCmd::OPEN_POS},
                                                        {"close_pos", RoomCmd::CLOSE_POS},
                                                        {"change_pos", RoomCmd::CHANGE_POS},
                                                        {"invite_user", RoomCmd::INVITE_USER}};
    for (const auto& [name, cmd] : seatServices)
        addService(name, {kind.dest, cmd}, [](const Reply& reply) { reply.acceptedOrShowRefusal(); },
                   {.dropsRepeats = true});
}

void RoomModel::addJoinService(std::string_view name, Command command) {
    // The name is copied, because the handler runs long after the string_view may have become
    // invalid.
    addService(name, command, [this, joinService = std::string(name)](const Reply& reply) {
        onJoinReply(reply, joinService);
    });
    addService(currentRoomService(name), command, &RoomModel::onCurrentRoomReply,
               {.unansweredNotice = UnansweredNotice::None});
}

void RoomModel::requestCurrentRoom(std::string_view joinService) {
    request(currentRoomService(joinService));
}

// Without a room the result is false and no text appears. After a failed cancellation the room
// still counts as waiting, but hasCancelFailed lifts the restriction.
bool RoomModel::mayActOrShowReason() const {
    const bool isWaiting = room() && room()->state != RoomSmallJingVO::IDLE && !hasCancelFailed;
    if (isWaiting)
        CustomAlert::show(text(kind.waitingTextKey));
    return room() && !isWaiting;
}

// Entering and leaving -----------------------------------------------------------------------------------

// Clears the `fight_flag` of a player who has come back to a battle of this kind of room, and returns whether
// it was set. Only the first reply after signing in is about that battle.
bool RoomModel::clearFightFlag() const {
    int& flag = DataManager::userData->fight_flag;
    // The flag is reset only if it is one of this kind's values. With fightFlags {3} and a flag of
    // 3, the first call returns true and sets 0, and the second returns false. A flag of 4 stays
    // as it is for another kind of room.
    return std::ranges::count(kind.fightFlags, flag) && std::exchange(flag, 0);
}

bool RoomModel::isValidRoom(const Value& room) const {
    return room["roomId"].toInt() != 0;
}

void RoomModel::onRoomCreated(const Reply& reply) {
    if (reply.value.isNone())
        requestCurrentRoom(joinServiceName());
    else if (reply.accepted() && isValidRoom(reply.value["smallRoom"]))
        enter(reply.value);
    else
        handleJoinRefusal(reply);
}

void RoomModel::handleJoinRefusal(const Reply& reply) {
    onNotJoined(reply);
    reply.showRefusal();
}

void RoomModel::onJoinReply(const Reply& reply, const std::string& joinService) {
    // The flag is cleared before the reply is examined, so a refused or lost reply uses it up too.
    const bool isResumed = clearFightFlag(), isPush = reply.request.isNone();
    if (reply.value.isNone()) {
        log("加入房间数据异常！");
        // Only a request of this client can have put the player into a room without his seeing it.
        // An empty push is just logged.
        if (!isPush)
            requestCurrentRoom(joinService);
    } else if (reply.accepted() && isValidRoom(reply.value["smallRoom"])) {
        enter(reply.value, isResumed);
    } else {
        handleJoinRefusal(reply);
    }
}

// Decides what the client shows when it was unsure. Without a valid room in the reply, the room on
// the screen is removed, but not during a battle, which still needs it. If there was no room, the
// feature only learns that joining failed.
void RoomModel::onCurrentRoomReply(const Reply& reply) {
    if (reply.accepted() && isValidRoom(reply.value["smallRoom"]))
        enter(reply.value);
    else if (!room())
        onNotJoined(reply);
    else if (!hooks().isInBattle())
        forgetRoom();
}

void RoomModel::enter(const Value& reply, bool isResumed) {
    const auto entered = reply["smallRoom"].to<RoomSmallJingVO>();
    // This has to be compared before session->enter() replaces the old room. Entering the same
    // room again, for example after a failed cancellation, does not set the room of the chat
    // again.
    const bool isOtherRoom = entered->roomId != session->roomId();
    DataManager::userData->room_flag = kind.roomFlag;
    // The session copies the seats from this record, so prepareRoom() has to complete it first.
    const bool hasFixedSeats = prepareRoom(*entered);
    session->enter(entered, hasFixedSeats);
    // This follows enter(), which would overwrite the seats that resumeBattle() marks as ready.
    if (isResumed)
        session->resumeBattle();
    if (isOtherRoom)
        ModuleManager::tell("chat", "SetRoomID", session->roomId());
    onEntered(reply, isOtherRoom);
}

// This can be called twice, because the server reports the same change by a reply and by a push.
void RoomModel::forgetRoom() {
    // The reference keeps the record alive for onLeft(), because session->leave() drops the
    // session's own.
    const Ref<RoomSmallJingVO> leftRoom(room());
    if (!leftRoom)
        return;
    hasCancelFailed = hasLeaveFailed = false;
    DataManager::userData->room_flag = 0;
    session->leave();
    ModuleManager::tell("chat", "SetRoomID", "");
    onLeft(*leftRoom);
}

void RoomModel::loseRoom() {
    // The name is read first, because a feature may derive it from the room that forgetRoom()
    // removes.
    lostRoomJoinService = joinServiceName();
    forgetRoom();
}

// If the player comes back to a battle, the battle also requests its room. Otherwise request the room here.
void RoomModel::onBackInGame() {
    // The name is taken out, so one lost connection leads to one request at most.
    const std::string joinService = std::exchange(lostRoomJoinService, {});
    if (!joinService.empty() && !std::ranges::count(kind.fightFlags, DataManager::userData->fight_flag))
        requestCurrentRoom(joinService);
}

void RoomModel::leaveRoom() {
    if (room())
        request("left_room", {{"room_id", session->roomId()}});
}

// There are three results. A granted or lost request removes the room. A refusal outside a battle
// raises "leaveRefused", and the controller looks for the battle. During a battle, a refused or
// lost request only raises "leaveFailed".
void RoomModel::onLeaveReply(const Reply& reply) {
    const bool isGranted = reply.acceptedOrShowRefusal();
    // The player may be in another room by now.
    if (reply.request["room_id"].toInt() != session->roomId())
        return;
    if (hooks().isInBattle() && !isGranted)
        dispatch("leaveFailed");
    else if (isGranted || reply.value.isNone())
        forgetRoom();
    else
        dispatch("leaveRefused");
}

void RoomModel::handleLeaveRefusal() {
    // The first call sets the flag and goes on below. The second finds it set and removes the
    // room, which also resets the flag for the next room.
    if (std::exchange(hasLeaveFailed, true))
        return forgetRoom();
    dispatch("leaveFailed");
    requestCurrentRoom(joinServiceName());
}

// Waiting ------------------------------------------------------------------------------------------------

void RoomModel::onStartReply(const Reply& reply) {
    hasCancelFailed = false;
    if (reply.accepted())
        return setMatching(true);
    // The controller has prepared for the battle already, and cancels that on this event.
    dispatch("startFailed");
    if (reply.value.isNone())
        requestCurrentRoom(joinServiceName());
    else
        FightStarter::explainRefusal(reply);
}

void RoomModel::setMatching(bool isOn) {
    session->setState(isOn ? RoomSmallJingVO::WAITS_FOR_BATTLE : RoomSmallJingVO::IDLE);
}

// Handles both the player who is no longer ready and the owner who stops the start. Only the
// latter goes through setMatching(), which a feature can override.
void RoomModel::onCancelReply(const Reply& reply, bool isStartCancelled) {
    hasCancelFailed = false;
    if (!reply.acceptedOrShowRefusal())
        handleFailedCancel();
    else if (isStartCancelled)
        setMatching(false);
    else
        session->setState(RoomSmallJingVO::IDLE);
}

void RoomModel::handleFailedCancel() {
    // The reply may arrive after the player has left. Then there is nothing to unlock and no room
    // to request.
    hasCancelFailed = room();
    if (hasCancelFailed)
        requestCurrentRoom(joinServiceName());
}

}  // namespace game
