// A page of the activities: what the first seven days bring to whoever signs in.
//
// Hears "newGuideSet7Day": whether the guide holds the list still, so that the first day can't be scrolled away.
// It passes this on to the view as "newGuideSet7Day" or "newGuideClose7Day". The guide finds the view as a page of
// "activities"; it raises "giveLoginRaward7DayRequest" when a day is claimed. The list is named "lstItem", and the
// button of the first day lies at (785, 75), 130 by 80.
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
