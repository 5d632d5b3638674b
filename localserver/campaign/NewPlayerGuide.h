// The server's part of the new player's guide: how far a player has come in it, and the battles that belong
// to it.
#pragma once

#include "localserver/battle/Battle.h"

namespace localserver {

/// Checkpoints of the guide. Before CAREER_CHOSEN the player can change his career for free, and before
/// FIRST_PACK_OPENED a silver pack costs nothing, because the client repeats a lesson that was interrupted.
constexpr int CAREER_CHOSEN = 10010, FIRST_PACK_OPENED = 10013;

/// Returns true until the player has finished the guide.
bool isInGuide(const Player& player);
/// Records that the player has reached a checkpoint, and sets the step at which the guide continues after a
/// restart. One of the checkpoints finishes the guide. The client does not report them in a strict order.
void recordCheckpoint(Player& player, int checkpoint);
bool hasReached(Player& player, int checkpoint);

/// If this mission is a battle of the guide, changes the plan so that a player who follows the guide wins.
/// Leaves other plans unchanged.
void prepareGuideBattle(Player& player, int mission, BattlePlan& plan);
/// Records a victory in a battle of the guide. So the guide continues after this battle, even if the client
/// was closed before it could report the victory.
void recordGuideVictory(Player& player, int mission);

}  // namespace localserver
