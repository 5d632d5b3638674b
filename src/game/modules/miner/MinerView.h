// The page of the gem mine. It also notices when the activity ends, and then shows that it is over.
#pragma once

#include "game/controls/ActivityPage.h"
#include "game/controls/Countdown.h"
#include "game/modules/miner/parts/MinerCanvas.h"

namespace game::miner {

class MinerView : public ActivityPage {
public:
    /// Shows what the miner has cost and what he has found, after the player has collected it.
    void effectReward(const MinerData& state);

    const Ref<MinerCanvas> minerCanvas = make<MinerCanvas>();

protected:
    void initialize() override;
    void commitSelectedData() override;
    void commitData() override;

private:
    void showActivityEnd();

    const Ref<Countdown> activityCountdown = adopt(make<Countdown>());
    bool isActivityOver = false;
    Ref<CustomLabel> periodLabel;
};

}  // namespace game::miner
