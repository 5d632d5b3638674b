// The experience that a level of reputation takes.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct ReputationLevelExpData : engine::Record {
    int level = 0;
    int exp = 0;
    RECORD(ReputationLevelExpData, (engine::Record), (level, exp))
};

}  // namespace game
