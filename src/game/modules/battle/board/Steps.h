// Changes to the steps of a battle before they are shown.
#pragma once

#include <algorithm>

#include "game/records/battle/BattleActionData.h"

namespace game::battle {

/// Adds skills to the step of a target, each one only once. The target then shows their hit effects.
inline void addSkills(BattleActionData& target, const std::vector<int>& skills) {
    for (const int id : skills)
        if (std::ranges::find(target.skill_id, id) == target.skill_id.end())
            target.skill_id.push_back(id);
}

/// Returns a copy of `step` with the cell of another step.
inline engine::Ref<BattleActionData> copyWithCellOf(const BattleActionData& step,
                                                    const BattleActionData& cellSource) {
    const auto copy = engine::make<BattleActionData>(step);
    copy->pos_x = cellSource.pos_x;
    copy->pos_y = cellSource.pos_y;
    return copy;
}

}  // namespace game::battle
