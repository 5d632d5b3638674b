#include "game/modules/loginRaward7Day/LoginRaward7DayModule.h"

#include "game/modules/loginRaward7Day/LoginRaward7DayView.h"
#include "game/net/cmd/LoginRawardCmd.h"

namespace game::loginRaward7Day {

namespace {

using Cmd = LoginRawardCmd;

struct LoginRaward7DayModel : CalendarModel {
    LoginRaward7DayModel()
        : CalendarModel({.open = "openLoginRaward7Day",
                         .dest = Cmd::DEST,
                         .openCmd = Cmd::LOGIN_AWARD7DAY_INFO,
                         .claim = "giveLoginRaward7Day",
                         .claimCmd = Cmd::LOGIN_AWARD7DAY_GIVE}) {}
};

}  // namespace

void LoginRaward7DayModule::initialize() {
    build<LoginRaward7DayModel, LoginRaward7DayView, CalendarController>();
    Module::initialize();
}

}  // namespace game::loginRaward7Day
