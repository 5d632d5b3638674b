/*
 * Delivers invitations to players who are online, and runs friendly battles between two fighters.
 * A challenge to a player is pushed to his client and also noted under his own "challenges".
 * Accepting or rejecting it removes this note, and accepting then starts the battle. An Other has
 * no client, so a challenge to him notes nothing and leads straight to a battle after a short
 * delay.
 */
#include "localserver/Invitations.h"

#include <algorithm>

#include "game/net/cmd/CopyCmd.h"
#include "game/records/room/RoomInviteVO.h"
#include "localserver/battle/Battle.h"

namespace localserver {

using game::CopyCmd;
using game::RoomInviteVO;

namespace {

// The value of the receiver's "invite_flag" with which only people on his friends list can invite
// him.
constexpr int REFUSES_STRANGERS = 2;
// The delay before an Other takes up a challenge, so that the battle doesn't begin in the same
// moment as the reply.
constexpr double THINKING_SECONDS = 1.5;

// The room code is GUILD unless the caller replaces it, as deliverChallenge() does with SPAR.
Value invitation(int id, const std::string& name, int sex, int level, int career) {
    return Value::object({{"userId", id},
                          {"userName", name},
                          {"sex", sex},
                          {"level", level},
                          {"career", career},
                          {"roomCode", RoomInviteVO::GUILD}});
}

// Returns the reason if the challenge can't be delivered, or an empty text. The challenge is noted
// only after invite() has succeeded, which also proves that the receiver exists. The key is the
// challenger's number, so two challenges from the same person count as one.
std::string deliverChallenge(Server& server, int receiver, Value invitation) {
    invitation.set("roomCode", RoomInviteVO::SPAR);
    const std::string refusal = invite(server, receiver, invitation);
    if (refusal.empty())
        server.players.byId(receiver)->own("challenges").set(invitation["userId"].toText(), true);
    return refusal;
}

// A challenge is answered once.
bool takeChallenge(Player& player, int challenger) {
    // This value shares its content with the player's data, so remove() below changes what is kept
    // for him.
    Value open = player.own("challenges");
    const bool wasOpen = open.has(std::to_string(challenger));
    open.remove(std::to_string(challenger));
    return wasOpen;
}

void spar(Server& server, Fighter challenger, Fighter receiver) {
    Battle::start(
        server,
        {.key = "BTFRIEND", .attackers = {std::move(challenger)}, .defenders = {std::move(receiver)}});
}

Value accept(Server& server, Player& player, int id) {
    // This check comes before takeChallenge(), so a player who can't fight now keeps the challenge
    // and can accept it later.
    if (const Value refusal = Battle::refusalFor(player); !refusal.isNone())
        return refusal;
    if (!takeChallenge(player, id))
        return result(0, "切磋邀请已失效");
    if (const Ref<Player> challenger = server.players.byId(id)) {
        // His deck fights for him when he has turned to something else.
        const bool isThere = challenger->isOnline() && Battle::refusalFor(*challenger).isNone();
        spar(server, isThere ? fighterOf(*challenger) : shadowOf(*challenger), fighterOf(player));
    } else if (const Other* other = otherById(id)) {
        // The player is the attacker here, although the Other sent the challenge.
        spar(server, fighterOf(player), computer(*other));
    }
    return result(1);
}

}  // namespace

Value invitationFrom(const Player& player) {
    return invitation(player.id, player.name(), player.number("sex"), player.number("level"),
                      player.number("career_id"));
}

Value invitationFrom(const Other& other) {
    return invitation(other.id, other.name, other.sex, other.level, other.career);
}

// Returns an empty text once the invitation is sent, otherwise the reason for the inviter to read.
// The friends list that counts is the receiver's, not that of the inviter.
std::string invite(Server& server, int receiver, const Value& invitation) {
    const Ref<Player> player = server.players.byId(receiver);
    if (!player || !player->isOnline())
        return "对方不在线";
    if (player->own("setting")["invite_flag"].toInt() == REFUSES_STRANGERS &&
        !isFriendOf(*player, invitation["userId"].toInt()))
        return "对方拒绝陌生人邀请";
    player->push(CopyCmd::COMMONDEST, CopyCmd::INVITE_ACTION, invitation);
    return "";
}

Value challenge(Server& server, Player& challenger, int receiver) {
    if (const Value refusal = Battle::refusalFor(challenger); !refusal.isNone())
        return refusal;
    if (receiver == challenger.id)
        return result(0, "不能和自己切磋");
    if (const Other* other = otherById(receiver)) {
        challenger.later(THINKING_SECONDS, [&server, &challenger, other] {
            // The challenger may have left or begun another battle during the delay, so both are
            // checked again.
            if (challenger.isOnline() && Battle::refusalFor(challenger).isNone())
                spar(server, fighterOf(challenger), computer(*other));
        });
    } else if (const auto refusal = deliverChallenge(server, receiver, invitationFrom(challenger));
               !refusal.empty()) {
        return result(0, refusal);
    }
    return result(1, "切磋邀请已发出");
}

// The reason for a failed delivery is dropped, since an Other has nobody who could read it.
void challenge(Server& server, const Other& challenger, Player& receiver) {
    deliverChallenge(server, receiver.id, invitationFrom(challenger));
}

std::vector<int> friendsOf(Player& player) {
    std::vector<int> ids;
    for (const Value& id : player.own("friends")["list"])
        ids.push_back(id.toInt());
    return ids;
}

bool isFriendOf(Player& player, int id) {
    return std::ranges::count(friendsOf(player), id) > 0;
}

// Both answers use up the challenge, so a second answer to it gets the message that it has
// expired.
void spars(Server& server) {
    server.on(CopyCmd::SPAR_DEST, CopyCmd::ACCEPT_SPAR, [&server](Player& player, const Value& request) {
        return accept(server, player, request["user_id"].toInt());
    });
    server.on(CopyCmd::SPAR_DEST, CopyCmd::REJECT_SPAR, [](Player& player, const Value& request) {
        return takeChallenge(player, request["user_id"].toInt()) ? result(1) : result(0, "切磋邀请已失效");
    });
}

}  // namespace localserver
