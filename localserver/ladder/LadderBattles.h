// Starts the battles on the ladder, and keeps a list of each player's last battles.
#pragma once

#include "localserver/ladder/Ladder.h"

namespace localserver {

/// Lets the player attack the person with this id. He can attack the ranks in Ladder::attackableRanks(). If
/// `isRevenge`, he can also attack anybody to whom he has lost.
void attackOnLadder(Server& server, Player& player, int opponent, bool isRevenge);
/// Returns false if attackOnLadder() would refuse every opponent. This can only happen to the player with the
/// best rank, who can still take revenge.
bool canAttackAnybody(const Server& server, Player& player);
/// A simulated player with a worse rank attacks the player. The server fights the whole battle at once. The
/// player can watch its report.
void letSimulatedPlayerAttack(Server& server, Player& player);

/// The player's attacks or his defences, with the fields that the client reads. The newest is first.
Value fightList(const Server& server, Player& player, bool isDefence);
/// Sends the report of one of the player's last fights. Returns false if the report no longer exists.
bool replayFight(Player& player, const std::string& key);

}  // namespace localserver
