// The table of one leaderboard, and the player's own standing below it.
#pragma once

#include "game/controls/Ranking.h"
#include "game/records/rank/WorldRankInfoVO.h"

namespace game::rank {

/// A row: rank, career, name and two values. Couples and teams have a second career and name in their place.
class RankDetailItemRenderer : public RankingRow {
public:
    RankDetailItemRenderer();

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> partnerFlag;
    Ref<CustomLabel> partner;
};

class RankCanvas : public Control {
public:
    /// The category that is shown already changes nothing.
    void setData(const Ref<WorldRankingVO>& category, const Ref<RankingDataVO>& table);

protected:
    void initialize() override;

private:
    void showOwn();

    Ref<WorldRankingVO> category;
    Ref<RankingDataVO> table;
    Ref<CustomLabel> title;
    Ref<Container> heads, own;
    Ref<CustomLabel> notice;
    Ref<Ranking> rows;
};

}  // namespace game::rank
