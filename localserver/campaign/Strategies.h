// Battles to learn from: how others have won a stage.
#pragma once

#include "localserver/battle/Reports.h"
#include "localserver/campaign/Stages.h"

namespace localserver {

void rememberVictory(Player& player, int stage, const std::string& reportKey);
/// The other players' victories whose reports are still kept, then those of some simulated people.
Value recentVictories(Server& server, const Player& reader, const game::NpcInfoData& stage);
/// The victory of a simulated player, fought when it is asked for. Empty for any other key.
Report exampleVictory(const std::string& key);

}  // namespace localserver
