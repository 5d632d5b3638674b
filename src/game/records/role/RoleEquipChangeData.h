// One line of the list that shows how the general's values change when the player changes his equipment.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct RoleEquipChangeData : engine::Record {
    static constexpr int LOSS = 0, GAIN = 1;

    /// The text, such as "生命 +5".
    std::string wordStr;
    int changeType = LOSS;
    RECORD(RoleEquipChangeData, (engine::Record), (wordStr, changeType))
};

}  // namespace game
