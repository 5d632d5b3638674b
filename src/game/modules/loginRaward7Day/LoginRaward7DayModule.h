// A page of the activities: what the first seven days bring to whoever signs in.
//
// For the guide, which finds it as a page of "activities": the view raises "giveLoginRaward7DayRequest" when a
// day is claimed, and hears "newGuideSet7Day", which holds the list still, and "newGuideClose7Day". The list is
// named "lstItem", and the button of the first day lies at (785, 75), 130 by 80.
#pragma once

#include "game/base/Module.h"

namespace game::loginRaward7Day {

class LoginRaward7DayModule : public Module {
public:
    static constexpr const char* NAME = "loginRaward7Day";

    LoginRaward7DayModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::loginRaward7Day
