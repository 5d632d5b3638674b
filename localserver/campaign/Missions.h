// The missions of the campaign: which of them a player has won, whom he fights there, and what a victory
// brings.
#pragma once

#include "game/records/common/NpcInfoData.h"
#include "localserver/Server.h"
#include "localserver/battle/Fight.h"

namespace localserver {

/// Returns null if there is no mission with this id.
Ref<game::NpcInfoData> missionById(int id);
/// Returns true if the player has won this mission at least once.
bool hasWonMission(Player& player, int mission);
/// Returns true if the player has won the mission before this one, and has the level that its map needs.
bool isMissionOpen(Player& player, const game::NpcInfoData& mission);
Fighter enemyOf(const game::NpcInfoData& mission);

/// What the player receives for every victory and every sweep: an object with `exp`, `silver` and `cardExp`.
Value repeatedReward(Player& player, int mission);
/// Gives repeatedReward() `times` times, and records the same number of victories for tasks and achievements.
void giveRepeatedReward(Player& player, int mission, int times);
/// Returns the ids of the cards and items that the player has received from this mission and won't get again.
Value receivedRewards(Player& player, int mission);
/// Records a victory in a battle and gives its rewards. The first victory in a mission also brings a star,
/// cards and precious items. Returns the fields of the push that ends the battle.
Value recordVictory(Player& player, int mission);

/// Takes stamina from the player, or refuses the request if he has too little.
void payStamina(Player& player, int amount);
/// Returns the state of the player's sweeps, with the fields that the client reads.
Value sweepState(const Server& server, Player& player);

}  // namespace localserver
