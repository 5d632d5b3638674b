/*
 * Builds the mine page from its own model, view and controller.
 */
#include "game/modules/miner/MinerModule.h"

#include "game/modules/miner/MinerController.h"
#include "game/modules/miner/MinerModel.h"
#include "game/modules/miner/MinerView.h"

namespace game::miner {

void MinerModule::initialize() {
    build<MinerModel, MinerView, MinerController>();
}

}  // namespace game::miner
