// Hands the chosen pack to the channel, and keeps the screen true to the player's record.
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
