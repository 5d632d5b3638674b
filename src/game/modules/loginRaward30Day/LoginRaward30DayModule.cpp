#include "game/modules/loginRaward30Day/LoginRaward30DayModule.h"

#include "game/modules/loginRaward30Day/LoginRaward30DayView.h"
#include "game/net/cmd/LoginRawardCmd.h"

namespace game::loginRaward30Day {

namespace {

using Cmd = LoginRawardCmd;

struct LoginRaward30DayModel : CalendarModel {
    LoginRaward30DayModel()
        : CalendarModel({.open = "openLoginRaward30Day",
                         .dest = Cmd::DEST,
                         .openCmd = Cmd::LOGIN_AWARD30DAY_INFO,
                         .claim = "giveLoginRaward30Day",
                         .claimCmd = Cmd::LOGIN_AWARD30DAY_GIVE,
                         .last = 30}) {}
};

}  // namespace

void LoginRaward30DayModule::initialize() {
    build<LoginRaward30DayModel, LoginRaward30DayView, CalendarController>();
    Module::initialize();
}

}  // namespace game::loginRaward30Day
