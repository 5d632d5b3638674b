// Who guards a step of the death game.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct DeathGameEnemy : engine::Record {
    std::string nick_name;
    int level = 0;
    /// 0 for one without a figure
    int career_id = 0;
    int sex_id = 0;
    /// Ids, one for each copy
    engine::Value card_list;
    RECORD(DeathGameEnemy, (engine::Record), (nick_name, level, career_id, sex_id, card_list))
};

}  // namespace game
