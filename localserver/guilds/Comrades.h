// What the simulated people do in guilds, their own and those of real players.
#pragma once

#include "localserver/guilds/Guild.h"

namespace localserver {

/// Somebody waits for them in this guild, or in any (0), as when the server has just started: they take in
/// applicants, follow invitations, vote, and honour who gives. They think for some seconds.
void awaitComrades(Server& server, int guild = 0);

/// Their own life goes on around the players: they give to their guilds, raise techs, vote, and want to join.
void liveInGuilds(Server& server);

}  // namespace localserver
