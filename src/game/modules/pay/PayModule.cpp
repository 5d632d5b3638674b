/*
 * Builds the top-up feature from its model, view and controller in one call.
 */
#include "game/modules/pay/PayModule.h"

#include "game/modules/pay/PayController.h"
#include "game/modules/pay/PayModel.h"
#include "game/modules/pay/PayView.h"

namespace game::pay {

void PayModule::initialize() {
    build<PayModel, PayView, PayController>();
}

}  // namespace game::pay
