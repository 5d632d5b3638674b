// The order in which the cards left after a dungeon are laid out.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct LuckyDrawOddsVO : engine::Record {
    int id = 0;
    std::string randPos;
    RECORD(LuckyDrawOddsVO, (engine::Record), (id, randPos))
};

}  // namespace game
