// Reports of battles in which others have won a mission. Players watch them to learn from them.
#pragma once

#include "localserver/battle/Reports.h"
#include "localserver/campaign/Missions.h"

namespace localserver {

/// Records the key of the report of the player's last victory in this mission.
void saveVictory(Player& player, int mission, const std::string& reportKey);
/// Lists victories of other players whose reports still exist, followed by those of some simulated players.
Value recentVictories(Server& server, const Player& reader, const game::NpcInfoData& mission);
/// Returns the report of a simulated player's victory: the server fights the battle during this call. `key`
/// comes from recentVictories(). For the key of a real player's victory, returns an empty report.
Report exampleReport(const std::string& key);

}  // namespace localserver
