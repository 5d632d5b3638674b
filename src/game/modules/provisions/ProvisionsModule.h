// The army pay: goals that each pay once, and the ways to where they are met.
//
// It lives as long as the run. It hears "get_army_pay_list", which asks the server again, raises
// "openProvisionsResult" when that has answered, and answers "hasArmyPay": whether a reward waits.
#pragma once

#include "game/base/Module.h"

namespace game::provisions {

class ProvisionsModule : public Module {
public:
    static constexpr const char* NAME = "provisions";

    ProvisionsModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::provisions
