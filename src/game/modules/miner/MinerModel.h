// Asks for the state of the mine, hires, and collects.
#pragma once

#include "game/controls/EventPage.h"
#include "game/records/miner/MinerData.h"

namespace game::miner {

/// Raises "getLordRewardResult" while `minerData` still tells what was collected.
class MinerModel : public EventPageModel {
public:
    MinerModel() : EventPageModel("openLordMineResult") {}
    void initialize() override;

    /// The last good state; null before the first.
    Ref<MinerData> minerData;

private:
    void onHired(const Reply& reply);
};

}  // namespace game::miner
