// The requests for the encounter arena: its hall and rooms, the rankings, and the medal shop. The rules are
// in localserver/arena. Once a minute, the server also gives the rewards for rankings that have ended, and
// new titles if a new week has begun.
#include "engine/core/RandomGenerator.h"
#include "game/net/cmd/ArenaCmd.h"
#include "game/net/cmd/ArenaInfoCmd.h"
#include "game/records/room/RoomInviteVO.h"
#include "localserver/arena/ArenaRankings.h"
#include "localserver/arena/Matchmaker.h"
#include "localserver/arena/Merits.h"
#include "localserver/arena/Titles.h"
#include "localserver/people/Invitations.h"
#include "localserver/people/PersonSet.h"
#include "localserver/player/Goods.h"
#include "localserver/rooms/RoomRequests.h"
#include "localserver/rooms/SimulatedPartners.h"

namespace localserver {

using game::ArenaCmd;

namespace {

constexpr double MATCHING_INTERVAL_SECONDS = 0.5;
// SIMULATED_ROOMS is the number of rooms in the hall that belong to simulated players. The hall counts the
// player's fights of today up to DAILY_FIGHTS_GOAL, but he can fight more often.
constexpr int SIMULATED_ROOMS = 6, DAILY_FIGHTS_GOAL = 10;
constexpr const char* NO_ARENA_ROOM_MESSAGE = "该房间不存在！";
/// A room has two seats, so each side has at most two players.
constexpr int MAX_PLAYERS_PER_SIDE = 2;
constexpr const char* FOUR_VERSUS_FOUR_CLOSED_MESSAGE = "4V4模式即将开放，敬请期待";

constexpr Goods MEDAL_GOODS[] = {{Card::GUAN_YU, 12000},          {Card::ZHAO_YUN, 12000},
                                 {Card::ZHANG_FEI, 4800},         {Card::HUANG_ZHONG, 3000},
                                 {Card::MA_CHAO, 3000},           {Card::HARPIST, 900},
                                 {Card::JIANG_WEI, 3000},         {Card::GAN_NING, 3000},
                                 {Card::XIAHOU_DUN, 3000},        {Card::YAN_LIANG, 3000},
                                 {Card::WEN_CHOU, 3000},          {Card::ZHANG_XIU, 3000},
                                 {Card::CAVALRY_RAID, 900},       {Card::PURIFICATION, 900},
                                 {Card::CHAIN_PLOT, 900},         {Item::RATION, 60},
                                 {Item::EXPERIENCE_PACK, 300},    {Item::GOLD_PACK_TICKET, 450},
                                 {Item::SILVER_PACK_TICKET, 200}, {Item::MEDIUM_RED_ENVELOPE, 150},
                                 {Item::SOUL_CORE, 600}};

// Returns the simulated players who are free for the arena, in a random order.
std::vector<const SimulatedPlayer*> idleArenaPlayers(Rooms& rooms) {
    return idleSimulatedPlayers(
        rooms, [&](int person) { return refusalToEnterArena(rooms.server, person).empty(); });
}

// Opens rooms of simulated players until the hall has enough of them. While the arena is open, every second
// room is full and marked as fighting.
void fillHall(Rooms& rooms) {
    const auto isSimulated = [](const Ref<ArenaRoom>& room) { return room->players().empty(); };
    for (auto count = std::ranges::count_if(rooms.all<ArenaRoom>(), isSimulated); count < SIMULATED_ROOMS;
         ++count) {
        const auto idle = idleArenaPlayers(rooms);
        if (idle.size() < 2)
            return;
        const Ref<ArenaRoom> room = rooms.create<ArenaRoom>(idle[0]->id, 2);
        if (count % 2 && isArenaOpen(rooms.server)) {
            rooms.join(*room, idle[1]->id);
            room->markOpponentsFound();
        }
    }
}

Value openArenaHall(Server& server, Player& player) {
    Rooms& rooms = Rooms::of(server);
    fillHall(rooms);
    Value roomList = Value::array();
    // Rooms with real players come first.
    for (const bool hasPlayers : {true, false})
        for (const auto& room : rooms.all<ArenaRoom>())
            if (room->players().empty() != hasPlayers)
                roomList.append(room->hallEntry());
    return {{"page", 1},
            {"curActiveNum", std::min(Merits(server, player).fightsToday(), DAILY_FIGHTS_GOAL)},
            {"maxActiveNum", DAILY_FIGHTS_GOAL},
            {"roomList", roomList}};
}

Value makeArenaRoom(Server& server, Player& player, const Value& request) {
    Battle::refuseUnlessReady(player);
    const std::string password = request["room_pass"].toText();
    refuseIf(password.size() > 4, "密码最多四位");
    refuseIf(request["match"].toInt() > MAX_PLAYERS_PER_SIDE, FOUR_VERSUS_FOUR_CLOSED_MESSAGE);
    return Rooms::of(server)
        .create<ArenaRoom>(player.id, request["match"].toInt(), password)
        ->roomReply(player.id);
}

/// Returns a public room with a free seat, or null. Prefers rooms with real players.
Ref<ArenaRoom> findOpenRoom(Rooms& rooms) {
    for (const bool hasPlayers : {true, false})
        for (const auto& room : rooms.all<ArenaRoom>())
            if (room->players().empty() != hasPlayers && room->isPublic() && !room->isBusy() &&
                room->guestSeat().id == Room::OPEN)
                return room;
    return nullptr;
}

// Joins the room with this `room_id` or, if `is_quick` is 1, a public room with a free seat. A request
// without these two fields asks for the room in which the player already is.
Value joinArenaRoom(Server& server, Player& player, const Value& request) {
    Rooms& rooms = Rooms::of(server);
    const bool isQuick = request["is_quick"].toInt() == 1;
    refuseIf(isQuick && request["match"].toInt() > MAX_PLAYERS_PER_SIDE, FOUR_VERSUS_FOUR_CLOSED_MESSAGE);
    if (isQuick)
        fillHall(rooms);
    const Ref<ArenaRoom> room = isQuick                  ? findOpenRoom(rooms)
                                : request.has("room_id") ? rooms.byId<ArenaRoom>(request["room_id"].toInt())
                                                         : rooms.roomOf<ArenaRoom>(player.id);
    refuseIf(!room, isQuick ? "现在没有空位，请创建房间" : NO_ARENA_ROOM_MESSAGE);
    const bool isLocked = !room->isPublic() && !room->seatNumberOf(player.id);
    const std::string password = request["room_pass"].toText();
    // A player who chooses the room in the hall has not been asked for a password.
    refuseIf(isLocked && password.empty(), "进入该房间需要密码");
    refuseIf(isLocked && password != room->password, "房间密码错误");
    rooms.join(*room, player.id);
    return room->roomReply(player.id);
}

// Starts the search for opponents. Only the owner of the room can do this.
void startSearch(Server& server, Player& player, const Value& request) {
    const Ref<ArenaRoom> room = Rooms::of(server).roomOf<ArenaRoom>(player.id);
    refuseIf(!room || room->id != request["room_id"].toInt() || room->owner() != player.id,
             NO_ARENA_ROOM_MESSAGE);
    Battle::refuseUnlessReady(player);
    room->startOrSearch();
}

void cancelSearch(Room& room, Player&, const Value&) {
    refuseIf(room.isFighting(), "战斗已经开始");
    static_cast<ArenaRoom&>(room).endSearch();
}

void inviteToArena(Room& room, Player& player, const Value& request) {
    const int id = request["invite_id"].toInt();
    refuseIfAny(refusalToEnterArena(room.server, id));
    inviteToRoom(room, player, id, game::RoomInviteVO::ENCOUNTER, static_cast<ArenaRoom&>(room).password);
}

// Lists a few players whom the player can invite, his friends first.
Value arenaInviteList(Server& server, Player& player) {
    constexpr std::size_t MAX_ROWS = 8;
    Rooms& rooms = Rooms::of(server);
    std::vector<Value> rows;
    for (const Ref<Player>& realPlayer : server.players.all())
        if (realPlayer->isOnline() && !rooms.roomOf(realPlayer->id) &&
            realPlayer->number("level") >= MIN_ARENA_LEVEL)
            rows.push_back(invitationFrom(*realPlayer));
    for (const SimulatedPlayer* simulatedPlayer : idleArenaPlayers(rooms))
        rows.push_back(invitationFrom(*simulatedPlayer));
    const PersonSet friends = friendList(player);
    std::ranges::stable_partition(rows, [&](const Value& row) { return friends.has(row["userId"].toInt()); });
    rows.resize(std::min(rows.size(), MAX_ROWS));
    return {{"inviteList", Value::array(std::move(rows))}};
}

Value medalShopReply(Player& player) {
    Value goodsList = Value::array();
    for (const Goods& goods : MEDAL_GOODS)
        goodsList.append(shopEntryOf(goods));
    return successReply({{"medal", player.number("medal")}, {"shopListVO", goodsList}});
}

Value buyMedalItem(Player& player, const Value& request) {
    const auto goods = std::ranges::find_if(MEDAL_GOODS, [&](const Goods& candidate) {
        return candidate.id == request["item_id"].toInt() && candidate.kind == request["shop_type"].toInt();
    });
    refuseIf(goods == std::end(MEDAL_GOODS), NOT_SOLD_MESSAGE);
    return sell(player, *goods, request["num"].toInt(), "medal");
}

}  // namespace

void arena(Server& server) {
    const auto matchmaker = make<Matchmaker>(server);
    server.on(ArenaCmd::ARENA_MAKE_ROOM, makeArenaRoom);
    server.on(ArenaCmd::ARENA_JOIN_ROOM, joinArenaRoom);
    server.on(ArenaCmd::ARENA_MATCH_ROOM, startSearch);
    registerSeatRequests(server, ArenaCmd::DEST);
    registerRequest(server, {ArenaCmd::ARENA_CANCEL_MATCH, cancelSearch, true});
    registerRequest(server, {ArenaCmd::ARENA_INVITE_USER, inviteToArena});
    server.on(ArenaCmd::ARENA_OPEN_HALL, openArenaHall);
    server.on(ArenaCmd::ARENA_INVITE_LIST, arenaInviteList);
    server.on(ArenaCmd::SHADOW_BATTLE_START, [matchmaker](Player& player, const Value& request) {
        return matchmaker->fightShadow(player, request);
    });

    server.on(ArenaCmd::ARENA_RANK_SHOW, rankingReply, "type");
    server.on(ArenaCmd::SPORT_AWARD, rewardsOfPeriods);
    server.on(ArenaCmd::GET_RANK_AWARD, rewardsForRank);
    server.on(game::ArenaInfoCmd::ARENA_INFO_CHECK_SPORT, statisticsOf);
    server.on(ArenaCmd::OPEN_MEDAL_SHOP, medalShopReply);
    server.on(ArenaCmd::BUY_MEDAL_ITEM, buyMedalItem);

    server.on.onEnter([&server](Player& player) { Merits(server, player).recordVisit(); });
    server.callEvery(MATCHING_INTERVAL_SECONDS, [matchmaker] { matchmaker->updateSearches(); });
    server.callEvery(60, [&server] {
        for (const Ref<Player>& player : server.players.all()) {
            Merits merits(server, *player);
            player->isOnline() ? merits.recordVisit() : merits.rewardEndedPeriods();
        }
        giveWeeklyTitles(server);
    });
}

}  // namespace localserver
