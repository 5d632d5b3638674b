// The top-up window. It sells packs of gold and the month card. The channel handles the payment.
// Other features open the window with openTopUp().
//
// The module is created when the city opens, and exists until the program ends. So it also receives a payment
// that is confirmed after a restart of the game. It receives the event "awardClaimed" with the server's reply
// when the player has claimed the reward for a top-up.
#pragma once

#include "game/base/Module.h"

namespace game::pay {

class PayModule : public Module {
public:
    static constexpr const char* NAME = "pay";

    PayModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::pay
