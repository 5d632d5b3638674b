// Invitations to guilds, rooms and friendly battles, from real and simulated players.
//
//     Value invitation = invitationFrom(player);
//     invitation.set("family_id", guild.id());
//     invitation.set("family_name", guild.name());
//     sendInvitation(server, request["user_id"].toInt(), invitation);
#pragma once

#include "localserver/Server.h"

namespace localserver {

struct SimulatedPlayer;

/// Returns an invitation to a guild, with the sender's data. For another purpose, change the field
/// `roomCode`, see RoomInviteVO.
Value invitationFrom(const Player& player);
Value invitationFrom(const SimulatedPlayer& sender);

/// Returns whether a simulated player always refuses what players want from him: friendly battles, dungeons,
/// and membership in a guild.
bool declinesInvitations(const SimulatedPlayer& simulated);

/// Sends an invitation. Refused if the receiver cannot get it.
void sendInvitation(Server& server, int receiver, const Value& invitation);
/// Call this when the player's screen shows no invitation any more, for example because he has answered it.
/// Then the same sender can invite him again without a pause.
void clearRecentInvitations(Player& receiver);

/// Invites somebody to a friendly battle, which begins when he accepts. Returns the reply to the client's
/// request.
Value inviteToSpar(Server& server, Player& sender, int receiver);
/// Lets a simulated player invite a real one to a friendly battle.
void inviteToSpar(Server& server, const SimulatedPlayer& sender, Player& receiver);

/// Withdraws the player's invitation to a friendly battle. Returns false if there is none.
bool withdrawSparInvitation(Server& server, Player& sender);

}  // namespace localserver
