// A page of the activities window, with rewards for signing in on thirty days.
#pragma once

#include "game/base/Module.h"

namespace game::loginRaward30Day {

class LoginRaward30DayModule : public Module {
public:
    static constexpr const char* NAME = "loginRaward30Day";

    LoginRaward30DayModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::loginRaward30Day
