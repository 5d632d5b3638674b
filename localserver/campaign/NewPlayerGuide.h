// The server's part of the new player's guide: how far a player has come in it, and the battles that belong
// to it.
#pragma once

#include "localserver/battle/Battle.h"

namespace localserver {

/// Two checkpoints of the guide. The client repeats a lesson that was interrupted. So the player can change
/// his career for free until he reaches CAREER_CHOSEN, and open a silver pack for free until he reaches
/// FIRST_PACK_OPENED.
constexpr int CAREER_CHOSEN = 10010, FIRST_PACK_OPENED = 10013;

/// Returns true until the player has finished the guide.
bool isInGuide(const Player& player);
/// Records that the player has reached a checkpoint, and sets the step at which the guide continues after a
/// restart. The guide is finished with the checkpoint GUIDE_FINISHED. The client may report the checkpoints
/// in any order.
void recordCheckpoint(Player& player, int checkpoint);
bool hasReached(Player& player, int checkpoint);

/// If this mission is a battle of the guide, changes the plan so that a player who follows the guide wins.
/// Leaves other plans unchanged.
void prepareGuideBattle(Player& player, int mission, BattlePlan& plan);
/// Records a victory in a battle of the guide. So the guide continues after this battle, even if the client
/// was closed before it could report the victory.
void recordGuideVictory(Player& player, int mission);

}  // namespace localserver
