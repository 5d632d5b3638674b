// The client's replies about the boards of the encounter arena, and about what the periods pay to whom.
#pragma once

#include "localserver/Server.h"

namespace localserver {

Value boardFor(Server& server, Player& player, int board);
Value payOfPeriods(Server& server);
/// What his own rank is paid, and the next one.
Value payFor(Server& server, Player& player);
Value sheetOf(Server& server, Player& player);

}  // namespace localserver
