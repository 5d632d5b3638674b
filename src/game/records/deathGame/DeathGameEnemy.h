// An enemy in the death game.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct DeathGameEnemy : engine::Record {
    std::string nick_name;
    int level = 0;
    /// The career; 0 for an enemy without a picture.
    int career_id = 0;
    int sex_id = 0;
    /// The card ids. A card with several copies appears several times.
    engine::Value card_list;
    RECORD(DeathGameEnemy, (engine::Record), (nick_name, level, career_id, sex_id, card_list))
};

}  // namespace game
