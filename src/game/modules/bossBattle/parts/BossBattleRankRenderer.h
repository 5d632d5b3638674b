// A row in the ranking of the world boss. The data is an array with the player's name, his damage and his
// rank.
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
