// The list of categories in the window of the rankings.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomButton.h"
#include "game/records/rank/WorldRankInfoVO.h"
#include "kit/List.h"

namespace game::rank {

class RankBtnItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    void draw() override;

private:
    Ref<CustomButton> btnCategory;
};

/// Raises "ClickToShowContent" with the index of the chosen category, from 0.
class RankListCanvas : public Control {
public:
    void setData(const std::vector<Ref<WorldRankingVO>>& categories);

protected:
    void initialize() override;

private:
    Ref<List> list;
};

}  // namespace game::rank
