/*
 * Adapts the general room to dungeons and treasure maps: who may enter, who sits on the second
 * seat, and what the client sees. refusalToEnter() holds the conditions on table, level and daily
 * runs, and is asked on entering, on changing the dungeon and before a battle. The dungeon decides
 * whether the militia is present, so updateMilitia() has to run after each change of `dungeon_`.
 */
#include "localserver/rooms/DungeonRoom.h"

#include "game/manager/DataManager.h"
#include "game/net/cmd/CopyCmd.h"
#include "game/records/copy/CopyData.h"
#include "game/records/copy/DungeonRules.h"
#include "localserver/rooms/DungeonBattle.h"
#include "localserver/rooms/DungeonRewards.h"

namespace localserver {

using game::CopyCmd;
using game::DataManager;

namespace {

constexpr const char* NO_SUCH_ROOM = "该房间或副本不存在！";

}  // namespace

std::string refusalToEnter(Server& server, int person, int dungeon) {
    const auto& table = game::isTreasureCave(dungeon) ? DataManager::treasureMap : DataManager::copyMap;
    const auto found = table.find(dungeon);
    if (found == table.end())
        return NO_SUCH_ROOM;
    // The level comes from the profile, so this check covers simulated players as well.
    if (profileOf(server, person)["level"].toInt() < found->second->level)
        return "等级不足，该副本需要" + std::to_string(found->second->level) + "级";
    const Ref<Player> player = server.players.byId(person);
    // The daily limit binds real players in dungeons. Simulated players have no count, and
    // treasure maps are not counted.
    if (player && !game::isTreasureCave(dungeon) && runsToday(server, *player) >= MAX_RUNS_PER_DAY)
        return "今日副本次数已用完";
    return "";
}

DungeonRoom::DungeonRoom(Server& server, int id, int owner, int dungeon)
    : Room(server, id, owner, {CopyCmd::DEST, CopyCmd::COPY_PUSH_ACTION}), dungeon_(dungeon) {
    updateMilitia();
}

void DungeonRoom::updateMilitia() {
    // Rewrites both seats, because the owner may have moved to the second one. The militia is
    // ready from the start, so the owner need not wait for it.
    if (dungeon_ == game::FIRST_DUNGEON_ID)
        seats_ = {Seat{owner_}, Seat{game::MILITIA_ID, true}};
    else if (seats_[1].id == game::MILITIA_ID)
        seats_[1] = {};
}

void DungeonRoom::startOrSearch() {
    startDungeonBattle(*this);
}

bool DungeonRoom::isPublic() const {
    return !game::isTreasureCave(dungeon_);
}

std::string DungeonRoom::refusalFor(int person) const {
    // Somebody without an invitation gets the same answer as for a room that does not exist.
    // People already seated pass this check.
    if (!isPublic() && !seatNumberOf(person) && !invitedPeople.contains(person))
        return NO_SUCH_ROOM;
    return refusalToEnter(server, person, dungeon_);
}

Ref<game::RoomSmallUnitVO> DungeonRoom::describeSeat(const Seat& seat) const {
    const auto unit = Room::describeSeat(seat);
    unit->maxActiveNum = MAX_RUNS_PER_DAY;
    if (const Ref<Player> player = server.players.byId(seat.id)) {
        // Treasure maps show no used runs, so the number of free flips is the one for 0 runs.
        unit->curActiveNum = game::isTreasureCave(dungeon_) ? 0 : runsToday(server, *player);
        unit->curJingNum = game::freeFlipCount(unit->curActiveNum);
    }
    return unit;
}

Value DungeonRoom::roomReply(int viewer) const {
    Value reply = Room::roomReply(viewer);
    reply["smallRoom"].set("copyId", dungeon_);
    reply.set("award", possibleTreasures(dungeon_));
    return reply;
}

Value DungeonRoom::hallEntry() const {
    Value entry = Room::hallEntry();
    entry.set("roomType", "copy");
    entry.set("copyId", dungeon_);
    return entry;
}

// All refusals come before the first change, so a refused request leaves the room as it was. A
// guest other than the militia must meet the conditions too, and he rules out the first dungeon,
// where updateMilitia() would overwrite his seat.
void DungeonRoom::changeDungeon(int dungeon) {
    refuseIf(isFighting(), "房间正在战斗中");
    refuseIf(game::isTreasureCave(dungeon) || game::isTreasureCave(dungeon_), "寻宝房间不能更换副本");
    refuseIfAny(refusalToEnter(server, owner_, dungeon));
    if (guestSeat().id > game::MILITIA_ID) {
        refuseIf(dungeon == game::FIRST_DUNGEON_ID, game::REAL_PARTNER_REFUSAL);
        const std::string refusal = refusalToEnter(server, guestSeat().id, dungeon);
        refuseIf(!refusal.empty(), "队友" + refusal);
    }
    dungeon_ = dungeon;
    updateMilitia();
    // The guest has only agreed to fight in the other dungeon.
    cancelGuestReadiness();
    // The id of the new dungeon travels in the field `pos`.
    pushAction(game::RoomAction::DUNGEON_CHANGED, 0, dungeon);
}

}  // namespace localserver
