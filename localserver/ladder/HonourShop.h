// The shop that sells goods for honour. Some goods are always there, the others change every two weeks.
#pragma once

#include "localserver/Server.h"

namespace localserver {

Value honourShopReply(const Server& server);
Value buyForHonour(const Server& server, Player& player, const Value& request);

}  // namespace localserver
