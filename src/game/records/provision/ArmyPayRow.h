// One task that earns army pay, as the server lists it.
#pragma once

#include "game/records/common/BaseAwardData.h"

namespace game {

struct ArmyPayRow : engine::Record {
    /// The values of `status`. At CLAIMABLE, the player can claim the reward.
    enum Status { UNDER_WAY = 1, CLAIMABLE };
    /// The kind of task: the third digit of `ptask_id`.
    enum Kind { BATTLES = 1, CARDS, LEVELS, FORGING };

    int ptask_id = 0;
    int status = UNDER_WAY;
    std::vector<engine::Ref<BaseAwardData>> reward;
    RECORD(ArmyPayRow, (engine::Record), (ptask_id, status, reward))

    int kind() const { return ptask_id / 1000 % 10; }
};

}  // namespace game
