// What a battle has brought: four cells in view, and the others a swipe away.
#pragma once

#include "game/base/View.h"

namespace game::battle {

/// Cards and items that a reward push names, as CardData and ItemData, in the order they are shown.
std::vector<Value> rewardCells(const Value& reward);

class RewardRow : public Control {
public:
    explicit RewardRow(const std::vector<Value>& cells);

    /// The cells land lit, and a glint crosses them.
    void shine();

private:
    void shineOn(int index);

    const std::vector<Value> entries;
};

}  // namespace game::battle
