#include "localserver/arena/ArenaRoom.h"

#include "game/net/cmd/ArenaCmd.h"
#include "localserver/arena/Merits.h"
#include "localserver/battle/Battle.h"

namespace localserver {

using game::ArenaCmd;

namespace {

std::string hour(int minutes) {
    return (minutes < 600 ? "0" : "") + std::to_string(minutes / 60) + ":00";
}

}  // namespace

Refusal refusalToFight(Server& server, int person) {
    return profileOf(server, person)["level"].toInt() < ARENA_LEVEL ? "对方等级不足" : "";
}

ArenaRoom::ArenaRoom(Server& server, int id, int owner, int match, std::string password)
    : Room(server, id, owner, {ArenaCmd::DEST, ArenaCmd::PUSHDEST, ArenaCmd::ARENA_PUSH_ACTION}),
      password(std::move(password)) {
    if (match == 1)
        places[1].id = CLOSED;
}

double ArenaRoom::searchedFor() const {
    return searching ? (RealTime::now() - searchingSince) / 1000 : 0;
}

Refusal ArenaRoom::start() {
    if (isBusy())
        return "已经在寻找对手了";
    if (!isArenaOpen(server))
        return "遭遇战的开放时间是" + hour(ARENA_OPENS) + "到" + hour(ARENA_CLOSES);
    if (waitsForGuest())
        return "队友还没有准备";
    for (const Ref<Player>& player : players())
        if (player->id != owner() && !Battle::refusalFor(*player).isNone())
            return "队友现在无法出战";
    searching = true;
    searchingSince = RealTime::now();
    tell(game::RoomAction::STARTED);
    return "";
}

// The guest has to get ready again before the next search.
void ArenaRoom::endSearch() {
    if (!std::exchange(searching, false))
        return;
    setReady(guest().id, false);
    tell(game::RoomAction::IDLE);
}

void ArenaRoom::beginFight() {
    searching = false;
    beginBattle();
}

void ArenaRoom::leave(int person, bool isTold) {
    endSearch();
    Room::leave(person, isTold);
}

Ref<game::RoomSmallUnitVO> ArenaRoom::describe(const Seat& seat) const {
    const auto unit = Room::describe(seat);
    if (const Ref<Player> player = server.players.byId(seat.id)) {
        unit->curActiveNum = std::max(0, FIGHTS_FOR_A_GIFT - Merits(server, *player).fightsToday());
        unit->maxActiveNum = FIGHTS_FOR_A_GIFT;
    }
    return unit;
}

Value ArenaRoom::describe(int viewer) const {
    Value reply = Room::describe(viewer);
    reply["smallRoom"].set("hasPassward", password.empty() ? 0 : 1);
    reply["smallRoom"].set("starttime", hour(ARENA_OPENS));
    reply["smallRoom"].set("enttime", hour(ARENA_CLOSES));
    return reply;
}

Value ArenaRoom::listing() const {
    Value tile = Room::listing();
    tile.set("roomType", "arena");
    tile.set("hasPassward", password.empty() ? 0 : 1);
    return tile;
}

}  // namespace localserver
