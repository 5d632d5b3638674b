/*
 * Adds the search for opponents to an ordinary room. The search is a flag with a start time:
 * startOrSearch() sets both, and endSearch() or markOpponentsFound() clears the flag. While it is
 * set, the room counts as busy and refuses newcomers. Choosing the opponents is left to the caller
 * of markOpponentsFound().
 */
#include "localserver/arena/ArenaRoom.h"

#include "game/net/cmd/ArenaCmd.h"
#include "localserver/arena/Merits.h"
#include "localserver/battle/Battle.h"

namespace localserver {

using game::ArenaCmd;

namespace {

// Works for full hours only: 480 gives "08:00" and 1440 gives "24:00", but 510 would also give
// "08:00".
std::string openingTimeText(int minutes) {
    return (minutes < 600 ? "0" : "") + std::to_string(minutes / 60) + ":00";
}

}  // namespace

std::string refusalToEnterArena(Server& server, int person) {
    return profileOf(server, person)["level"].toInt() < MIN_ARENA_LEVEL ? "对方等级不足" : "";
}

ArenaRoom::ArenaRoom(Server& server, int id, int owner, int openSeats, std::string password)
    : Room(server, id, owner, {ArenaCmd::DEST, ArenaCmd::ARENA_PUSH_ACTION}), password(std::move(password)) {
    // Seat 1 is the one beside the owner. CLOSED stands in the place of a person's id.
    if (openSeats == 1)
        seats_[1].id = CLOSED;
}

double ArenaRoom::searchSeconds() const {
    // `searchingSince` keeps its old value after a search, so the flag has to be asked first. The
    // clock counts milliseconds.
    return isSearching_ ? (RealTime::now() - searchingSince) / 1000 : 0;
}

void ArenaRoom::startOrSearch() {
    // All refusals come before the first change, so a refused request leaves the room as it was.
    refuseIf(isBusy(), "已经在寻找对手了");
    refuseIf(!isArenaOpen(server), "遭遇战的开放时间是" + openingTimeText(ARENA_OPENING_MINUTE) + "到" +
                                       openingTimeText(ARENA_CLOSING_MINUTE));
    refuseIf(isWaitingForGuest(), "队友还没有准备");
    for (const Ref<Player>& player : players())
        refuseIf(player->id != owner() && !Battle::canFight(*player), "队友现在无法出战");
    isSearching_ = true;
    searchingSince = RealTime::now();
    pushAction(game::RoomAction::STARTED);
}

void ArenaRoom::endSearch() {
    // Without a running search, nothing is pushed and the guest stays ready. leave() relies on
    // this, because it calls endSearch() in every case.
    if (!std::exchange(isSearching_, false))
        return;
    cancelGuestReadiness();
    pushAction(game::RoomAction::IDLE);
}

void ArenaRoom::markOpponentsFound() {
    // Unlike endSearch(), this neither cancels the guest's readiness nor pushes IDLE.
    isSearching_ = false;
    markBattleBegun();
}

void ArenaRoom::leave(int person, bool isInformed) {
    // The search has to end while the team is still complete. Otherwise, the room could go on
    // searching with a player missing.
    endSearch();
    Room::leave(person, isInformed);
}

Ref<game::RoomSmallUnitVO> ArenaRoom::describeSeat(const Seat& seat) const {
    const auto unit = Room::describeSeat(seat);
    if (const Ref<Player> player = server.players.byId(seat.id)) {
        // The number counts down to 0 and stays there after further fights. Seats for which no
        // player is found keep the values from Room.
        unit->curActiveNum = std::max(0, FIGHTS_FOR_DAILY_REWARD - Merits(server, *player).fightsToday());
        unit->maxActiveNum = FIGHTS_FOR_DAILY_REWARD;
    }
    return unit;
}

Value ArenaRoom::roomReply(int viewer) const {
    Value reply = Room::roomReply(viewer);
    // Tells only whether there is a password, and not what it is.
    reply["smallRoom"].set("hasPassward", password.empty() ? 0 : 1);
    reply["smallRoom"].set("starttime", openingTimeText(ARENA_OPENING_MINUTE));
    reply["smallRoom"].set("enttime", openingTimeText(ARENA_CLOSING_MINUTE));
    return reply;
}

Value ArenaRoom::hallEntry() const {
    Value entry = Room::hallEntry();
    entry.set("roomType", "arena");
    entry.set("hasPassward", password.empty() ? 0 : 1);
    return entry;
}

}  // namespace localserver
