/*
 * Keeps the two seats of a room and tells its players about each change. A seat holds a person's
 * id or one of the marks for open and closed, and seat numbers count from 1 while `seats_` counts
 * from 0. Requests are checked first, then change the seats, and mostly end in pushAction(), which
 * also restarts the time since the last change. A battle is framed by markBattleBegun() and
 * markBattleEnded(), and seats cannot be changed by request in between.
 */
#include "localserver/rooms/Room.h"

#include "game/net/cmd/RoomCmd.h"
#include "game/records/copy/DungeonRules.h"
#include "game/records/room/RoomSmallJingVO.h"
#include "localserver/people/Invitations.h"
#include "localserver/people/SimulatedPlayers.h"
#include "localserver/player/Bag.h"

namespace localserver {

using game::RoomAction;

namespace {

constexpr const char* FIGHTING_REFUSAL = "房间正在战斗中";
constexpr const char* NO_SUCH_SEAT = "该位置不可用";
constexpr int WINGS_TYPE = 10;
// Two minutes, counted afresh by each call of reserveSeat().
constexpr double RESERVED_SECONDS = 120;

}  // namespace

// Real players are looked up before simulated ones. An id that belongs to neither gives an empty
// value.
Value profileOf(Server& server, int person) {
    if (const Ref<Player> player = server.players.byId(person))
        return invitationFrom(*player);
    const SimulatedPlayer* simulated = simulatedPlayerById(person);
    return simulated ? invitationFrom(*simulated) : Value();
}

Room::Room(Server& server, int id, int owner, Commands commands)
    : server(server), id(id), service(commands.service), owner_(owner), commands(commands) {
    seats_[0].id = owner;
}

// Returns 0 for somebody who is not here. Given OPEN instead of a person, it finds the first open
// seat, which join() relies on.
int Room::seatNumberOf(int person) const {
    return seats_[0].id == person ? 1 : seats_[1].id == person ? 2 : 0;
}

std::vector<int> Room::people() const {
    std::vector<int> ids;
    for (const Seat& seat : seats_)
        if (seat.id > 0)
            ids.push_back(seat.id);
    return ids;
}

std::vector<Ref<Player>> Room::players() const {
    std::vector<Ref<Player>> players;
    for (const int person : people())
        if (const Ref<Player> player = server.players.byId(person))
            players.push_back(player);
    return players;
}

double Room::secondsSinceChange() const {
    return (RealTime::now() - changedAt) / 1000;
}

double Room::secondsSinceBattle() const {
    return (RealTime::now() - battleEndedAt) / 1000;
}

void Room::reserveSeat() {
    reservedUntil = RealTime::now() + RESERVED_SECONDS * 1000;
}

Ref<game::RoomSmallUnitVO> Room::describeSeat(const Seat& seat) const {
    const auto unit = make<game::RoomSmallUnitVO>(seat.id);
    const Value profile = profileOf(server, seat.id);
    unit->fill(profile);
    unit->userLevel = profile["level"].toInt();
    unit->isOwner = seat.id == owner_;
    unit->ready = seat.isReady;
    if (const Ref<Player> player = server.players.byId(seat.id))
        unit->onload_item = Bag(*player).wornItem(WINGS_TYPE)["item_id"].toInt();
    return unit;
}

Value Room::roomReply(int viewer) const {
    // The state depends on the viewer: a guest who is ready sees the room as waiting, while its
    // owner does not.
    const bool isWaiting = isBusy() || (viewer == guestSeat().id && guestSeat().isReady);
    const Value room = {{"roomId", id},
                        {"state", isWaiting ? 1 : 0},
                        {"userList", Value::array({describeSeat(seats_[0])->toObject(),
                                                   describeSeat(seats_[1])->toObject()})}};
    return successReply({{"smallRoom", room}});
}

Value Room::hallEntry() const {
    const Value profile = profileOf(server, owner_);
    return {{"id", id},
            {"curNum", people().size()},
            {"maxNum", guestSeat().id == CLOSED ? 1 : 2},
            {"ownerName", profile["userName"]},
            {"ownerLevel", profile["level"]},
            {"roomStatus", isFighting_ ? "1" : "0"}};
}

// Reaches those who are seated at the moment of the call. Whether a seat is changed before or
// after it decides who hears of the change.
void Room::pushAction(RoomAction::Code action, int person, int pos, int posTarget) {
    changedAt = RealTime::now();
    for (const Ref<Player>& player : players())
        player->push(commands.action,
                     {{"action", action}, {"userId", person}, {"pos", pos}, {"posTarget", posTarget}});
}

void Room::join(int person) {
    refuseIf(isFighting_, FIGHTING_REFUSAL);
    refuseIf(guestSeat().id != OPEN, "房间人数已满");
    refuseIfAny(refusalFor(person));
    // Collected before the newcomer sits down, so that the push below goes to the others and not
    // to him.
    const auto otherPlayers = players();
    // The check for an open guest seat guarantees that seatNumberOf() does not return 0 here,
    // which would index before the array.
    seats_[seatNumberOf(OPEN) - 1] = {person};
    changedAt = RealTime::now();
    for (const Ref<Player>& player : otherPlayers)
        player->push({commands.action.dest, game::RoomCmd::PUSH_JOIN}, roomReply(player->id));
}

// The person must be seated, because a seat number of 0 would index outside the array. With two
// seats, 3 - 1 = 2 and 3 - 2 = 1 give the other one.
void Room::leave(int person, bool isInformed) {
    const int seatNumber = seatNumberOf(person), otherSeatNumber = 3 - seatNumber;
    Seat& otherSeat = seats_[otherSeatNumber - 1];
    // The militia goes first. Its id is above 0, so it would otherwise inherit the room.
    if (otherSeat.id == game::MILITIA_ID)
        otherSeat = {};
    const bool isInherited = person == owner_ && otherSeat.id > 0;
    // If `isInformed` is set, the person keeps his seat until after the push and so receives it as
    // well. Otherwise the seat is cleared beforehand and just the others hear of it.
    if (!isInformed)
        seats_[seatNumber - 1] = {};
    pushAction(RoomAction::LEFT, person, seatNumber, isInherited ? otherSeatNumber : 0);
    seats_[seatNumber - 1] = {};
    if (isInherited) {
        owner_ = otherSeat.id;
        // An owner has no readiness of his own, and setReady() would refuse to take it back later.
        otherSeat.isReady = false;
    }
}

void Room::setReady(int person, bool isReady) {
    refuseIf(isFighting_, FIGHTING_REFUSAL);
    refuseIf(person == owner_, "房主不需要准备");
    // Pushes only if the value really changes, so a repeated request neither reaches the client
    // nor restarts the time since the last change.
    if (std::exchange(seats_[seatNumberOf(person) - 1].isReady, isReady) != isReady)
        pushAction(isReady ? RoomAction::READY : RoomAction::NOT_READY, person, seatNumberOf(person));
}

void Room::changeSeat(int person, int seatNumber) {
    refuseIf(isFighting_ || !isValidSeatNumber(seatNumber) || seats_[seatNumber - 1].id != OPEN,
             NO_SUCH_SEAT);
    const int oldSeatNumber = seatNumberOf(person);
    // The wanted seat is open and there are only two, so a swap moves the person together with his
    // readiness and leaves his old seat open.
    std::swap(seats_[0], seats_[1]);
    pushAction(RoomAction::MOVED, person, seatNumber, oldSeatNumber);
}

void Room::openSeat(int seatNumber) {
    refuseIf(isFighting_ || !isValidSeatNumber(seatNumber) || seats_[seatNumber - 1].id != CLOSED,
             NO_SUCH_SEAT);
    seats_[seatNumber - 1] = {};
    pushAction(RoomAction::OPENED, 0, seatNumber);
}

// Closing an occupied seat takes two requests. The first sends the guest away and leaves the seat
// open but reserved, and the second closes it.
void Room::closeSeat(int seatNumber) {
    refuseIf(isFighting_, FIGHTING_REFUSAL);
    refuseIf(!isValidSeatNumber(seatNumber) || seatNumber == seatNumberOf(owner_) ||
                 guestSeat().id == CLOSED || guestSeat().id == game::MILITIA_ID,
             NO_SUCH_SEAT);
    if (guestSeat().id != OPEN) {
        leave(guestSeat().id);
        // The owner now waits for another player, so simulated players should not take the seat at once.
        return reserveSeat();
    }
    seats_[seatNumber - 1].id = CLOSED;
    pushAction(RoomAction::CLOSED, 0, seatNumber);
}

void Room::markBattleBegun() {
    isFighting_ = true;
    pushAction(RoomAction::STARTED);
}

void Room::markBattleEnded() {
    // Has to come before cancelGuestReadiness(), because setReady() refuses every change during a
    // battle.
    isFighting_ = false;
    ++battleCount_;
    battleEndedAt = RealTime::now();
    cancelGuestReadiness();
    pushAction(RoomAction::IDLE);
}

void Room::cancelGuestReadiness() {
    // Passes over open and closed seats and the militia, which stays ready for the next battle.
    if (guestSeat().id > game::MILITIA_ID)
        setReady(guestSeat().id, false);
}

}  // namespace localserver
