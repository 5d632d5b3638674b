// The missions of the campaign: which of them a player has won, whom he fights there, and what a victory
// brings.
#pragma once

#include "game/records/common/NpcInfoData.h"
#include "localserver/Server.h"
#include "localserver/battle/Fight.h"

namespace localserver {

/// Returns null if there is no mission with this id.
Ref<game::NpcInfoData> stageOf(int id);
/// Returns true if the player has won this mission at least once.
bool isBeaten(Player& player, int stage);
/// Returns true if the player has won the mission before this one, and has the level that its map needs.
bool isOpen(Player& player, const game::NpcInfoData& stage);
Fighter enemyOf(const game::NpcInfoData& stage);

/// What the player receives for every victory and every sweep: an object with `exp`, `silver` and `cardExp`.
Value yieldOf(Player& player, int stage);
/// Gives repeatedReward() the given number of times.
void giveYield(Player& player, int stage, int times);
/// Gives the rewards of a victory. The first victory also brings cards and items. Returns the fields of the
/// push that ends the battle.
Value winStage(Player& player, int stage);

/// Takes stamina from the player. Returns a refusal if he has too little, otherwise none.
Value payStamina(Player& player, int amount);
/// The state of the player's sweep, as the replies of the campaign contain it.
Value sweepState(const Server& server, Player& player);

}  // namespace localserver
