// Battles for trying things out, which are started by chat commands. They cost nothing, and don't count for
// the campaign.
#pragma once

#include "localserver/Server.h"

namespace localserver {

/// Starts a battle against the enemy of a mission. A victory brings some silver and a card.
void startTrialBattle(Server& server, Player& player, int mission);
/// Starts a battle with the first other player who is online and free, as an enemy or, if `isAlly`, as a
/// partner.
void startTrialWithPlayer(Server& server, Player& player, bool isAlly);

}  // namespace localserver
