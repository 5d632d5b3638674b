// The table of one ranking. Except in the ranking by points, the player's own rank stands below it.
#pragma once

#include "game/controls/Ranking.h"
#include "game/records/rank/WorldRankInfoVO.h"

namespace game::rank {

/// One row: rank, career, name and up to two values. If the row is about two players, the career and the name
/// of the second player are shown instead of the values.
class RankDetailItemRenderer : public RankingRow {
public:
    RankDetailItemRenderer();

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> partnerEmblem;
    Ref<CustomLabel> lblPartnerName;
};

class RankCanvas : public Control {
public:
    /// Shows this table. Does nothing if the category is already shown.
    void setData(const Ref<WorldRankingVO>& category, const Ref<RankingDataVO>& table);

protected:
    void initialize() override;

private:
    void showMyRank();

    Ref<WorldRankingVO> category;
    Ref<RankingDataVO> table;
    Ref<CustomLabel> lblTitle;
    Ref<Container> headers, myRankRow;
    Ref<CustomLabel> lblNotice;
    Ref<Ranking> ranking;
};

}  // namespace game::rank
