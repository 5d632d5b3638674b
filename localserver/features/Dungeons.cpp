// The requests for dungeons and treasure caves: the hall, the rooms and the invitations. The rules are in
// localserver/rooms.
#include "game/controls/OpenLevels.h"
#include "game/net/cmd/CopyCmd.h"
#include "game/records/copy/DungeonRules.h"
#include "game/records/room/RoomInviteVO.h"
#include "localserver/Calendar.h"
#include "localserver/battle/Battle.h"
#include "localserver/people/Invitations.h"
#include "localserver/player/Decks.h"
#include "localserver/rooms/CardDraw.h"
#include "localserver/rooms/DungeonBattle.h"
#include "localserver/rooms/DungeonRewards.h"
#include "localserver/rooms/RoomRequests.h"
#include "localserver/rooms/SimulatedPartners.h"

namespace localserver {

using game::CopyCmd;

namespace {

constexpr double ROOM_UPDATE_SECONDS = 0.5, INVITATION_INTERVAL_SECONDS = 150;
// The times during which simulated players don't invite a player: after he has signed in, and after each
// invitation.
constexpr int SECONDS_BEFORE_FIRST_INVITATION = 15 * 60, SECONDS_BETWEEN_DUNGEON_INVITATIONS = 30 * 60;
constexpr const char* NO_DUNGEON_ROOM_MESSAGE = "该房间或副本不存在！";
/// Below this level, simulated players don't invite a player to treasure caves.
constexpr int MIN_TREASURE_LEVEL = 20;
constexpr const char* OWNERS_ONLY_MESSAGE = "只有房主可以这样做";

Value openDungeonHall(Rooms& rooms, Player& player) {
    fillDungeonHall(rooms, player);
    Value roomList = Value::array();
    // Rooms with real players come first.
    for (const bool hasPlayers : {true, false})
        for (const Ref<DungeonRoom>& room : rooms.all<DungeonRoom>())
            if (room->players().empty() != hasPlayers && !game::isTreasureCave(room->dungeon()))
                roomList.append(room->hallEntry());
    return {{"page", 1},
            {"curActiveNum", runsToday(rooms.server, player)},
            {"maxActiveNum", MAX_RUNS_PER_DAY},
            {"roomList", roomList}};
}

// Makes a room. But if the player is already in a room and the request contains a `room_id`, this function
// only changes the dungeon of his room. Only the owner of the room can do this.
Value makeDungeonRoom(Rooms& rooms, Player& player, const Value& request) {
    const int dungeon = request["copy_id"].toInt();
    Battle::refuseUnlessReady(player);
    if (const Ref<DungeonRoom> currentRoom = rooms.roomOf<DungeonRoom>(player.id);
        currentRoom && request.has("room_id")) {
        refuseIf(currentRoom->owner() != player.id, OWNERS_ONLY_MESSAGE);
        currentRoom->changeDungeon(dungeon);
        return currentRoom->roomReply(player.id);
    }
    refuseIfAny(refusalToEnter(rooms.server, player.id, dungeon));
    refuseIf(game::isTreasureCave(dungeon) && player.itemCount(Item::TREASURE_MAP) < 1, "没有藏宝图");
    return rooms.create<DungeonRoom>(player.id, dungeon)->roomReply(player.id);
}

// Joins the room with this `room_id`. A request without a `room_id` asks for the room in which the player
// already is.
Value joinDungeonRoom(Rooms& rooms, Player& player, const Value& request) {
    const Ref<DungeonRoom> room = request.has("room_id") ? rooms.byId<DungeonRoom>(request["room_id"].toInt())
                                                         : rooms.roomOf<DungeonRoom>(player.id);
    refuseIf(!room, NO_DUNGEON_ROOM_MESSAGE);
    rooms.join(*room, player.id);
    return room->roomReply(player.id);
}

Value dungeonInviteList(Rooms& rooms, Player& player, const Value& request) {
    return {{"inviteList", invitationList(rooms, player, request["copy_id"].toInt())}};
}

Value partnerDeckReply(Rooms& rooms, Player& player, const Value& request) {
    const int id = request["userid"].toInt();
    const Ref<DungeonRoom> room = rooms.roomOf<DungeonRoom>(player.id);
    refuseIf(!room || id <= game::MILITIA_ID || !room->seatNumberOf(id), "对方不在房间里");
    const Ref<Player> partner = rooms.server.players.byId(id);
    std::map<int, int> copies;
    for (const int card :
         partner ? battleCardsInUse(*partner) : simulatedFighter(*simulatedPlayerById(id)).deck)
        ++copies[card];
    Value cards = Value::array();
    for (const auto& [card, number] : copies)
        cards.append({{"cid", card}, {"num", number}});
    return successReply({{"currentKitInfoVO", {{"kit_card", cards}}}});
}

void inviteToDungeon(Room& baseRoom, Player& player, const Value& request) {
    auto& room = static_cast<DungeonRoom&>(baseRoom);
    const int id = request["invite_id"].toInt();
    const std::string refusal = refusalToEnter(room.server, id, room.dungeon());
    refuseIf(!refusal.empty(), "对方" + refusal);
    inviteToRoom(room, player, id, room.dungeon());
    room.addInvitedPerson(id);
}

// The battle of a dungeon begins at once, so there is nothing to cancel.
void cancelStart(Room& room, Player&, const Value&) {
    refuseIf(room.isFighting(), "战斗已经开始");
}

// Returns whether simulated players can invite the player now. `roomCode` says what they would invite him to
// (see RoomInviteVO).
bool canBeInvited(Rooms& rooms, const Player& player, int roomCode) {
    if (!player.isOnline() || !player.number("is_newer") || player.currentBattle || rooms.roomOf(player.id))
        return false;
    if (roomCode == game::RoomInviteVO::GUILD)
        return player.number("family_id") == 0 && player.number("level") >= game::requiredLevel("军团");
    if (game::isTreasureCave(roomCode) && player.number("level") < MIN_TREASURE_LEVEL)
        return false;
    return roomCode == game::RoomInviteVO::SPAR || refusalToEnter(rooms.server, player.id, roomCode).empty();
}

void pauseInvitations(const Server& server, Player& player, int seconds) {
    player.own("others").set("inviteFrom", secondsNow(server) + seconds);
}

// Lets simulated players invite all players who are free. `number` is the number of the call. It decides
// which of the ROOM_CODES the invitations are for.
void inviteIdlePlayers(Rooms& rooms, int number) {
    constexpr int ROOM_CODES[] = {170002, game::RoomInviteVO::SPAR, 171001, game::RoomInviteVO::GUILD};
    const int roomCode = ROOM_CODES[number % std::size(ROOM_CODES)];
    for (const Ref<Player>& player : rooms.server.players.all())
        if (canBeInvited(rooms, *player, roomCode) &&
            secondsUntil(rooms.server, player->own("others")["inviteFrom"].toInt(),
                         SECONDS_BETWEEN_DUNGEON_INVITATIONS) == 0) {
            letSimulatedPlayerInvite(rooms, *player, roomCode);
            pauseInvitations(rooms.server, *player, SECONDS_BETWEEN_DUNGEON_INVITATIONS);
        }
}

}  // namespace

void dungeons(Server& server) {
    const Ref<Rooms> rooms = make<Rooms>(server);
    const std::pair<game::Command, Value (*)(Rooms&, Player&, const Value&)> requests[] = {
        {CopyCmd::COPY_MAKE_ROOM, makeDungeonRoom},
        {CopyCmd::COPY_JOIN_ROOM, joinDungeonRoom},
        {CopyCmd::JOIN_CANGB, joinDungeonRoom},
        {CopyCmd::COPY_INVITE_LIST, dungeonInviteList},
        {CopyCmd::OPEN_CARD_SEE, partnerDeckReply}};
    for (const auto& [command, handler] : requests)
        server.on(command, [rooms, handler = handler](Player& player, const Value& request) {
            return handler(*rooms, player, request);
        });
    registerSeatRequests(server, CopyCmd::DEST);
    registerRequest(server, {CopyCmd::COPY_INVITE_USER, inviteToDungeon});
    registerRequest(server, {CopyCmd::COPY_MATCH_ROOM,
                             [](Room& room, Player&, const Value&) { room.startOrSearch(); }, true});
    registerRequest(server, {CopyCmd::COPY_CANCEL_MATCH, cancelStart, true});
    for (const game::Command command : {CopyCmd::COPY_OPEN_FREE_CARD, CopyCmd::COPY_OPEN_GOLD_CARD})
        server.on(command, [&server, command](Player& player, const Value& request) {
            return flipCard(server, player, request, command == CopyCmd::COPY_OPEN_GOLD_CARD);
        });
    server.on(CopyCmd::COPY_OPEN_HALL, [rooms](Player& player) { return openDungeonHall(*rooms, player); });
    server.on(CopyCmd::COPY_FIRST, [](Player& player) {
        return successReply({{"listVO", clearedDungeons(player)}});
    });

    // A client that signs in knows of no room. So the player leaves his room, unless there is a battle that
    // he can continue.
    server.on.onEnter([rooms](Player& player) {
        pauseInvitations(rooms->server, player, SECONDS_BEFORE_FIRST_INVITATION);
        if (const Ref<Room> room = rooms->roomOf(player.id); room && !room->isFighting())
            rooms->leave(player.id, false);
    });
    server.callEvery(ROOM_UPDATE_SECONDS, [rooms] {
        rooms->removeDisconnected();
        updateSimulatedPartners(*rooms);
    });
    if (server.hasActiveSimulatedPlayers())
        server.callEvery(INVITATION_INTERVAL_SECONDS,
                         [rooms, number = 0]() mutable { inviteIdlePlayers(*rooms, number++); });
}

}  // namespace localserver
