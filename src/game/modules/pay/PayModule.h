// The top-up: packs of gold and the month card, paid through the channel. Others come here by openTopUp().
//
// It is there from the start, to tell of a payment that arrives after the game was restarted. It hears
// "awardClaimed" with the server's reply when the award for a top-up has been taken.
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
