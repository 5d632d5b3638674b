// The experience that a level of reputation needs. No screen uses this table.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct ReputationLevelExpData : engine::Record {
    int level = 0;
    int exp = 0;
    RECORD(ReputationLevelExpData, (engine::Record), (level, exp))
};

}  // namespace game
