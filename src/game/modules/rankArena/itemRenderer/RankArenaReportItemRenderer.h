// One fight in the reports of the ladder, as the server tells it.
#pragma once

#include "game/controls/Ranking.h"

namespace game::rankArena {

/// The columns of the attacks or of the defences.
RankingTable reportTable(bool isDefence);

/// Bubbles "challengeClick" with {defense_userid, revenge}, and "report" with {battle_key}.
class RankArenaReportItemRenderer : public RankingRow {
public:
    RankArenaReportItemRenderer() : RankingRow(reportTable(false)) {}

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomButton> replay, revenge;
};

}  // namespace game::rankArena
