// The rows of the ranking and of the ladder.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/Create.h"

namespace game::levyActivity {

/// Shows {rank, nickname, col_pro, add}; the player's own row has no rank.
class LevyActRankListItemRenderer : public BaseListItemRenderer {
public:
    explicit LevyActRankListItemRenderer(Colour ink) : ink(ink) {}

protected:
    void initialize() override;
    void commitData() override;

private:
    const Colour ink;
    Ref<Quad> strip;
    Ref<CustomLabel> rank, nickname, shakes, bonus;
};

/// Shows {lv, count, num, isMyself}; the last says that the tier is reached.
class NumListItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Quad> strip;
    Ref<CustomLabel> shakes, packs;
};

}  // namespace game::levyActivity
