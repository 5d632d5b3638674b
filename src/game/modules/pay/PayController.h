// Hands the chosen pack to the channel, and keeps the screen true to the player's record.
#pragma once

#include "game/controls/RefreshingController.h"

namespace game::pay {

class PayController : public RefreshingController {
protected:
    void initialize() override;

private:
    void onPay(Event& event);
    void onFinishPay();
    void refreshList();
};

}  // namespace game::pay
