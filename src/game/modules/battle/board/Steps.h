// Small changes to the steps of a battle while they are shown.
#pragma once

#include <algorithm>

#include "game/records/battle/BattleActionData.h"

namespace game::battle {

/// A target shows the skills that reach it, each once.
inline void addSkills(BattleActionData& target, const std::vector<int>& skills) {
    for (const int id : skills)
        if (std::ranges::find(target.skill_id, id) == target.skill_id.end())
            target.skill_id.push_back(id);
}

/// A copy of a step in the cell of another.
inline engine::Ref<BattleActionData> movedTo(const BattleActionData& step, const BattleActionData& place) {
    const auto copy = engine::make<BattleActionData>(step);
    copy->pos_x = place.pos_x;
    copy->pos_y = place.pos_y;
    return copy;
}

}  // namespace game::battle
