// The page of the gem mine, which keeps the time of its event.
#pragma once

#include "game/controls/Countdown.h"
#include "game/controls/EventPage.h"
#include "game/modules/miner/parts/MinerCanvas.h"

namespace game::miner {

class MinerView : public EventPage {
public:
    /// Shows what the dig of this state has cost and brought.
    void effectReward(const MinerData& dug);

    const Ref<MinerCanvas> minerCanvas = make<MinerCanvas>();

protected:
    void initialize() override;
    void commitSelectedData() override;
    void commitData() override;
    void onDispose() override;

private:
    void showEnd();

    const Ref<Countdown> eventTime = make<Countdown>();
    bool isOver = false;
    Ref<CustomLabel> period;
};

}  // namespace game::miner
