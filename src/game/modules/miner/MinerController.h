// Connects the page of the gem mine with its model. Checks whether the player has enough money before he
// hires the miner, and shows him what the miner has found.
#pragma once

#include "game/controls/ActivityPage.h"
#include "game/modules/miner/MinerModel.h"
#include "game/modules/miner/MinerView.h"

namespace game::miner {

class MinerController : public ControllerOf<MinerModel, MinerView, ActivityPageController> {
protected:
    void initialize() override;

private:
    void onHire();
    void onCollected();
    void watchMiner();
};

}  // namespace game::miner
