// The rewards of a battle in a row. At most five of them are visible; a swipe shows the others.
#pragma once

#include "game/base/View.h"

namespace game::battle {

/// Returns the rewards of a record such as BattleMapRewardData, in the order in which they are shown. Cards
/// are CardData, and all other rewards are ItemData.
std::vector<Value> rewardsOf(const Value& reward);

class RewardRow : public Control {
public:
    explicit RewardRow(const std::vector<Value>& rewards);

    /// The row shrinks to its normal size, and a light crosses each visible cell.
    void playEntrance();

private:
    void shineOnCell(int index);

    const std::vector<Value> entries;
};

}  // namespace game::battle
