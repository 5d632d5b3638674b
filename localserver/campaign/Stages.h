// The road of the campaign: how far a player has come, whom he meets, and what he gains.
#pragma once

#include "game/records/common/NpcInfoData.h"
#include "localserver/Server.h"
#include "localserver/battle/Fight.h"

namespace localserver {

/// Null when there is no such stage.
Ref<game::NpcInfoData> stageOf(int id);
bool isBeaten(Player& player, int stage);
bool isOpen(Player& player, const game::NpcInfoData& stage);
Fighter enemyOf(const game::NpcInfoData& stage);

/// What every victory and every sweep gives: {exp, silver, cardExp}.
Value yieldOf(Player& player, int stage);
void giveYield(Player& player, int stage, int times);
/// Gives all that a victory brings, with card and items the first time. The result is the push that tells of it.
Value winStage(Player& player, int stage);

/// The refusal for a player who has less; none when he has paid.
Value payStamina(Player& player, int amount);
/// His sweep, as the replies of the campaign tell of it.
Value sweepState(const Server& server, Player& player);

}  // namespace localserver
