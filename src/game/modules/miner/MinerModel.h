// Requests the state of the mine, hires the miner, and collects what he has found.
#pragma once

#include "game/controls/ActivityPage.h"
#include "game/records/miner/MinerData.h"

namespace game::miner {

/// Raises "getLordRewardResult" when the player has collected what the miner has found. At that moment,
/// `minerData` still contains it.
class MinerModel : public ActivityPageModel {
public:
    MinerModel() : ActivityPageModel("openLordMineResult") {}
    void initialize() override;

    /// The last state that the server has sent, or null.
    Ref<MinerData> minerData;

private:
    void onHired(const Reply& reply);
};

}  // namespace game::miner
