#include "localserver/rooms/DungeonRoom.h"

#include "game/manager/DataManager.h"
#include "game/net/cmd/CopyCmd.h"
#include "game/records/copy/CopyData.h"
#include "game/records/copy/DungeonRules.h"
#include "localserver/rooms/Expedition.h"
#include "localserver/rooms/Spoils.h"

namespace localserver {

using game::CopyCmd;
using game::DataManager;

namespace {

constexpr const char* NO_SUCH_ROOM = "该房间或副本不存在！";

}  // namespace

Refusal refusalToEnter(Server& server, int person, int dungeon) {
    const auto& table = game::isTreasure(dungeon) ? DataManager::treasureMap : DataManager::copyMap;
    const auto found = table.find(dungeon);
    if (found == table.end())
        return NO_SUCH_ROOM;
    if (profileOf(server, person)["level"].toInt() < found->second->level)
        return "等级不足，该副本需要" + std::to_string(found->second->level) + "级";
    const Ref<Player> player = server.players.byId(person);
    if (player && !game::isTreasure(dungeon) && runsToday(server, *player) >= MOST_RUNS)
        return "今日副本次数已用完";
    return "";
}

DungeonRoom::DungeonRoom(Server& server, int id, int owner, int dungeon)
    : Room(server, id, owner, {CopyCmd::DEST, CopyCmd::PUSHDEST, CopyCmd::COPY_PUSH_ACTION}),
      copyId(dungeon) {
    seatMilitia();
}

void DungeonRoom::seatMilitia() {
    if (copyId == game::FIRST_DUNGEON)
        places = {Seat{ownerId}, Seat{game::MILITIA_ID, true}};
    else if (places[1].id == game::MILITIA_ID)
        places[1] = {};
}

Refusal DungeonRoom::start() {
    return setOut(*this);
}

bool DungeonRoom::isPublic() const {
    return !game::isTreasure(copyId);
}

Refusal DungeonRoom::refusalFor(int person) const {
    if (!isPublic() && !posOf(person) && !invited.contains(person))
        return NO_SUCH_ROOM;
    return refusalToEnter(server, person, copyId);
}

Ref<game::RoomSmallUnitVO> DungeonRoom::describe(const Seat& seat) const {
    const auto unit = Room::describe(seat);
    unit->maxActiveNum = MOST_RUNS;
    if (const Ref<Player> player = server.players.byId(seat.id)) {
        unit->curActiveNum = game::isTreasure(copyId) ? 0 : runsToday(server, *player);
        unit->curJingNum = game::freeFlipsAfter(unit->curActiveNum);
    }
    return unit;
}

Value DungeonRoom::describe(int viewer) const {
    Value reply = Room::describe(viewer);
    reply["smallRoom"].set("copyId", copyId);
    reply.set("award", treasuresOf(copyId));
    return reply;
}

Value DungeonRoom::listing() const {
    Value tile = Room::listing();
    tile.set("roomType", "copy");
    tile.set("copyId", copyId);
    return tile;
}

Refusal DungeonRoom::changeDungeon(int dungeon) {
    if (isFighting())
        return "房间正在战斗中";
    if (game::isTreasure(dungeon) || game::isTreasure(copyId))
        return "寻宝房间不能更换副本";
    if (const Refusal refusal = refusalToEnter(server, ownerId, dungeon); !refusal.empty())
        return refusal;
    if (guest().id > game::MILITIA_ID) {
        if (dungeon == game::FIRST_DUNGEON)
            return game::NO_REAL_PARTNER;
        if (const Refusal refusal = refusalToEnter(server, guest().id, dungeon); !refusal.empty())
            return "队友" + refusal;
    }
    copyId = dungeon;
    seatMilitia();
    tell(game::RoomAction::OTHER_DUNGEON, 0, dungeon);
    return "";
}

}  // namespace localserver
