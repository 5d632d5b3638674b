// The titles of the arena's ten best, which stand beside their names in chat from one Sunday's midnight to the next.
#pragma once

#include "localserver/Server.h"

namespace localserver {

/// As the client names its picture: "1" for the first to "4" for the fourth to tenth; empty for all others.
std::string titleOf(Server& server, int person);
/// Once the week is over, the ranking of this moment holds for the next.
void grantTitles(Server& server);

}  // namespace localserver
