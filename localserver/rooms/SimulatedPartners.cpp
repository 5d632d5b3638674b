/*
 * Plays the part of simulated players around rooms. updateSimulatedPartners() is the clock: it
 * looks at each room and, by who sits there and how long nothing has changed, lets a simulated
 * owner start, a simulated guest get ready or leave, or a newcomer enter. The other entry points
 * fill the hall, list whom a player can invite, and carry invitations in both directions. They
 * pick candidates with idleSimulatedPlayers(), whose random order makes the first entry a random
 * choice. Actions that may be refused at a later moment are wrapped in tryTo(), so that a refusal
 * doesn't stop the caller.
 */
#include "localserver/rooms/SimulatedPartners.h"

#include <algorithm>

#include "engine/core/RandomGenerator.h"
#include "game/manager/DataManager.h"
#include "game/records/copy/CopyData.h"
#include "game/records/copy/DungeonRules.h"
#include "game/records/room/RoomInviteVO.h"
#include "localserver/guilds/Guild.h"
#include "localserver/people/Friends.h"
#include "localserver/people/Invitations.h"
#include "localserver/people/SimulatedPlayers.h"

namespace localserver {

using game::DataManager;
using game::RoomInviteVO;

namespace {

/// How long a simulated player needs to accept an invitation, and to act in a room.
constexpr double SECONDS_TO_COME = 1.5, SECONDS_TO_ACT = 2;
/// After a battle, a simulated player waits this long, because the real player needs time for the last screen
/// and his cards.
constexpr double SECONDS_AFTER_BATTLE = 20;
/// If nothing changes in a public room for SECONDS_TO_ENTER, a simulated player enters. If nothing changes
/// for SECONDS_TO_LEAVE, simulated players leave.
constexpr double SECONDS_TO_ENTER = 20, SECONDS_TO_LEAVE = 240;
constexpr int MAX_BATTLES_PER_ROOM = 3, SIMULATED_HALL_ROOMS = 6, MAX_INVITATION_ROWS = 5;

/// Returns the idle simulated players who may enter this dungeon.
std::vector<const SimulatedPlayer*> idleSimulatedPlayers(Rooms& rooms, int dungeon) {
    return idleSimulatedPlayers(
        rooms, [&](int person) { return refusalToEnter(rooms.server, person, dungeon).empty(); });
}

/// Returns a random dungeon for players of this level, but never the first, where only the militia helps.
int randomDungeonForLevel(int level) {
    std::vector<int> dungeons;
    // The first dungeon that passes the id check is taken whatever its level. This keeps the list
    // from being empty for a very low level, as the modulo below needs a size above zero.
    for (const auto& [id, row] : DataManager::copyMap)
        if (id != game::FIRST_DUNGEON_ID && (dungeons.empty() || row->level <= level))
            dungeons.push_back(id);
    return dungeons[randomGenerator()() % dungeons.size()];
}

Value rowOf(Value profile, RoomInviteVO::InviteList list) {
    profile.set("isPartner", list);
    return profile;
}

void addSimulatedPlayers(Value& rows, std::vector<const SimulatedPlayer*> players,
                         RoomInviteVO::InviteList list) {
    // The minimum matters: resizing a shorter list to 5 would fill it up with null pointers.
    players.resize(std::min<std::size_t>(players.size(), MAX_INVITATION_ROWS));
    for (const SimulatedPlayer* simulated : players)
        rows.append(rowOf(invitationFrom(*simulated), list));
}

/// Removes a few assistants from `idle` and returns them. Assistants are simulated players who accept every
/// invitation. Those who are stronger than the player come first.
std::vector<const SimulatedPlayer*> takeAssistants(std::vector<const SimulatedPlayer*>& idle, int level) {
    // Strength counts only up to one above the player's level. For level 10, strengths 12 and 30
    // both count as 11, so the stable sort keeps their random order, and both come before a 10.
    const auto strength = [level](const SimulatedPlayer* simulated) {
        return std::min(simulated->strength, level + 1);
    };
    std::vector<const SimulatedPlayer*> assistants;
    // This copies those who do not decline, and leaves `idle` unchanged for now.
    std::ranges::remove_copy_if(idle, std::back_inserter(assistants),
                                [](auto* simulated) { return declinesInvitations(*simulated); });
    std::ranges::stable_sort(assistants, std::greater(), strength);
    assistants.resize(std::min<std::size_t>(assistants.size(), MAX_INVITATION_ROWS));
    // Only the chosen assistants are taken out of `idle`. If eight accept every invitation, the
    // other three stay there and can still be listed as ordinary players.
    std::erase_if(idle, [&](auto* simulated) { return std::ranges::count(assistants, simulated) > 0; });
    return assistants;
}

void removePeople(Rooms& rooms, const Room& room) {
    // people() is read once, before the loop, so the seats may change while everybody leaves. The
    // caller must hold a reference to the room, which is erased with the last person.
    for (const int person : room.people())
        rooms.leave(person);
}

void updateOwner(Rooms& rooms, Room& room) {
    // Working out this value also starts the battle or search. The start is tried only when the
    // guest is ready and the last change is at least 2 seconds old; the room counts as stuck if
    // the start is then refused.
    const bool isStuck = room.guestSeat().isReady && room.secondsSinceChange() >= SECONDS_TO_ACT &&
                         !tryTo([&] { room.startOrSearch(); });
    // When the simulated owner leaves, the real guest becomes the owner and the room lives on.
    if (isStuck || (!room.isBusy() && room.secondsSinceChange() >= SECONDS_TO_LEAVE))
        rooms.leave(room.owner());
}

void updateGuest(Rooms& rooms, Room& room) {
    const Room::Seat guest = room.guestSeat();
    // A guest who isn't ready acts 2 seconds after the last change, but a ready one gives the
    // owner 240 seconds to start. After a battle, both also wait until 20 seconds have passed.
    // Before the first battle that time is infinite, so it holds nobody back.
    if (room.secondsSinceChange() < (guest.isReady ? SECONDS_TO_LEAVE : SECONDS_TO_ACT) ||
        room.secondsSinceBattle() < SECONDS_AFTER_BATTLE)
        return;
    // After the third battle in the room, the guest leaves instead of getting ready again.
    if (guest.isReady || room.battleCount() >= MAX_BATTLES_PER_ROOM)
        rooms.leave(guest.id);
    else
        room.setReady(guest.id, true);
}

void letSomebodyEnter(Rooms& rooms, Room& room) {
    if (!rooms.server.hasActiveSimulatedPlayers() || room.secondsSinceChange() < SECONDS_TO_ENTER ||
        !room.isPublic())
        return;
    // The room itself decides who may enter, so this works for every kind of room.
    const auto idle =
        idleSimulatedPlayers(rooms, [&](int person) { return room.refusalFor(person).empty(); });
    if (!idle.empty())
        rooms.join(room, idle.front()->id);
}

}  // namespace

std::vector<const SimulatedPlayer*> idleSimulatedPlayers(Rooms& rooms,
                                                         const std::function<bool(int)>& mayEnter) {
    std::vector<const SimulatedPlayer*> idle;
    for (const SimulatedPlayer& simulated : simulatedPlayers())
        if (personById(rooms.server, simulated.id)->isOnline && !rooms.roomOf(simulated.id) &&
            mayEnter(simulated.id))
            idle.push_back(&simulated);
    std::ranges::shuffle(idle, randomGenerator());
    return idle;
}

void fillDungeonHall(Rooms& rooms, const Player& player) {
    const auto isSimulatedRoom = [](const Ref<DungeonRoom>& room) { return room->players().empty(); };
    // Counting starts at the number of rooms without real players. From 0, the rooms made at
    // counts 2 and 5 are shown as fighting and the other four wait for a partner; from 4, one of
    // each is added.
    for (auto count = std::ranges::count_if(rooms.all<DungeonRoom>(), isSimulatedRoom);
         count < SIMULATED_HALL_ROOMS; ++count) {
        const bool isBusy = count % 3 == 2;
        const int dungeon =
            randomDungeonForLevel(isBusy ? simulatedPlayers().front().level : player.number("level"));
        const auto idle = idleSimulatedPlayers(rooms, dungeon);
        // Two are required even for a waiting room, which seats only one. With fewer, filling
        // stops until the next call.
        if (idle.size() < 2)
            return;
        const Ref<DungeonRoom> room = rooms.create<DungeonRoom>(idle[0]->id, dungeon);
        if (isBusy) {
            rooms.join(*room, idle[1]->id);
            // No battle runs behind this mark, so nothing here ends it. The room goes when
            // updateSimulatedPartners() finds it unchanged for too long.
            room->markBattleBegun();
        }
    }
}

Value invitationList(Rooms& rooms, Player& player, int dungeon) {
    Value rows = Value::array();
    const PersonSet friends = friendList(player);
    // The rows come in a fixed order: real players, simulated friends, other simulated players,
    // assistants. Only the last two groups are limited, to 5 rows each.
    for (const Ref<Player>& realPlayer : rooms.server.players.all())
        if (realPlayer->isOnline() && !rooms.roomOf(realPlayer->id) &&
            refusalToEnter(rooms.server, realPlayer->id, dungeon).empty())
            rows.append(rowOf(invitationFrom(*realPlayer),
                              friends.has(realPlayer->id) ? RoomInviteVO::FRIEND : RoomInviteVO::ONLINE));
    std::vector<const SimulatedPlayer*> online;
    for (const SimulatedPlayer* simulated : idleSimulatedPlayers(rooms, dungeon))
        if (friends.has(simulated->id))
            rows.append(rowOf(invitationFrom(*simulated), RoomInviteVO::FRIEND));
        else
            online.push_back(simulated);
    // Must run before `online` is added to the rows, or an assistant could be listed twice.
    const auto assistants = takeAssistants(online, player.number("level"));
    addSimulatedPlayers(rows, online, RoomInviteVO::ONLINE);
    addSimulatedPlayers(rows, assistants, RoomInviteVO::ASSISTANT);
    return rows;
}

void inviteToRoom(Room& room, const Player& host, int person, int roomCode, const std::string& password) {
    refuseIf(room.guestSeat().id == Room::CLOSED, "队友的位置已关闭，点一下它就能打开");
    refuseIf(room.guestSeat().id == game::MILITIA_ID, game::REAL_PARTNER_REFUSAL);
    // This check would also catch a closed seat and the militia, so it comes after the two that
    // give a more exact reason.
    refuseIf(room.guestSeat().id != Room::OPEN, "该房间已满");
    Rooms& rooms = Rooms::of(room.server);
    if (const SimulatedPlayer* simulated = simulatedPlayerById(person)) {
        refuseIf(rooms.roomOf(person), "对方已经在别的房间了");
        refuseIf(declinesInvitations(*simulated), "对方拒绝了您的邀请");
        // The person and the seat are checked again when the timer fires, 1500 milliseconds later.
        // By then he may sit elsewhere or the seat may be taken, and the invitation then quietly
        // lapses.
        const auto enterRoom = [&rooms, &room, person] {
            if (!rooms.roomOf(person))
                tryTo([&] { rooms.join(room, person); });
        };
        return make<Timer>(SECONDS_TO_COME * 1000, &room, enterRoom, 1)->start();
    }
    Value invitation = invitationFrom(host);
    invitation.set("roomId", room.id);
    invitation.set("roomPass", password);
    invitation.set("roomCode", roomCode);
    sendInvitation(room.server, person, invitation);
    // Comes after sending, so that a refused invitation doesn't keep simulated players off the
    // seat.
    room.reserveSeat();
}

void letSimulatedPlayerInvite(Rooms& rooms, Player& player, int roomCode) {
    if (roomCode == RoomInviteVO::GUILD)
        return letSimulatedLeaderInvite(rooms.server, player);
    // The code for sparring is not a dungeon id, so the first dungeon stands in for the entry
    // check.
    const auto idle =
        idleSimulatedPlayers(rooms, roomCode == RoomInviteVO::SPAR ? game::FIRST_DUNGEON_ID : roomCode);
    if (idle.empty() || roomCode == game::FIRST_DUNGEON_ID)
        return;
    const SimulatedPlayer& sender = *idle.front();
    if (roomCode == RoomInviteVO::SPAR)
        return inviteToSpar(rooms.server, sender, player);
    Value invitation = invitationFrom(sender);
    invitation.set("roomCode", roomCode);
    // The room must exist before the invitation, which carries its id, and the player is noted as
    // invited before he can answer. If sending is refused, the room stays until
    // updateSimulatedPartners() clears it.
    const Ref<DungeonRoom> room = rooms.create<DungeonRoom>(sender.id, roomCode);
    room->addInvitedPerson(player.id);
    invitation.set("roomId", room->id);
    tryTo([&] { sendInvitation(rooms.server, player.id, invitation); });
}

void updateSimulatedPartners(Rooms& rooms) {
    for (const Ref<Room>& room : rooms.all()) {
        // Tested before isBusy(), so that rooms which fillDungeonHall() only marked as fighting
        // are cleared too. Below this point, at least one real player sits here.
        if (room->players().empty()) {
            if (room->secondsSinceChange() >= SECONDS_TO_LEAVE)
                removePeople(rooms, *room);
        } else if (room->isBusy()) {
            continue;
        } else if (simulatedPlayerById(room->owner())) {
            // With two seats and a simulated owner, the real player must be the guest.
            updateOwner(rooms, *room);
        } else if (simulatedPlayerById(room->guestSeat().id)) {
            updateGuest(rooms, *room);
        } else if (room->guestSeat().id == Room::OPEN && !room->isSeatReserved()) {
            letSomebodyEnter(rooms, *room);
        }
    }
}

}  // namespace localserver
