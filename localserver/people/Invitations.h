// Invitations of every kind: they pop up wherever the player is.
//
//     Value invitation = invitationFrom(player);          // to his guild
//     invitation.set("family_id", guild.id);
//     invitation.set("family_name", guild.name);
//     invite(server, request["user_id"].toInt(), invitation);
#pragma once

#include "localserver/Server.h"

namespace localserver {

struct Other;

/// Who invites, as the client's RoomInviteVO. Its roomCode says what for, and is 0: to a guild.
Value invitationFrom(const Player& player);
Value invitationFrom(const Other& other);

/// Some of the simulated people never spar, and join nobody's room.
bool isShy(const Other& other);

/// Delivers it. Returns why the sender can't reach that player, or nothing.
std::string invite(Server& server, int receiver, const Value& invitation);
/// After an answer: the next invitation reaches this player at once.
void forgetInvitations(Player& receiver);

/// Challenges somebody to a friendly battle, which begins when he accepts. The value is the reply.
Value challenge(Server& server, Player& challenger, int receiver);
/// The same from one of the simulated people.
void challenge(Server& server, const Other& challenger, Player& receiver);

/// Takes back the challenge that he waits on. False when there is none.
bool withdrawChallenge(Server& server, Player& challenger);

}  // namespace localserver
