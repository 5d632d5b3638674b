// The requests for the encounter arena: its hall and rooms, the rankings, and the medal shop. The rules are
// in localserver/arena.
#include "engine/core/Chance.h"
#include "game/net/cmd/ArenaCmd.h"
#include "game/net/cmd/ArenaInfoCmd.h"
#include "game/records/room/RoomInviteVO.h"
#include "localserver/arena/Boards.h"
#include "localserver/arena/Matches.h"
#include "localserver/arena/Merits.h"
#include "localserver/arena/Titles.h"
#include "localserver/people/Invitations.h"
#include "localserver/people/People.h"
#include "localserver/player/Goods.h"
#include "localserver/rooms/Partners.h"
#include "localserver/rooms/Wishes.h"

namespace localserver {

using Cmd = game::ArenaCmd;

namespace {

constexpr double PULSE_SECONDS = 0.5;
// The number of rooms in the hall that belong to simulated players. The client shows the player's fights of
// today beside DAILY_FIGHTS_GOAL, but he may fight more often.
constexpr int HALL_ROOMS = 6, ACTIVE_FIGHTS = 10;
constexpr const char* NO_ROOM = "该房间不存在！";
/// A room has two seats, so each side has at most two players.
constexpr int MOST_ON_A_SIDE = 2;
constexpr const char* TOO_MANY = "4V4模式即将开放，敬请期待";

constexpr Goods SHELF[] = {{CARD, 141, 12000},   {CARD, 131, 12000},   {CARD, 121, 4800},
                           {CARD, 91, 3000},     {CARD, 71, 3000},     {CARD, 61, 900},
                           {CARD, 111, 3000},    {CARD, 268, 3000},    {CARD, 485, 3000},
                           {CARD, 682, 3000},    {CARD, 692, 3000},    {CARD, 1471, 3000},
                           {CARD, 11031, 900},   {CARD, 12031, 900},   {CARD, 13031, 900},
                           {ITEM, 1111071, 60},  {ITEM, 1111089, 300}, {ITEM, 1111078, 450},
                           {ITEM, 1111068, 200}, {ITEM, 1111083, 150}, {ITEM, 1111063, 600}};

// Returns the simulated players who are free for the arena, in a random order.
std::vector<const Other*> idleOthers(Rooms& rooms) {
    return idleOthers(rooms, [&](int person) { return refusalToFight(rooms.server, person); });
}

// Opens rooms of simulated players until the hall has enough of them. In every second room, a fight begins at
// once.
void fillHall(Rooms& rooms) {
    const auto isTheirs = [](const Ref<ArenaRoom>& room) { return room->players().empty(); };
    for (auto count = std::ranges::count_if(rooms.all<ArenaRoom>(), isTheirs); count < HALL_ROOMS; ++count) {
        const auto idle = idleOthers(rooms);
        if (idle.size() < 2)
            return;
        const Ref<ArenaRoom> room = rooms.create<ArenaRoom>(idle[0]->id, 2);
        if (count % 2 && rooms.join(*room, idle[1]->id).empty())
            room->beginFight();
    }
}

Value hall(Server& server, Player& player) {
    Rooms& rooms = Rooms::of(server);
    fillHall(rooms);
    Value list = Value::array();
    // Rooms with real players come first.
    for (const bool hasPlayers : {true, false})
        for (const auto& room : rooms.all<ArenaRoom>())
            if (room->players().empty() != hasPlayers)
                list.append(room->listing());
    return Value::object({{"page", 1},
                          {"curActiveNum", Merits(server, player).fightsToday()},
                          {"maxActiveNum", ACTIVE_FIGHTS},
                          {"roomList", list}});
}

Value makeRoom(Server& server, Player& player, const Value& request) {
    if (const Value refusal = Battle::refusalFor(player); !refusal.isNone())
        return refusal;
    const std::string password = request["room_pass"].toText();
    if (password.size() > 4)
        return refused("密码最多四位");
    if (request["match"].toInt() > MOST_ON_A_SIDE)
        return refused(TOO_MANY);
    return Rooms::of(server)
        .create<ArenaRoom>(player.id, request["match"].toInt(), password)
        ->describe(player.id);
}

/// Returns a public room with a free seat, or null. Prefers rooms with real players.
Ref<ArenaRoom> anyRoom(Rooms& rooms) {
    for (const bool hasPlayers : {true, false})
        for (const auto& room : rooms.all<ArenaRoom>())
            if (room->players().empty() != hasPlayers && room->isPublic() && !room->isBusy() &&
                room->guest().id == Room::OPEN)
                return room;
    return nullptr;
}

// Joins the room with this `room_id` or, if `is_quick` is 1, any room with a free seat. A request without
// both is about the room in which the player already is.
Value joinRoom(Server& server, Player& player, const Value& request) {
    Rooms& rooms = Rooms::of(server);
    const bool isQuick = request["is_quick"].toInt() == 1;
    if (isQuick && request["match"].toInt() > MOST_ON_A_SIDE)
        return refused(TOO_MANY);
    if (isQuick)
        fillHall(rooms);
    const Ref<ArenaRoom> room = isQuick                  ? anyRoom(rooms)
                                : request.has("room_id") ? rooms.byId<ArenaRoom>(request["room_id"].toInt())
                                                         : rooms.roomOf<ArenaRoom>(player.id);
    if (!room)
        return refused(isQuick ? "现在没有空位，请创建房间" : NO_ROOM);
    if (!room->posOf(player.id) && !isQuick && room->password != request["room_pass"].toText())
        return refused("房间密码错误");
    const Refusal refusal = rooms.join(*room, player.id);
    return refusal.empty() ? room->describe(player.id) : refused(refusal);
}

// Starts the search for opponents, if the player owns the room. The search is refused if he is in a battle or
// has no cards to fight with.
Value startSearch(Server& server, Player& player, const Value& request) {
    const Ref<ArenaRoom> room = Rooms::of(server).roomOf<ArenaRoom>(player.id);
    if (!room || room->id != request["room_id"].toInt() || room->owner() != player.id)
        return result(0, NO_ROOM);
    if (const Value refusal = Battle::refusalFor(player); !refusal.isNone())
        return refusal;
    const Refusal refusal = room->start();
    return result(refusal.empty(), refusal);
}

Refusal cancelSearch(Room& anyRoom, Player&, const Value&) {
    auto& room = static_cast<ArenaRoom&>(anyRoom);
    if (room.isFighting())
        return "战斗已经开始";
    room.endSearch();
    return "";
}

Refusal inviteInto(Room& anyRoom, Player& player, const Value& request) {
    const int id = request["invite_id"].toInt();
    if (const Refusal refusal = refusalToFight(anyRoom.server, id); !refusal.empty())
        return refusal;
    return askToJoin(anyRoom, player, id, game::RoomInviteVO::ENCOUNTER,
                     static_cast<ArenaRoom&>(anyRoom).password);
}

// Lists a few players whom the player can invite, his friends first.
Value inviteList(Server& server, Player& player) {
    constexpr std::size_t BATCH = 8;
    Rooms& rooms = Rooms::of(server);
    std::vector<Value> rows;
    for (const Ref<Player>& real : server.players.all())
        if (real->isOnline() && !rooms.roomOf(real->id) && real->number("level") >= ARENA_LEVEL)
            rows.push_back(invitationFrom(*real));
    for (const Other* other : idleOthers(rooms))
        rows.push_back(invitationFrom(*other));
    const People friends = friendList(player);
    std::ranges::stable_partition(rows, [&](const Value& row) { return friends.has(row["userId"].toInt()); });
    rows.resize(std::min(rows.size(), BATCH));
    return Value::object({{"inviteList", Value::array(std::move(rows))}});
}

Value shop(Player& player) {
    Value list = Value::array();
    for (const Goods& goods : SHELF)
        list.append(offerOf(goods));
    return done({{"medal", player.number("medal")}, {"shopListVO", list}});
}

Value buy(Player& player, const Value& request) {
    const auto goods = std::ranges::find_if(SHELF, [&](const Goods& one) {
        return one.id == request["item_id"].toInt() && one.kind == request["shop_type"].toInt();
    });
    return goods == std::end(SHELF) ? result(0, NOT_SOLD)
                                    : sell(player, *goods, request["num"].toInt(), "medal");
}

}  // namespace

void arena(Server& server) {
    const auto matches = make<Matches>(server);
    const std::pair<int, Value (*)(Server&, Player&, const Value&)> requests[] = {
        {Cmd::ARENA_MAKE_ROOM, makeRoom},
        {Cmd::ARENA_JOIN_ROOM, joinRoom},
        {Cmd::ARENA_MATCH_ROOM, startSearch}};
    for (const auto& [cmd, answer] : requests)
        server.on(Cmd::DEST, cmd, [&server, answer = answer](Player& player, const Value& request) {
            return answer(server, player, request);
        });
    grantSeats(server, Cmd::DEST);
    grant(server, Cmd::DEST, {Cmd::ARENA_CANCEL_MATCH, cancelSearch, true});
    grant(server, Cmd::DEST, {Cmd::ARENA_INVITE_USER, inviteInto});
    server.on(Cmd::DEST, Cmd::ARENA_OPEN_HALL, [&server](Player& player) { return hall(server, player); });
    server.on(Cmd::DEST, Cmd::ARENA_INVITE_LIST,
              [&server](Player& player) { return inviteList(server, player); });
    server.on(Cmd::DEST, Cmd::SHADOW_BATTLE_START, [matches](Player& player, const Value& request) {
        return matches->challenge(player, request);
    });

    server.on(Cmd::DEST, Cmd::ARENA_RANK_SHOW, [&server](Player& player, const Value& request) {
        return boardFor(server, player, request["type"].toInt());
    });
    server.on(Cmd::DEST, Cmd::SPORT_AWARD, [&server] { return payOfPeriods(server); });
    server.on(Cmd::DEST, Cmd::GET_RANK_AWARD, [&server](Player& player) { return payFor(server, player); });
    server.on(Cmd::DEST, game::ArenaInfoCmd::ARENA_INFO_CHECK_SPORT,
              [&server](Player& player) { return sheetOf(server, player); });
    server.on(Cmd::DEST, Cmd::OPEN_MEDAL_SHOP, shop);
    server.on(Cmd::DEST, Cmd::BUY_MEDAL_ITEM, buy);

    server.on.enter([&server](Player& player) { Merits(server, player).greet(); });
    server.every(PULSE_SECONDS, [matches] { matches->pair(); });
    server.every(60, [&server] {
        for (const Ref<Player>& player : server.players.all())
            Merits(server, *player).settle();
        grantTitles(server);
    });
}

}  // namespace localserver
