#include "localserver/rooms/DungeonBattle.h"

#include "game/manager/DataManager.h"
#include "game/records/copy/CopyData.h"
#include "game/records/copy/DungeonRules.h"
#include "localserver/battle/Battle.h"
#include "localserver/rooms/CardDraw.h"
#include "localserver/rooms/DungeonRewards.h"
#include "localserver/rooms/Rooms.h"

namespace localserver {

using game::DataManager;
using game::isTreasureCave;

namespace {

constexpr SideNumber PARTY_SIDE = 1;

void refuseUnlessComplete(const DungeonRoom& room) {
    refuseIf(room.isFighting(), "房间正在战斗中");
    // A closed seat means that the owner wants to fight alone. While it is open, he has to wait for a
    // partner.
    refuseIf(room.guestSeat().id == Room::OPEN, "请先邀请一位队友");
    refuseIf(room.guestSeat().id != Room::CLOSED && !room.guestSeat().isReady, "队友还没有准备");
    for (const Ref<Player>& player : room.players()) {
        const bool isOwner = player->id == room.owner();
        const std::string refusal = refusalToEnter(room.server, player->id, room.dungeon());
        refuseIf(!refusal.empty(), (isOwner ? "" : "队友") + refusal);
        if (isOwner)
            Battle::refuseUnlessReady(*player);
        refuseIf(!Battle::canFight(*player), "队友现在无法出战");
        refuseIf(isOwner && isTreasureCave(room.dungeon()) && player->itemCount(Item::TREASURE_MAP) < 1,
                 "没有藏宝图");
    }
}

Fighter dungeonFighterFor(Server& server, int person) {
    if (const Ref<Player> player = server.players.byId(person))
        return fighterOf(*player);
    const SimulatedPlayer* simulated = simulatedPlayerById(person);
    return simulated ? simulatedFighter(*simulated) : simulatedFighter("义军", game::MILITIA_LEVEL);
}

// The people who began the battle. If a player leaves before the end, his partner still gets the reward for a
// team.
struct Party {
    /// The owner of the room.
    int leader;
    /// Two people fight, real or simulated. The militia, which helps in the first dungeon, does not count.
    bool isTeam;
};

void takeMapFromLeader(Player& player, const Party& party) {
    if (player.id == party.leader)
        player.addItem(Item::TREASURE_MAP, -1);
}

void giveRewards(const DungeonRoom& room, const Party& party) {
    Server& server = room.server;
    const int dungeon = room.dungeon();
    if (isTreasureCave(dungeon)) {
        for (const Ref<Player>& player : room.players()) {
            takeMapFromLeader(*player, party);
            rewardTreasure(server, *player, dungeon, party.isTeam);
        }
        return;
    }
    CardDeal deal{.drops = DataManager::copyMap.at(dungeon)->rewards,
                  .extraSilver = party.isTeam ? teamSilverOf(dungeon) : 0};
    for (const int person : room.people()) {
        const Ref<Player> player = server.players.byId(person);
        if (person != game::MILITIA_ID)
            deal.recipients.push_back({person, game::freeFlipCount(player ? runsToday(server, *player) : 0)});
        if (player)
            rewardDungeon(server, *player, dungeon, party.isTeam);
    }
    dealCards(server, deal);
}

}  // namespace

Fighter guardianOf(int dungeon) {
    const auto row = (isTreasureCave(dungeon) ? DataManager::treasureMap : DataManager::copyMap).at(dungeon);
    Fighter guardian = simulatedFighter(row->name + "守将", guardianLevel(dungeon));
    guardian.hp *= 2;
    guardian.picture = std::to_string(dungeon);
    return guardian;
}

void startDungeonBattle(DungeonRoom& room) {
    refuseUnlessComplete(room);
    const bool isCave = isTreasureCave(room.dungeon());
    BattlePlan plan{
        .key = isCave ? "BTSTOREBOX" : "BTFUBEN",
        .attackers = {},
        .defenders = {guardianOf(room.dungeon())},
        .scene = isCave ? game::TREASURE_CAVE_BACKGROUND : DataManager::copyMap.at(room.dungeon())->bgIcon,
        .fightFlag = isCave ? game::UserData::TREASURE_CAVE_BATTLE : game::UserData::DUNGEON_BATTLE};
    for (const int person : room.people())
        plan.attackers.push_back(dungeonFighterFor(room.server, person));
    const Party party{room.owner(), room.guestSeat().id > game::MILITIA_ID};
    plan.onDecided = [room = Ref<DungeonRoom>(&room), party](const BattleOutcome& outcome) {
        if (outcome.winner == PARTY_SIDE)
            giveRewards(*room, party);
        room->markBattleEnded();
    };
    plan.onPlayerLeft = [room = Ref<DungeonRoom>(&room), party](Player& player, bool gaveUp) {
        Rooms::of(room->server).leave(player.id, gaveUp);
        // The partner can still win with the map, so its owner must not open another cave with it.
        if (isTreasureCave(room->dungeon()) && !room->players().empty())
            takeMapFromLeader(player, party);
    };
    room.markBattleBegun();
    Battle::start(room.server, std::move(plan));
}

}  // namespace localserver
