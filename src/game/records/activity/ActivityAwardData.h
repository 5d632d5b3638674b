// One row of an event's table: what to do, and what it brings.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct ActivityAwardData : engine::Record {
    /// "words/picture/words"; the last two may be missing
    std::string condition;
    /// Red diamonds
    std::string awardG;
    /// Silver
    std::string awardE;
    std::string awardB;
    /// Anything else, with markup
    std::string award_right;
    /// Its place in the table, from 0
    int rank = 0;
    RECORD(ActivityAwardData, (engine::Record), (condition, awardG, awardE, awardB, award_right, rank))
};

}  // namespace game
