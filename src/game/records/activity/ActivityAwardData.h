// One row in the table of an activity: a condition, and the reward for fulfilling it.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct ActivityAwardData : engine::Record {
    /// The condition as "text/picture/text": the name of a picture between two texts. The picture and the
    /// second text can be missing.
    std::string condition;
    /// The amount of gold.
    std::string awardG;
    /// The amount of silver.
    std::string awardE;
    /// Not used.
    std::string awardB;
    /// All other rewards, as text with markup.
    std::string award_right;
    /// The position in the table, from 0.
    int rank = 0;
    RECORD(ActivityAwardData, (engine::Record), (condition, awardG, awardE, awardB, award_right, rank))
};

}  // namespace game
