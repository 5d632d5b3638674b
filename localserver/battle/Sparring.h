// A fight for whoever tries things out: it costs nothing, and opens no stage.
#pragma once

#include "localserver/Server.h"

namespace localserver {

/// Against the enemy of a stage of the campaign.
void spar(Server& server, Player& player, int stage);
/// Against, or beside, the first other player who is there and free.
void sparWithOther(Server& server, Player& player, bool isAlly);

}  // namespace localserver
