// The server's part of the new player's guide: how far a player has come in it, and the battles that belong
// to it.
#pragma once

#include "localserver/battle/Battle.h"

namespace localserver {

/// Until the player reaches this checkpoint of the guide, he can change his career for free.
constexpr int CAREER_CHOSEN = 10010;

/// Until the player reaches this checkpoint of the guide, he can open a silver pack for free.
constexpr int FIRST_PACK_OPENED = 10013;

/// Returns true until the player has finished the guide.
bool isInGuide(const Player& player);
/// Records that the player has reached a checkpoint of the guide. When he starts the game again, the guide
/// continues near the last checkpoint that he has reached.
void recordCheckpoint(Player& player, int checkpoint);
bool hasReached(Player& player, int checkpoint);

/// If this mission is a battle of the guide, changes the plan so that a player who follows the guide wins.
/// Leaves other plans unchanged.
void prepareGuideBattle(Player& player, int mission, BattlePlan& plan);
/// Records a victory in a battle of the guide. So the guide continues after this battle, even if the client
/// was closed before it could report the victory.
void recordGuideVictory(Player& player, int mission);

}  // namespace localserver
