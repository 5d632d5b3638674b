#include "game/modules/loginRaward7Day/LoginRaward7DayModule.h"

#include "game/modules/loginRaward7Day/LoginRaward7DayView.h"
#include "game/net/cmd/LoginRawardCmd.h"

namespace game::loginRaward7Day {

void LoginRaward7DayModule::initialize() {
    using Cmd = LoginRawardCmd;
    build<SignInModel<7, Cmd::LOGIN_AWARD7DAY_INFO, Cmd::LOGIN_AWARD7DAY_GIVE>, LoginRaward7DayView,
          CalendarController>();
    const auto notifyView = [this](Event& event) {
        view()->dispatch(event.data.toBool() ? "newGuideSet7Day" : "newGuideClose7Day");
    };
    on("newGuideSet7Day", this, notifyView);
}

}  // namespace game::loginRaward7Day
