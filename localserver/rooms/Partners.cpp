/*
 * Drives the simulated people around rooms, so that players find company. idleOthers() supplies
 * the candidates in random order, and fillHall(), invitable(), beInvited() and dropIn() choose
 * from them. movePartners() looks at each room and takes at most one kind of step in it, depending
 * on who sits there and how long the room has been quiet. People who are invited come through a
 * timer instead.
 */
#include "localserver/rooms/Partners.h"

#include <algorithm>

#include "engine/core/Chance.h"
#include "game/manager/DataManager.h"
#include "game/records/copy/CopyData.h"
#include "game/records/copy/DungeonRules.h"
#include "game/records/room/RoomInviteVO.h"
#include "localserver/guilds/Guild.h"
#include "localserver/people/Friends.h"
#include "localserver/people/Invitations.h"
#include "localserver/people/Others.h"

namespace localserver {

using game::DataManager;
using game::RoomInviteVO;

namespace {

// Times in seconds: until a simulated player comes, acts, is ready again after a battle, enters a public
// room, and leaves because nothing happens. After a battle, the player needs time for the last screen and his
// cards.
constexpr double TO_COME = 1.5, TO_ACT = 2, TO_RECOVER = 20, TO_DROP_IN = 20, TO_TIRE = 240;
// A simulated guest leaves after MOST_BATTLES, fillHall() stops at HALL_ROOMS, and BATCH limits
// the assistants and the simulated strangers offered in one invitation list.
constexpr int MOST_BATTLES = 3, HALL_ROOMS = 6, BATCH = 5;

/// The simulated players who may enter this dungeon.
std::vector<const Other*> idleOthers(Rooms& rooms, int dungeon) {
    return idleOthers(rooms, [&](int person) { return refusalToEnter(rooms.server, person, dungeon); });
}

/// Returns a random dungeon for players of this level, but never the first, where only the militia helps.
int anyDungeonUpTo(int level) {
    std::vector<int> open;
    // `open.empty()` lets in the first candidate whatever its level, so a beginner still gets a
    // dungeon and the modulo below does not divide by zero.
    for (const auto& [id, row] : DataManager::copyMap)
        if (id != game::FIRST_DUNGEON && (open.empty() || row->level <= level))
            open.push_back(id);
    return open[chance()() % open.size()];
}

// Despite its name, `isPartner` carries the number of the list in which the client shows the row.
Value rowOf(Value profile, RoomInviteVO::List list) {
    profile.set("isPartner", list);
    return profile;
}

void addOthers(Value& rows, std::vector<const Other*> others, RoomInviteVO::List list) {
    // The minimum matters when there are fewer than BATCH people: resizing upwards would add null
    // pointers, which the loop dereferences. The vector is a copy, so the caller's list keeps its
    // length.
    others.resize(std::min<std::size_t>(others.size(), BATCH));
    for (const Other* other : others)
        rows.append(rowOf(invitationFrom(*other), list));
}

/// Removes the assistants from `idle` and returns them. Assistants are simulated players who accept every
/// invitation. Those who are stronger than the player come first.
std::vector<const Other*> takeAssistants(std::vector<const Other*>& idle, int level) {
    // Everybody stronger than the player counts as level + 1. At level 30, strengths of 45, 31, 30
    // and 12 are compared as 31, 31, 30 and 12. The stable sort then leaves the first two in their
    // shuffled order, so the strongest person is not offered every time.
    const auto strength = [level](const Other* other) { return std::min(other->strength, level + 1); };
    std::vector<const Other*> willing;
    std::ranges::remove_copy_if(idle, std::back_inserter(willing), [](auto* other) { return isShy(*other); });
    std::ranges::stable_sort(willing, std::greater(), strength);
    willing.resize(std::min<std::size_t>(willing.size(), BATCH));
    // Removes just the chosen ones. Willing people beyond BATCH stay in `idle` and can still
    // appear among the strangers.
    std::erase_if(idle, [&](auto* other) { return std::ranges::count(willing, other) > 0; });
    return willing;
}

void breakUp(Rooms& rooms, const Room& room) {
    // people() returns a list of its own, so the departures do not disturb the loop.
    for (const int person : room.people())
        rooms.leave(person);
}

void moveOwner(Rooms& rooms, Room& room) {
    // The call of start() is the owner's move, not a mere test. It happens once the guest is ready
    // and two seconds have passed, and a refusal makes the owner leave. isBusy() is asked
    // afterwards, so an owner who has just started a battle does not tire.
    const bool isStuck = room.guest().isReady && room.quietSeconds() >= TO_ACT && !room.start().empty();
    if (isStuck || (!room.isBusy() && room.quietSeconds() >= TO_TIRE))
        rooms.leave(room.owner());
}

void moveGuest(Rooms& rooms, Room& room) {
    const Room::Seat guest = room.guest();
    // A ready guest waits 240 seconds for the owner. One who is not ready takes 20 seconds after a
    // battle, or 2 seconds if there has been none.
    if (room.quietSeconds() < (guest.isReady ? TO_TIRE : room.battles() > 0 ? TO_RECOVER : TO_ACT))
        return;
    // A guest who is still ready at this point has waited in vain, so he leaves as well.
    if (guest.isReady || room.battles() >= MOST_BATTLES)
        rooms.leave(guest.id);
    else
        room.setReady(guest.id, true);
}

void dropIn(Rooms& rooms, Room& room) {
    if (!rooms.server.isLively() || room.quietSeconds() < TO_DROP_IN || !room.isPublic())
        return;
    // The room's own refusal is the filter here, so its conditions apply beyond those of the
    // dungeon. The list is shuffled, which makes its front a random choice.
    const auto idle = idleOthers(rooms, [&](int person) { return room.refusalFor(person); });
    if (!idle.empty())
        rooms.join(room, idle.front()->id);
}

}  // namespace

// The pointers refer to the entries of others() and are not copies. `refusalFor` comes last in the
// condition, so it is asked just about people who are online and in no room.
std::vector<const Other*> idleOthers(Rooms& rooms, const std::function<Refusal(int)>& refusalFor) {
    std::vector<const Other*> idle;
    for (const Other& other : others())
        if (personById(rooms.server, other.id)->isOnline && !rooms.roomOf(other.id) &&
            refusalFor(other.id).empty())
            idle.push_back(&other);
    std::ranges::shuffle(idle, chance());
    return idle;
}

// Counts the rooms without real players and adds more up to six. Starting from none, the rooms
// with count 2 and 5 are meant to be seen fighting, and the other four wait for a partner.
void fillHall(Rooms& rooms, const Player& player) {
    const auto isTheirs = [](const Ref<DungeonRoom>& room) { return room->players().empty(); };
    for (auto count = std::ranges::count_if(rooms.all<DungeonRoom>(), isTheirs); count < HALL_ROOMS;
         ++count) {
        const bool isBusy = count % 3 == 2;
        // A fighting room cannot be joined, so its dungeon follows the level of a simulated person
        // instead of the player's.
        const int dungeon = anyDungeonUpTo(isBusy ? others().front().level : player.number("level"));
        const auto idle = idleOthers(rooms, dungeon);
        // Ends the filling for this call, even if a waiting room would need just one person.
        if (idle.size() < 2)
            return;
        const Ref<DungeonRoom> room = rooms.create<DungeonRoom>(idle[0]->id, dungeon);
        // If the second person is refused, the room stays open with its owner alone.
        if (isBusy && rooms.join(*room, idle[1]->id).empty())
            room->beginBattle();
    }
}

Value invitable(Rooms& rooms, Player& player, int dungeon) {
    Value rows = Value::array();
    const People friends = friendList(player);
    for (const Ref<Player>& real : rooms.server.players.all())
        if (real->isOnline() && !rooms.roomOf(real->id) &&
            refusalToEnter(rooms.server, real->id, dungeon).empty())
            rows.append(rowOf(invitationFrom(*real),
                              friends.has(real->id) ? RoomInviteVO::FRIEND : RoomInviteVO::ONLINE));
    std::vector<const Other*> online;
    for (const Other* other : idleOthers(rooms, dungeon))
        if (friends.has(other->id))
            rows.append(rowOf(invitationFrom(*other), RoomInviteVO::FRIEND));
        else
            online.push_back(other);
    // The assistants have to be taken out before the strangers are added, or somebody could appear
    // in both lists. Simulated friends are already in `rows` and are not limited by BATCH.
    const auto assistants = takeAssistants(online, player.number("level"));
    addOthers(rows, online, RoomInviteVO::ONLINE);
    addOthers(rows, assistants, RoomInviteVO::ASSISTANT);
    return rows;
}

// Checks the seat first, since its state rules out everybody alike. A simulated person then
// decides at once and comes later, while a real player gets an invitation that he can answer.
Refusal askToJoin(Room& room, const Player& host, int person, int code, const std::string& password) {
    if (room.guest().id == Room::CLOSED)
        return "队友的位置已关闭，点一下它就能打开";
    if (room.guest().id == game::MILITIA_ID)
        return game::NO_REAL_PARTNER;
    if (room.guest().id != Room::OPEN)
        return "该房间已满";
    Rooms& rooms = Rooms::of(room.server);
    if (const Other* other = otherById(person)) {
        if (rooms.roomOf(person))
            return "对方已经在别的房间了";
        if (isShy(*other))
            return "对方拒绝了您的邀请";
        // The person may have entered another room during the 1.5 seconds, so this is checked
        // again. The result of join() is dropped: if the seat has gone by then, he simply does not
        // come.
        const auto come = [&rooms, &room, person] {
            if (!rooms.roomOf(person))
                rooms.join(room, person);
        };
        make<Timer>(TO_COME * 1000, &room, come, 1)->start();
        return "";
    }
    Value invitation = invitationFrom(host);
    invitation.set("roomId", room.id);
    invitation.set("roomPass", password);
    invitation.set("roomCode", code);
    const Refusal refusal = invite(room.server, person, invitation);
    // Reserves the seat only once the invitation has gone out. Otherwise dropIn() could put a
    // simulated person there before the player answers.
    if (refusal.empty())
        room.reserve();
    return refusal;
}

void beInvited(Rooms& rooms, Player& player, int code) {
    if (code == RoomInviteVO::GUILD)
        return beInvitedToGuild(rooms.server, player);
    // A code other than GUILD or SPAR is the id of a dungeon. A spar has none, so the conditions
    // of the first dungeon choose the challenger.
    const auto idle = idleOthers(rooms, code == RoomInviteVO::SPAR ? game::FIRST_DUNGEON : code);
    if (idle.empty() || code == game::FIRST_DUNGEON)
        return;
    const Other& sender = *idle.front();
    if (code == RoomInviteVO::SPAR)
        return challenge(rooms.server, sender, player);
    Value invitation = invitationFrom(sender);
    invitation.set("roomCode", code);
    // The room has to exist before its id can go into the invitation, and the player is admitted
    // before he hears of it.
    const Ref<DungeonRoom> room = rooms.create<DungeonRoom>(sender.id, code);
    room->admit(player.id);
    invitation.set("roomId", room->id);
    invite(rooms.server, player.id, invitation);
}

void movePartners(Rooms& rooms) {
    for (const Ref<Room>& room : rooms.all()) {
        // Comes before the check for busy rooms, so rooms without real players are broken up after
        // 240 quiet seconds even if they are fighting.
        if (room->players().empty()) {
            if (room->quietSeconds() >= TO_TIRE)
                breakUp(rooms, *room);
        } else if (room->isBusy()) {
            continue;
        } else if (otherById(room->owner())) {
            // The room holds a real player at this point, so a simulated owner means that the
            // guest is real.
            moveOwner(rooms, *room);
        } else if (otherById(room->guest().id)) {
            moveGuest(rooms, *room);
        } else if (room->guest().id == Room::OPEN && !room->isReserved()) {
            dropIn(rooms, *room);
        }
    }
}

}  // namespace localserver
