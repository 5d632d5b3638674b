#include "localserver/rooms/Room.h"

#include "game/net/cmd/RoomCmd.h"
#include "game/records/copy/DungeonRules.h"
#include "game/records/room/RoomSmallJingVO.h"
#include "localserver/people/Invitations.h"
#include "localserver/people/Others.h"
#include "localserver/player/Bag.h"

namespace localserver {

using game::RoomAction;

namespace {

constexpr const char* FIGHTING = "房间正在战斗中";
constexpr const char* NO_SUCH_SEAT = "该位置不可用";
constexpr int WINGS = 10;
constexpr double RESERVED_SECONDS = 120;

}  // namespace

Value profileOf(Server& server, int person) {
    if (const Ref<Player> player = server.players.byId(person))
        return invitationFrom(*player);
    const Other* other = otherById(person);
    return other ? invitationFrom(*other) : Value();
}

Room::Room(Server& server, int id, int owner, Wires wires)
    : server(server), id(id), service(wires.service), ownerId(owner), wires(wires) {
    places[0].id = owner;
}

int Room::posOf(int person) const {
    return places[0].id == person ? 1 : places[1].id == person ? 2 : 0;
}

std::vector<int> Room::people() const {
    std::vector<int> all;
    for (const Seat& seat : places)
        if (seat.id > 0)
            all.push_back(seat.id);
    return all;
}

std::vector<Ref<Player>> Room::players() const {
    std::vector<Ref<Player>> all;
    for (const int person : people())
        if (const Ref<Player> player = server.players.byId(person))
            all.push_back(player);
    return all;
}

double Room::quietSeconds() const {
    return (RealTime::now() - changedAt) / 1000;
}

void Room::reserve() {
    reservedUntil = RealTime::now() + RESERVED_SECONDS * 1000;
}

Ref<game::RoomSmallUnitVO> Room::describe(const Seat& seat) const {
    const auto unit = make<game::RoomSmallUnitVO>(seat.id);
    const Value profile = profileOf(server, seat.id);
    unit->fill(profile);
    unit->userLevel = profile["level"].toInt();
    unit->isOwner = seat.id == ownerId;
    unit->ready = seat.isReady;
    if (const Ref<Player> player = server.players.byId(seat.id))
        unit->onload_item = Bag(*player).worn(WINGS)["item_id"].toInt();
    return unit;
}

Value Room::describe(int viewer) const {
    const bool waits = isBusy() || (viewer == guest().id && guest().isReady);
    const Value room = Value::object(
        {{"roomId", id},
         {"state", waits ? 1 : 0},
         {"userList", Value::array({describe(places[0])->toObject(), describe(places[1])->toObject()})}});
    return done({{"smallRoom", room}});
}

Value Room::listing() const {
    const Value profile = profileOf(server, ownerId);
    return Value::object({{"id", id},
                          {"curNum", people().size()},
                          {"maxNum", guest().id == CLOSED ? 1 : 2},
                          {"ownerName", profile["userName"]},
                          {"ownerLevel", profile["level"]},
                          {"roomStatus", fighting ? "1" : "0"}});
}

void Room::tell(RoomAction::Code action, int person, int pos, int posTarget) {
    changedAt = RealTime::now();
    for (const Ref<Player>& player : players())
        player->push(
            wires.pushes, wires.action,
            Value::object({{"action", action}, {"userId", person}, {"pos", pos}, {"posTarget", posTarget}}));
}

Refusal Room::join(int person) {
    if (fighting)
        return FIGHTING;
    if (guest().id != OPEN)
        return "房间人数已满";
    if (const Refusal refusal = refusalFor(person); !refusal.empty())
        return refusal;
    const auto before = players();
    places[posOf(OPEN) - 1] = {person};
    changedAt = RealTime::now();
    for (const Ref<Player>& player : before)
        player->push(wires.pushes, game::RoomCmd::PUSH_JOIN, describe(player->id));
    return "";
}

void Room::leave(int person, bool isTold) {
    const int pos = posOf(person), other = 3 - pos;
    Seat& stays = places[other - 1];
    if (stays.id == game::MILITIA_ID)
        stays = {};
    const bool isInherited = person == ownerId && stays.id > 0;
    if (!isTold)
        places[pos - 1] = {};
    tell(RoomAction::LEFT, person, pos, isInherited ? other : 0);
    places[pos - 1] = {};
    if (isInherited) {
        ownerId = stays.id;
        stays.isReady = false;
    }
}

Refusal Room::setReady(int person, bool isReady) {
    if (fighting)
        return FIGHTING;
    if (person == ownerId)
        return "房主不需要准备";
    if (std::exchange(places[posOf(person) - 1].isReady, isReady) != isReady)
        tell(isReady ? RoomAction::READY : RoomAction::NOT_READY, person, posOf(person));
    return "";
}

Refusal Room::move(int person, int pos) {
    if (fighting || !isSeat(pos) || places[pos - 1].id != OPEN)
        return NO_SUCH_SEAT;
    const int from = posOf(person);
    std::swap(places[0], places[1]);
    tell(RoomAction::MOVED, person, pos, from);
    return "";
}

Refusal Room::open(int pos) {
    if (fighting || !isSeat(pos) || places[pos - 1].id != CLOSED)
        return NO_SUCH_SEAT;
    places[pos - 1] = {};
    tell(RoomAction::OPENED, 0, pos);
    return "";
}

Refusal Room::close(int pos) {
    if (fighting)
        return FIGHTING;
    if (!isSeat(pos) || pos == posOf(ownerId) || guest().id == CLOSED || guest().id == game::MILITIA_ID)
        return NO_SUCH_SEAT;
    if (guest().id != OPEN) {
        leave(guest().id);
        // The owner now waits for another player, so simulated players should not take the seat at once.
        reserve();
        return "";
    }
    places[pos - 1].id = CLOSED;
    tell(RoomAction::CLOSED, 0, pos);
    return "";
}

void Room::beginBattle() {
    fighting = true;
    tell(RoomAction::STARTED);
}

void Room::endBattle() {
    fighting = false;
    ++battlesFought;
    if (guest().id > game::MILITIA_ID)
        setReady(guest().id, false);
    tell(RoomAction::IDLE);
}

}  // namespace localserver
