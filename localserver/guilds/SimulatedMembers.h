// What simulated players do in guilds. They are members of their own guilds, and join those of real players.
#pragma once

#include "localserver/guilds/Guild.h"

namespace localserver {

/// Call this when simulated players have something to decide in a guild. `guild` is the id of the guild, or 0
/// for all guilds. After some seconds they answer applicants and invitations, vote on the proposals of real
/// players, and make members with high contributions vice leaders.
void letSimulatedMembersDecide(Server& server, int guild = 0);

/// From now on, simulated players also act on their own: they contribute to their guilds, raise techs,
/// propose new leaders, vote, and apply to the guilds of real players.
void simulateGuildLife(Server& server);

}  // namespace localserver
