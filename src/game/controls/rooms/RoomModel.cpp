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

std::string whereabouts(std::string_view joining) {
    return std::string(joining) + "?";
}

}  // namespace

void RoomModel::initialize() {
    addService("make_room", kind.dest, RoomCmd::MAKE, &RoomModel::onMade, {.once = true});
    addJoining("join_room", RoomCmd::JOIN);
    addPush(kind.pushDest, RoomCmd::PUSH_JOIN,
            [this](const Reply& push) { onJoined(Reply(push.value, {}), "join_room"); });
    addPush(kind.pushDest, kind.pushAction, [this](const Reply& push) {
        if (const auto action = push.value.to<RoomAction>())
            onAction(*action);
    });
    addWaitingServices();
    addSeatServices();
    session->on("PutOut", this, &RoomModel::forgetRoom);
    gameEvents().on("BackInGame", this, &RoomModel::onBackInGame);
}

void RoomModel::addWaitingServices() {
    addService("room_ready", kind.dest, RoomCmd::READY, [this](const Reply& reply) {
        if (!reply.acceptedOrTold())
            return;
        isHeld = false;
        session->setState(RoomSmallJingVO::WAITS_FOR_BATTLE);
    });
    addService("match_room", kind.dest, RoomCmd::MATCH, &RoomModel::onStarted, {.once = true});
    addService("cancel_ready", kind.dest, RoomCmd::CANCEL_READY,
               [this](const Reply& reply) { onCancelled(reply, false); });
    addService("cancel_match", kind.dest, RoomCmd::CANCEL_MATCH,
               [this](const Reply& reply) { onCancelled(reply, true); });
    addService("left_room", kind.dest, RoomCmd::LEAVE, &RoomModel::onLeaving);
}

void RoomModel::addSeatServices() {
    const std::pair<const char*, int> wishes[] = {{"open_pos", RoomCmd::OPEN_POS},
                                                  {"close_pos", RoomCmd::CLOSE_POS},
                                                  {"change_pos", RoomCmd::CHANGE_POS},
                                                  {"invite_user", RoomCmd::INVITE_USER}};
    for (const auto& [name, cmd] : wishes)
        addService(name, kind.dest, cmd, [](const Reply& reply) { reply.acceptedOrTold(); }, {.once = true});
}

void RoomModel::addJoining(std::string_view name, int cmd) {
    addService(name, kind.dest, cmd,
               [this, joining = std::string(name)](const Reply& reply) { onJoined(reply, joining); });
    addService(whereabouts(name), kind.dest, cmd, &RoomModel::onFound, {.unanswered = Unanswered::Silent});
}

void RoomModel::locate(std::string_view joining) {
    request(whereabouts(joining));
}

bool RoomModel::mayAct() const {
    const bool isWaiting = room() && room()->state != RoomSmallJingVO::IDLE && !isHeld;
    if (isWaiting)
        CustomAlert::show(text(kind.isWaitingText));
    return room() && !isWaiting;
}

// Entering and leaving -----------------------------------------------------------------------------------

// Returns whether the player has come back to a battle of this kind of room, and clears the flag: only the
// first reply after signing in is about that battle.
bool RoomModel::takeFightFlag() const {
    int& flag = DataManager::userData->fight_flag;
    return std::ranges::count(kind.fightFlags, flag) && std::exchange(flag, 0);
}

bool RoomModel::isRoom(const Value& room) const {
    return room["roomId"].toInt() != 0;
}

void RoomModel::onMade(const Reply& reply) {
    if (reply.value.isNone())
        locate(joining());
    else if (reply.accepted() && isRoom(reply.value["smallRoom"]))
        enter(reply.value);
    else
        refuse(reply);
}

void RoomModel::refuse(const Reply& reply) {
    onNotJoined(reply);
    reply.tellRefusal();
}

void RoomModel::onJoined(const Reply& reply, const std::string& joining) {
    const bool isResumed = takeFightFlag(), isPush = reply.request.isNone();
    if (reply.value.isNone()) {
        log("加入房间数据异常！");
        if (!isPush)
            locate(joining);
    } else if (reply.accepted() && isRoom(reply.value["smallRoom"])) {
        enter(reply.value, isResumed);
    } else {
        refuse(reply);
    }
}

void RoomModel::onFound(const Reply& reply) {
    if (reply.accepted() && isRoom(reply.value["smallRoom"]))
        enter(reply.value);
    else if (!room())
        onNotJoined(reply);
    else if (!hooks().isInBattle())
        forgetRoom();
}

void RoomModel::enter(const Value& reply, bool isResumed) {
    const auto entered = reply["smallRoom"].to<RoomSmallJingVO>();
    const bool isAnother = entered->roomId != session->roomId();
    DataManager::userData->room_flag = kind.flag;
    const bool hasFixedSeats = prepare(*entered);
    session->enter(entered, hasFixedSeats);
    if (isResumed)
        session->resumeBattle();
    if (isAnother)
        ModuleManager::tell("chat", "SetRoomID", session->roomId());
    onEntered(reply, isAnother);
}

// This can be called twice, because the server reports the same change by a reply and by a push.
void RoomModel::forgetRoom() {
    const Ref<RoomSmallJingVO> left(room());
    if (!left)
        return;
    isHeld = wasRefused = false;
    DataManager::userData->room_flag = 0;
    session->leave();
    ModuleManager::tell("chat", "SetRoomID", "");
    onLeft(*left);
}

void RoomModel::loseRoom() {
    lostRoom = joining();
    forgetRoom();
}

// If the player comes back to a battle, the battle also requests its room. Otherwise request the room here.
void RoomModel::onBackInGame() {
    const std::string joining = std::exchange(lostRoom, {});
    if (!joining.empty() && !std::ranges::count(kind.fightFlags, DataManager::userData->fight_flag))
        locate(joining);
}

void RoomModel::leaveRoom() {
    if (room())
        request("left_room", {{"room_id", session->roomId()}});
}

void RoomModel::onLeaving(const Reply& reply) {
    const bool isGranted = reply.acceptedOrTold();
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

void RoomModel::stayOrGo() {
    if (std::exchange(wasRefused, true))
        return forgetRoom();
    dispatch("leaveFailed");
    locate(joining());
}

// Waiting ------------------------------------------------------------------------------------------------

void RoomModel::onStarted(const Reply& reply) {
    isHeld = false;
    if (reply.accepted())
        return onMatching(true);
    dispatch("startFailed");
    if (reply.value.isNone())
        locate(joining());
    else
        FightStarter::explain(reply);
}

void RoomModel::onMatching(bool isOn) {
    session->setState(isOn ? RoomSmallJingVO::WAITS_FOR_BATTLE : RoomSmallJingVO::IDLE);
}

void RoomModel::onCancelled(const Reply& reply, bool isMatch) {
    isHeld = false;
    if (!reply.acceptedOrTold())
        doubtWaiting();
    else if (isMatch)
        onMatching(false);
    else
        session->setState(RoomSmallJingVO::IDLE);
}

void RoomModel::doubtWaiting() {
    isHeld = room();
    if (isHeld)
        locate(joining());
}

}  // namespace game
