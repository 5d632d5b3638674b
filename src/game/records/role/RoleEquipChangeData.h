// One line of what a change of equipment does to the general's values.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct RoleEquipChangeData : engine::Record {
    static constexpr int LOSS = 0, GAIN = 1;

    /// "生命 +5"
    std::string wordStr;
    int changeType = LOSS;
    RECORD(RoleEquipChangeData, (engine::Record), (wordStr, changeType))
};

}  // namespace game
