// The army pay: tasks that bring a reward once, with buttons that lead the player to the right feature.
//
// The feature exists until the game is closed. It receives "get_army_pay_list", which loads the tasks again,
// and raises "openProvisionsResult" when they were loaded. It answers the question "hasArmyPay" with whether
// the player can claim a reward.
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
