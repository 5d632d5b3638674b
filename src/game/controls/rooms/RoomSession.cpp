#include "game/controls/rooms/RoomSession.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "game/manager/DataManager.h"
#include "game/manager/UpdateManager.h"
#include "game/records/common/UserData.h"
#include "game/records/room/RoomInviteVO.h"

namespace game {

namespace {

bool isPlayer(int userId) {
    return userId == DataManager::userData->id;
}

}  // namespace

RoomSession::RoomSession() {
    for (const auto& list : {online, assistants, friends})
        list->setKey("userId");
    for (int pos = 1; pos <= SEATS; ++pos) {
        seats->append(make<RoomSmallUnitVO>());
        seat(pos)->pos = pos;
    }
}

std::vector<Ref<RoomSmallUnitVO>> RoomSession::allSeats() const {
    return Value(seats->items()).records<RoomSmallUnitVO>();
}

RoomSmallUnitVO* RoomSession::ownEntry() const {
    return current ? current->entryOf(DataManager::userData->id) : nullptr;
}

int RoomSession::occupants() const {
    return static_cast<int>(std::ranges::count_if(allSeats(), [](auto& one) { return one->isTaken(); }));
}

bool RoomSession::hasOpenSeat() const {
    return std::ranges::any_of(allSeats(), [](auto& one) { return one->userId == RoomOccupant::OPEN; });
}

bool RoomSession::hasClosedSeat() const {
    return std::ranges::any_of(allSeats(), [](auto& one) { return one->userId == RoomOccupant::CLOSED; });
}

bool RoomSession::isEverybodyReady() const {
    return occupants() > 1 &&
           std::ranges::none_of(allSeats(), [](auto& one) { return !one->isOwner && one->isAwaited(); });
}

void RoomSession::enter(Ref<RoomSmallJingVO> room, bool fixedSeats) {
    current = std::move(room);
    hasFixedSeats = fixedSeats;
    for (const auto& one : allSeats()) {
        one->clear();
        if (one->pos <= std::ssize(current->userList))
            one->copy(*current->userList[one->pos - 1]);
        if (one->isOwner == 1 && isPlayer(one->userId))
            current->isOwner = 1;
    }
    resetOwnerData();
    UpdateManager::instance().addTimerHandler(this, &RoomSession::onSecond);
    announce();
}

void RoomSession::leave() {
    UpdateManager::instance().removeTimerHandler(this, &RoomSession::onSecond);
    current = nullptr;
    for (const auto& one : allSeats())
        one->clear();
    for (const auto& list : {online, assistants, friends})
        list->removeAll();
    announce();
}

void RoomSession::setState(RoomSmallJingVO::State state) {
    if (!current)
        return;
    current->state = state;
    announce();
}

void RoomSession::resumeBattle() {
    for (const auto& one : allSeats()) {
        one->time = RoomOccupant::PATIENCE;
        one->ready = one->isTaken() && !one->isOwner;
    }
    setState(RoomSmallJingVO::WAITS_FOR_BATTLE);
}

void RoomSession::apply(const RoomAction& action) {
    if (!current)
        return;
    switch (action.action) {
        case RoomAction::LEFT:
            if (isPlayer(action.userId))
                return dispatch("PutOut");
            playerLeaveRoom(action);
            break;
        case RoomAction::OPENED:
            ownerPlayerOpenPos(action.pos);
            break;
        case RoomAction::CLOSED:
            if (const auto closed = seat(action.pos); closed && isPlayer(closed->userId))
                return dispatch("PutOut");
            ownerPlayerClosePos(action.pos);
            break;
        case RoomAction::MOVED:
            playerChangePos(action);
            break;
        case RoomAction::READY:
        case RoomAction::NOT_READY:
            playerReady(action, action.action == RoomAction::READY);
            break;
        case RoomAction::STARTED:
            ownerPlayerResetTime(false);
            break;
        case RoomAction::IDLE:
            current->state = RoomSmallJingVO::IDLE;
            applyCountdownRule();
            break;
        default:
            return;
    }
    announce();
}

Ref<RoomSmallUnitVO> RoomSession::checkedSeat(int pos, const RoomAction& action) const {
    if (const auto found = seat(pos); found && found->userId == action.userId)
        return found;
    const std::string message = "Error : action:" + std::to_string(action.action) + "!";
    log(message);
    hooks().showMessage(message);
    return nullptr;
}

void RoomSession::playerLeaveRoom(const RoomAction& action) {
    const auto left = checkedSeat(action.pos, action);
    if (!left)
        return;
    left->clear();
    const auto heir = seat(action.posTarget);
    if (heir)
        heir->isOwner = 1;
    applyCountdownRule();
    if (!heir || !isPlayer(heir->userId))
        return;
    current->isOwner = 1;
    current->state = RoomSmallJingVO::IDLE;
    resetOwnerData();
    dispatch("setOwner");
}

void RoomSession::playerChangePos(const RoomAction& action) {
    const auto left = checkedSeat(action.posTarget, action), taken = seat(action.pos);
    if (!left || !taken || left == taken)
        return;
    taken->copy(*left);
    left->clear();
    resetOwnerData();
}

void RoomSession::playerReady(const RoomAction& action, bool isReady) {
    const auto found = checkedSeat(action.pos, action);
    if (!found)
        return;
    found->ready = isReady;
    found->time = RoomOccupant::PATIENCE;
    // The reply to the player's own request sets the same state, but this reply may be lost.
    if (isPlayer(found->userId))
        current->state = isReady ? RoomSmallJingVO::WAITS_FOR_BATTLE : RoomSmallJingVO::IDLE;
    applyCountdownRule();
}

void RoomSession::ownerPlayerOpenPos(int pos) {
    if (const auto found = seat(pos))
        found->userId = RoomOccupant::OPEN;
}

void RoomSession::ownerPlayerClosePos(int pos) {
    const auto found = seat(pos);
    if (found && found->isTaken()) {
        found->clear();
        applyCountdownRule();
    } else if (found) {
        found->userId = RoomOccupant::CLOSED;
    }
}

void RoomSession::ownerPlayerResetTime(bool isCounting) {
    for (const auto& one : allSeats())
        if (one->isOwner == 1) {
            one->time = RoomOccupant::PATIENCE;
            one->ready = isCounting;
        }
}

void RoomSession::applyCountdownRule() {
    const auto ready =
        std::ranges::count_if(allSeats(), [](auto& one) { return !one->isOwner && one->ready; });
    log("当前房间人数：" + std::to_string(occupants()) + " 准备人数：" + std::to_string(ready));
    ownerPlayerResetTime(isEverybodyReady());
}

void RoomSession::resetOwnerData() {
    for (const auto& one : allSeats()) {
        one->close = current->isOwner == 1 && !hasFixedSeats && !isPlayer(one->userId);
        if (current->isOwner == 1 && isPlayer(one->userId))
            one->ready = 0;
    }
}

void RoomSession::announce() {
    seats->updateAll();
    dispatch("change");
}

// The time is counted here and not in the cells, because the cells are not drawn while a battle covers them.
void RoomSession::onSecond() {
    for (const auto& one : allSeats()) {
        if (!one->isAwaited() || one->time <= 0)
            continue;
        --one->time;
        seats->update(one);
        if (one->time == 0)
            dispatch(isPlayer(one->userId) ? "Close" : "kickPlayer", one);
    }
}

void RoomSession::setInvitable(const Value& rows, int roomCode) {
    std::vector<Ref<RoomInviteVO>> lists[3];
    for (const auto& row : rows.records<RoomInviteVO>()) {
        if (isPlayer(row->userId) || row->isPartner < 0 || row->isPartner >= std::ssize(lists))
            continue;
        row->roomId = roomId();
        row->roomCode = roomCode;
        row->isInvite = 0;
        lists[row->isPartner].push_back(row);
    }
    online->replaceAll(lists[RoomInviteVO::ONLINE]);
    assistants->replaceAll(lists[RoomInviteVO::ASSISTANT]);
    friends->replaceAll(lists[RoomInviteVO::FRIEND]);
}

}  // namespace game
