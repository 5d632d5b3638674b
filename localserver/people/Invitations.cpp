#include "localserver/people/Invitations.h"

#include "game/net/cmd/CopyCmd.h"
#include "game/net/cmd/FriendShipCmd.h"
#include "game/records/friendShip/FriendInviteVO.h"
#include "game/records/room/RoomInviteVO.h"
#include "localserver/Calendar.h"
#include "localserver/battle/Battle.h"
#include "localserver/people/People.h"
#include "localserver/rooms/Rooms.h"

namespace localserver {

using game::CopyCmd;
using game::FriendInviteVO;
using game::RoomInviteVO;

namespace {

// The value of the setting `invite_flag` with which a player only gets invitations from friends.
constexpr int REFUSES_STRANGERS = 2;
constexpr double THINKING_SECONDS = 1.5;
// One of this number of simulated players declines all invitations.
constexpr int ONE_SHY_IN = 5;
/// The pause between two invitations of the same kind from one sender to the same player.
constexpr int SECONDS_BETWEEN = 10;

Value invitation(int id, const std::string& name, int sex, int level, int career) {
    return Value::object({{"userId", id},
                          {"userName", name},
                          {"sex", sex},
                          {"level", level},
                          {"career", career},
                          {"roomCode", RoomInviteVO::GUILD}});
}

std::string deliverChallenge(Server& server, int receiver, Value invitation) {
    // The clients of players in rooms do not show the invitation, so the sender would wait for nothing.
    if (Rooms::of(server).roomOf(receiver))
        return "对方正在副本中";
    invitation.set("roomCode", RoomInviteVO::SPAR);
    const std::string refusal = invite(server, receiver, invitation);
    if (refusal.empty())
        server.players.byId(receiver)->own("challenges").set(invitation["userId"].toText(), true);
    return refusal;
}

// An invitation to a guild, to a friendly battle, or to any kind of room.
std::string keyOf(int sender, int roomCode) {
    const bool isToRoom = roomCode != RoomInviteVO::GUILD && roomCode != RoomInviteVO::SPAR;
    return std::to_string(sender) + "|" + (isToRoom ? "room" : std::to_string(roomCode));
}

/// The invitations that came less than SECONDS_BETWEEN_INVITATIONS ago, each with the time at which it came.
Value recentInvitations(const Server& server, Player& receiver) {
    Value recent = Value::object();
    for (const auto& [key, second] : receiver.own("invitations")["open"].members())
        if (const int age = secondsNow(server) - second.toInt(); age >= 0 && age < SECONDS_BETWEEN)
            recent.set(key, second);
    receiver.own("invitations").set("open", recent);
    return recent;
}

// Tells a player's client what has happened to an invitation to a friendly battle. `status` is a constant of
// FriendInviteVO.
void tellOfChallenge(Player& player, int other, int status) {
    player.push(game::FriendShipCmd::PUSH_DEST, game::FriendShipCmd::INVITE_ACTION,
                Value::object({{"user_id", other}, {"status", status}}));
}

// Removes an invitation that the player has received. Returns false if it is not valid any more.
bool takeChallenge(Player& player, int challenger) {
    Value open = player.own("challenges");
    const bool wasOpen = open.has(std::to_string(challenger));
    open.remove(std::to_string(challenger));
    return wasOpen;
}

// Also removes the invitation from the receiver's screen, so that he cannot accept it any more.
void takeBackChallenge(Player& player, int challenger) {
    if (!takeChallenge(player, challenger))
        return;
    player.own("invitations")["open"].remove(keyOf(challenger, RoomInviteVO::SPAR));
    tellOfChallenge(player, challenger, FriendInviteVO::WITHDRAWN);
}

// The player's answer removes the invitation from his screen, even if it was not valid any more.
bool answer(Player& player, int challenger) {
    forgetInvitations(player);
    return takeChallenge(player, challenger);
}

// Returns whom the player has invited to a friendly battle, or 0.
int awaitedBy(Player& challenger) {
    return challenger.own("spar")["with"].toInt();
}

void tellAnswer(Player& challenger, int status) {
    tellOfChallenge(challenger, awaitedBy(challenger), status);
    challenger.own("spar").remove("with");
}

// A player who begins a battle no longer waits for the answer to his own invitation.
void endOwnChallenge(Server& server, Player& player) {
    const int awaited = awaitedBy(player);
    if (withdrawChallenge(server, player))
        tellOfChallenge(player, awaited, FriendInviteVO::SETTLED);
}

bool isAtLeisure(Server& server, Player& player) {
    return player.isOnline() && !Rooms::of(server).roomOf(player.id) && Battle::refusalFor(player).isNone();
}

// Two real players fight with the rules of the arena: they can chat, and neither can speed up the battle.
void spar(Server& server, Fighter challenger, Fighter receiver) {
    const bool isAgainstComputer = challenger.isAbsent || receiver.id < 0;
    Battle::start(server, {.key = isAgainstComputer ? "BTFRIEND" : "BTROOM",
                           .attackers = {std::move(challenger)},
                           .defenders = {std::move(receiver)}});
}

Value accept(Server& server, Player& player, int id) {
    if (const Value refusal = Battle::refusalFor(player); !refusal.isNone())
        return refusal;
    if (!answer(player, id))
        return result(0, "切磋邀请已失效");
    endOwnChallenge(server, player);
    if (const Ref<Player> challenger = server.players.byId(id)) {
        // If the sender is busy or offline, the server plays for him.
        const bool isThere = isAtLeisure(server, *challenger);
        spar(server, isThere ? fighterOf(*challenger) : absent(fighterOf(*challenger)), fighterOf(player));
        tellAnswer(*challenger, FriendInviteVO::SETTLED);
    } else if (const Other* other = otherById(id)) {
        spar(server, fighterOf(player), computer(*other));
    }
    return result(1);
}

Value reject(Server& server, Player& player, int id) {
    if (!answer(player, id))
        return result(0, "切磋邀请已失效");
    if (const Ref<Player> challenger = server.players.byId(id))
        tellAnswer(*challenger, FriendInviteVO::REFUSED);
    return result(1);
}

void answerFor(const Other& other, Server& server, Player& challenger) {
    if (awaitedBy(challenger) != other.id)
        return;
    if (!isShy(other) && isAtLeisure(server, challenger)) {
        takeBackChallenge(challenger, other.id);
        spar(server, fighterOf(challenger), computer(other));
    }
    tellAnswer(challenger, isShy(other) ? FriendInviteVO::REFUSED : FriendInviteVO::SETTLED);
}

// A lost connection ends the player's own invitation, and removes the invitations of other players from his
// screen. This function sends the invitations of other players again.
void takeUpChallenges(Server& server, Player& player) {
    forgetInvitations(player);
    withdrawChallenge(server, player);
    for (const Ref<Player>& challenger : server.players.all())
        if (challenger->isOnline() && awaitedBy(*challenger) == player.id)
            deliverChallenge(server, player.id, invitationFrom(*challenger));
}

}  // namespace

Value invitationFrom(const Player& player) {
    return invitation(player.id, player.name(), player.number("sex"), player.number("level"),
                      player.number("career_id"));
}

Value invitationFrom(const Other& other) {
    return invitation(other.id, other.name, other.sex, other.level, other.career);
}

bool isShy(const Other& other) {
    return other.id % ONE_SHY_IN == 0;
}

std::string invite(Server& server, int receiver, const Value& invitation) {
    const Ref<Player> player = server.players.byId(receiver);
    if (!player || !player->isOnline())
        return "对方不在线";
    if (player->own("setting")["invite_flag"].toInt() == REFUSES_STRANGERS &&
        !friendList(*player).has(invitation["userId"].toInt()))
        return "对方拒绝陌生人邀请";
    // Nobody should get too many invitations.
    const std::string key = keyOf(invitation["userId"].toInt(), invitation["roomCode"].toInt());
    Value recent = recentInvitations(server, *player);
    if (recent.has(key))
        return "您刚刚邀请过对方，请稍后再试";
    recent.set(key, secondsNow(server));
    player->push(CopyCmd::COMMONDEST, CopyCmd::INVITE_ACTION, invitation);
    return "";
}

void forgetInvitations(Player& receiver) {
    receiver.own("invitations").remove("open");
}

Value challenge(Server& server, Player& challenger, int receiver) {
    if (const Value refusal = Battle::refusalFor(challenger); !refusal.isNone())
        return refusal;
    if (receiver == challenger.id)
        return result(0, "不能和自己切磋");
    if (awaitedBy(challenger) == receiver)
        return result(1, "切磋邀请已发出");
    withdrawChallenge(server, challenger);
    if (const Other* other = otherById(receiver)) {
        challenger.later(THINKING_SECONDS,
                         [&server, &challenger, other] { answerFor(*other, server, challenger); });
    } else if (const auto refusal = deliverChallenge(server, receiver, invitationFrom(challenger));
               !refusal.empty()) {
        return result(0, refusal);
    }
    challenger.own("spar").set("with", receiver);
    return result(1, "切磋邀请已发出");
}

void challenge(Server& server, const Other& challenger, Player& receiver) {
    deliverChallenge(server, receiver.id, invitationFrom(challenger));
}

bool withdrawChallenge(Server& server, Player& challenger) {
    const int awaited = awaitedBy(challenger);
    challenger.own("spar").remove("with");
    if (const Ref<Player> receiver = server.players.byId(awaited))
        takeBackChallenge(*receiver, challenger.id);
    return awaited != 0;
}

void spars(Server& server) {
    server.on(CopyCmd::SPAR_DEST, CopyCmd::ACCEPT_SPAR, [&server](Player& player, const Value& request) {
        return accept(server, player, request["user_id"].toInt());
    });
    server.on(CopyCmd::SPAR_DEST, CopyCmd::REJECT_SPAR, [&server](Player& player, const Value& request) {
        return reject(server, player, request["user_id"].toInt());
    });
    server.on.enter([&server](Player& player) { takeUpChallenges(server, player); });
}

}  // namespace localserver
