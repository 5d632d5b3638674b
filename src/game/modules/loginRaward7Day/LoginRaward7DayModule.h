// A page of the activities window, with rewards for signing in on the first seven days.
//
// It receives "newGuideSet7Day" with true or false. While this is true, the list cannot be scrolled, because
// the guide for new players points at today's reward. The module passes this on to its view, as
// "newGuideSet7Day" or "newGuideClose7Day".
//
// The guide also depends on the following details. The view is a page of "activities", and raises
// "giveLoginRaward7DayRequest" when the player claims the rewards of a day. The guide finds today's button by
// the names of the view, the list and the button: "loginRaward7Day", "lstItem" and "claim". It is the last
// visible button in the list.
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
