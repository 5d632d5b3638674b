// One player who has hurt the boss: an array of his name, the damage and his place.
#pragma once

#include "game/controls/Ranking.h"

namespace game::bossBattle {

class BossBattleRankRenderer : public RankingRow {
public:
    BossBattleRankRenderer() : RankingRow(table()) {}
    static RankingTable table();

protected:
    void commitData() override;
};

}  // namespace game::bossBattle
