// What honour buys: some of it always, the rest changes every fortnight.
#pragma once

#include "localserver/Server.h"

namespace localserver {

Value honourShop(const Server& server);
Value buyForHonour(const Server& server, Player& player, const Value& request);

}  // namespace localserver
