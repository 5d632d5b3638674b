// The ten players with the most merit in fights of one against one get titles, which stand beside their names
// in the chat. The titles are given anew each Monday.
#pragma once

#include "localserver/Server.h"

namespace localserver {

/// Returns the number of the title's picture: "1" to "3" for the first three ranks, "4" for the fourth to the
/// tenth. Returns "" for everybody else.
std::string titleOf(Server& server, int playerId);
/// If a new week has begun, gives the titles to the players who have the best ranks now.
void giveWeeklyTitles(Server& server);

}  // namespace localserver
