// Starts the payment for the pack that the player has chosen, and updates the top-up window when the player's
// data has changed.
#pragma once

#include "game/base/Controller.h"

namespace game::pay {

class PayController : public Controller {
protected:
    void initialize() override;

private:
    void onPay(Event& event);
    void onFinishPay();
    void refreshList();
};

}  // namespace game::pay
