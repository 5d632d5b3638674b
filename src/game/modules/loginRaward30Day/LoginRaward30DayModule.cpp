/*
 * Puts the page together from a sign-in model for 30 days with its two commands, its own view and
 * the calendar controller.
 */
#include "game/modules/loginRaward30Day/LoginRaward30DayModule.h"

#include "game/modules/loginRaward30Day/LoginRaward30DayView.h"
#include "game/net/cmd/LoginRawardCmd.h"

namespace game::loginRaward30Day {

void LoginRaward30DayModule::initialize() {
    using Cmd = LoginRawardCmd;
    build<SignInModel<30, Cmd::LOGIN_AWARD30DAY_INFO, Cmd::LOGIN_AWARD30DAY_GIVE>, LoginRaward30DayView,
          CalendarController>();
}

}  // namespace game::loginRaward30Day
