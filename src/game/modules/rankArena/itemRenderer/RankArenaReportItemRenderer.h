// A row in the list of reports. It shows one fight on the ladder. The data is the server's object.
#pragma once

#include "game/controls/Ranking.h"

namespace game::rankArena {

/// The columns for the reports of defences or of attacks, with their headers.
RankingTable reportTable(bool isDefence);

/// Raises the bubbling events "challengeClick" with {defense_userid, revenge}, and "report" with
/// {battle_key}.
class RankArenaReportItemRenderer : public RankingRow {
public:
    RankArenaReportItemRenderer() : RankingRow(reportTable(false)) {}

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomButton> btnReplay, btnRevenge;
};

}  // namespace game::rankArena
