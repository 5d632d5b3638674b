/*
 * Holds the room in which the player is, and applies each RoomAction of the server to it. The
 * seats are a fixed set of records that are filled and cleared but not exchanged, so views can
 * stay bound to them. enter() copies the room into the seats, apply() changes them one action at a
 * time, and announceChange() then updates the cells and raises "change". Between enter() and
 * leave() a timer counts down the seconds of the players who are awaited. Positions start at 1,
 * while the collections start at 0.
 */
#include "game/controls/rooms/RoomSession.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "game/manager/DataManager.h"
#include "game/manager/UpdateManager.h"
#include "game/records/common/UserData.h"
#include "game/records/room/RoomInviteVO.h"

namespace game {

namespace {

bool isSelf(int userId) {
    return userId == DataManager::userData->id;
}

}  // namespace

RoomSession::RoomSession() {
    for (const auto& list : {onlinePlayers, assistants, friends})
        list->setKey("userId");
    for (int pos = 1; pos <= SEAT_COUNT; ++pos) {
        seats->append(make<RoomSmallUnitVO>());
        seat(pos)->pos = pos;
    }
}

// The vector is a new one, but its records are those of `seats`. Callers change the seats through
// it, and a loop over it goes on even if a listener changes the room meanwhile.
std::vector<Ref<RoomSmallUnitVO>> RoomSession::allSeats() const {
    return Value(seats->items()).records<RoomSmallUnitVO>();
}

RoomSmallUnitVO* RoomSession::playerEntry() const {
    return room_ ? room_->findUser(DataManager::userData->id) : nullptr;
}

// Positions up to SEAT_COUNT are found in `seats`, for example position 1 at index 0. Higher ones
// exist only in the room's own userList. Check the result for null, as the position comes from the
// server.
Ref<RoomSmallUnitVO> RoomSession::seat(int pos) const {
    if (room_ && pos > SEAT_COUNT && pos <= std::ssize(room_->userList))
        return room_->userList[static_cast<std::size_t>(pos) - 1];
    return seats->at<RoomSmallUnitVO>(pos - 1);
}

int RoomSession::playerCount() const {
    return static_cast<int>(std::ranges::count_if(allSeats(), [](auto& one) { return one->isTaken(); }));
}

bool RoomSession::hasOpenSeat() const {
    return std::ranges::any_of(allSeats(), [](auto& one) { return one->userId == RoomOccupant::OPEN; });
}

bool RoomSession::hasClosedSeat() const {
    return std::ranges::any_of(allSeats(), [](auto& one) { return one->userId == RoomOccupant::CLOSED; });
}

// An owner alone is not enough. The owner himself is not examined, because his `ready` has another
// meaning, see ownerPlayerResetTime().
bool RoomSession::isEverybodyReady() const {
    return playerCount() > 1 &&
           std::ranges::none_of(allSeats(), [](auto& one) { return !one->isOwner && one->isAwaited(); });
}

void RoomSession::enter(Ref<RoomSmallJingVO> room, bool newHasFixedSeats) {
    room_ = std::move(room);
    hasFixedSeats = newHasFixedSeats;
    for (const auto& seat : allSeats()) {
        // Clearing comes first, so that nobody from the former room stays in a seat. If userList
        // has 2 entries, the seats from 3 on remain cleared.
        seat->clear();
        if (seat->pos <= std::ssize(room_->userList))
            seat->copy(*room_->userList[seat->pos - 1]);
    }
    const auto* entry = playerEntry();
    // The owner is tested first, because his `ready` does not mean that the room waits for a
    // battle.
    if (entry && entry->isOwner == 1)
        room_->isOwner = 1;
    else if (entry && entry->ready)  // Not every server sends the state of the room too.
        room_->state = RoomSmallJingVO::WAITS_FOR_BATTLE;
    // This reads room_->isOwner, which may have been set just above.
    resetOwnerData();
    UpdateManager::instance().addTimerHandler(this, &RoomSession::onSecond);
    announceChange();
}

void RoomSession::leave() {
    UpdateManager::instance().removeTimerHandler(this, &RoomSession::onSecond);
    room_ = nullptr;
    for (const auto& seat : allSeats())
        seat->clear();
    for (const auto& list : {onlinePlayers, assistants, friends})
        list->removeAll();
    announceChange();
}

void RoomSession::setState(RoomSmallJingVO::State state) {
    if (!room_)
        return;
    room_->state = state;
    announceChange();
}

// The battle has begun already, so all players except the owner must have been ready. Their seats
// are set accordingly, and the room waits for the battle that comes back.
void RoomSession::resumeBattle() {
    for (const auto& seat : allSeats()) {
        seat->time = RoomOccupant::MAX_READY_SECONDS;
        seat->ready = seat->isTaken() && !seat->isOwner;
    }
    setState(RoomSmallJingVO::WAITS_FOR_BATTLE);
}

void RoomSession::apply(const RoomAction& action) {
    if (!room_)
        return;
    // This is determined before the action changes the seats, for the comparison after the switch.
    const bool wasFull = !hasOpenSeat();
    switch (action.action) {
        case RoomAction::LEFT:
            // The model answers "PutOut" by leaving the room, which clears the seats and announces
            // the change. Nothing is left to do here.
            if (isSelf(action.userId))
                return dispatch("PutOut");
            playerLeaveRoom(action);
            break;
        case RoomAction::OPENED:
            ownerPlayerOpenPos(action.pos);
            break;
        case RoomAction::CLOSED:
            // Closing a taken seat puts its player out. If that is this player, it is handled like
            // LEFT.
            if (const auto closed = seat(action.pos); closed && isSelf(closed->userId))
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
            room_->state = RoomSmallJingVO::IDLE;
            updateOwnerCountdown();
            break;
        default:
            return;
    }
    // Only the step from no open seat to at least one matters. If a second seat opens, the
    // invitations that were sent in the meantime stay marked.
    if (wasFull && hasOpenSeat())
        allowNewInvitations();
    announceChange();
}

// While no seat was open, the player may have invited somebody in vain.
void RoomSession::allowNewInvitations() {
    for (const auto& list : {onlinePlayers, assistants, friends}) {
        for (const auto& player : Value(list->items()).records<RoomInviteVO>())
            player->isInvite = 0;
        list->updateAll();
    }
}

// Checks that the seat really holds the player of the action. Otherwise the client's seats differ
// from the server's, and changing them would hit the wrong player. The mismatch is logged and
// shown, and the caller gets null and has to stop.
Ref<RoomSmallUnitVO> RoomSession::seatForAction(int pos, const RoomAction& action) const {
    if (const auto found = seat(pos); found && found->userId == action.userId)
        return found;
    const std::string message = "Error : action:" + std::to_string(action.action) + "!";
    log(message);
    hooks().showMessage(message);
    return nullptr;
}

void RoomSession::playerLeaveRoom(const RoomAction& action) {
    const auto formerSeat = seatForAction(action.pos, action);
    if (!formerSeat)
        return;
    formerSeat->clear();
    const auto newOwner = seat(action.posTarget);
    // The new owner is marked before the countdown is updated. Otherwise he would still count as
    // one of the players for whom the owner waits.
    if (newOwner)
        newOwner->isOwner = 1;
    updateOwnerCountdown();
    if (!newOwner || !isSelf(newOwner->userId))
        return;
    room_->isOwner = 1;
    // As a guest he may have been ready. An owner is not, so his room is idle until he starts the
    // battle.
    room_->state = RoomSmallJingVO::IDLE;
    resetOwnerData();
    dispatch("setOwner");
}

void RoomSession::playerChangePos(const RoomAction& action) {
    // Here `pos` is the new seat and `posTarget` the former one. For LEFT, `posTarget` is the seat
    // of the new owner. If both seats were the same, clear() below would remove the player.
    const auto formerSeat = seatForAction(action.posTarget, action), newSeat = seat(action.pos);
    if (!formerSeat || !newSeat || formerSeat == newSeat)
        return;
    newSeat->copy(*formerSeat);
    formerSeat->clear();
    resetOwnerData();
}

void RoomSession::playerReady(const RoomAction& action, bool isReady) {
    const auto playerSeat = seatForAction(action.pos, action);
    if (!playerSeat)
        return;
    playerSeat->ready = isReady;
    playerSeat->time = RoomOccupant::MAX_READY_SECONDS;
    // The reply to the player's own request sets the same state, but this reply may be lost.
    if (isSelf(playerSeat->userId))
        room_->state = isReady ? RoomSmallJingVO::WAITS_FOR_BATTLE : RoomSmallJingVO::IDLE;
    updateOwnerCountdown();
}

void RoomSession::ownerPlayerOpenPos(int pos) {
    if (const auto found = seat(pos))
        found->userId = RoomOccupant::OPEN;
}

// The same action has two effects. A taken seat only loses its player, and the owner's countdown
// depends on who remains. A seat without a player becomes CLOSED.
void RoomSession::ownerPlayerClosePos(int pos) {
    const auto found = seat(pos);
    if (found && found->isTaken()) {
        found->clear();
        updateOwnerCountdown();
    } else if (found) {
        found->userId = RoomOccupant::CLOSED;
    }
}

// Gives the owner his full time again. His `ready` says that his countdown runs, and not that he
// is ready as the others are.
void RoomSession::ownerPlayerResetTime(bool isCounting) {
    for (const auto& seat : allSeats())
        if (seat->isOwner == 1) {
            seat->time = RoomOccupant::MAX_READY_SECONDS;
            seat->ready = isCounting;
        }
}

// Starts the owner's time when nobody else is awaited, and stops it otherwise. With an owner and
// two guests, it starts when the second guest gets ready, and stops if one of them changes his
// mind.
void RoomSession::updateOwnerCountdown() {
    const auto readyCount =
        std::ranges::count_if(allSeats(), [](auto& one) { return !one->isOwner && one->ready; });
    log("当前房间人数：" + std::to_string(playerCount()) + " 准备人数：" + std::to_string(readyCount));
    ownerPlayerResetTime(isEverybodyReady());
}

// `close` marks the seats that this player may close: all but his own, if he is the owner and the
// seats are not fixed. Call this after a change of the owner or of a player's seat, because the
// result depends on both.
void RoomSession::resetOwnerData() {
    for (const auto& seat : allSeats()) {
        seat->close = room_->isOwner == 1 && !hasFixedSeats && !isSelf(seat->userId);
        if (room_->isOwner == 1 && isSelf(seat->userId))
            seat->ready = 0;
    }
}

void RoomSession::announceChange() {
    seats->updateAll();
    dispatch("change");
}

// The time is counted here and not in the cells, because the cells are not updated while a battle covers
// them.
void RoomSession::onSecond() {
    for (const auto& seat : allSeats()) {
        // A seat whose time has run out stays at 0 until its time is set again, so its event is
        // raised once: when the time goes from 1 to 0.
        if (!seat->isAwaited() || seat->time <= 0)
            continue;
        --seat->time;
        seats->update(seat);
        if (seat->time == 0)
            dispatch(isSelf(seat->userId) ? "Close" : "kickPlayer", seat);
    }
}

// Sorts the players into the three lists by isPartner, which serves as the index. Each record gets
// the current room, so call this after enter(), and again for another room.
void RoomSession::setInvitablePlayers(const Value& rows, int roomCode) {
    std::vector<Ref<RoomInviteVO>> lists[3];
    for (const auto& row : rows.records<RoomInviteVO>()) {
        // Values other than 0, 1 and 2 would lie outside the array. The player himself is left out
        // too.
        if (isSelf(row->userId) || row->isPartner < 0 || row->isPartner >= std::ssize(lists))
            continue;
        row->roomId = roomId();
        row->roomCode = roomCode;
        row->isInvite = 0;
        lists[row->isPartner].push_back(row);
    }
    onlinePlayers->replaceAll(lists[RoomInviteVO::ONLINE]);
    assistants->replaceAll(lists[RoomInviteVO::ASSISTANT]);
    friends->replaceAll(lists[RoomInviteVO::FRIEND]);
}

}  // namespace game
