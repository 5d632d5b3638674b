/*
 * Joins the model, view and controller of the first top-up reward, and adds no behaviour of its
 * own.
 */
#include "game/modules/payReward/PayRewardModule.h"

#include "game/modules/payReward/PayRewardController.h"
#include "game/modules/payReward/PayRewardModel.h"
#include "game/modules/payReward/PayRewardView.h"

namespace game::payReward {

void PayRewardModule::initialize() {
    build<PayRewardModel, PayRewardView, PayRewardController>();
}

}  // namespace game::payReward
