// Starts the payment for the pack that the player has chosen, and updates the top-up window when the player's
// data has changed.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/pay/PayModel.h"
#include "game/modules/pay/PayView.h"

namespace game::pay {

class PayController : public ControllerOf<PayModel, PayView> {
protected:
    void initialize() override;

private:
    void onPay(Event& event);
    void onFinishPay();
    void refreshList();
};

}  // namespace game::pay
