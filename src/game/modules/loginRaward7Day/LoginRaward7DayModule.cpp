#include "game/modules/loginRaward7Day/LoginRaward7DayModule.h"

#include <algorithm>

#include "game/manager/ModuleManager.h"
#include "game/modules/activities/ActivitiesModule.h"
#include "game/modules/loginRaward7Day/LoginRaward7DayView.h"
#include "game/net/cmd/LoginRawardCmd.h"

namespace game::loginRaward7Day {

void LoginRaward7DayModule::initialize() {
    using Cmd = LoginRawardCmd;
    using Week = SignInModel<7, Cmd::LOGIN_AWARD7DAY_INFO, Cmd::LOGIN_AWARD7DAY_GIVE>;
    build<Week, LoginRaward7DayView, CalendarController>();
    // The activities open with this page. When the week is over, today's reward is on the page of the month, so
    // suggest that one. On the page of the week, the player can't claim the rewards of days that he has missed.
    model()->once("calendarOpened", this, [this] {
        const auto isOver = [](const Value& row) {
            const int flag = row.as<CalendarRow>()->flag;
            return flag == CalendarRow::CLAIMED || flag == CalendarRow::LATE;
        };
        if (std::ranges::all_of(static_cast<Week*>(model())->rows->items(), isOver))
            ModuleManager::tell("activities", "suggestActivity", activities::ActivitiesModule::MONTH);
    });
    const auto notifyView = [this](Event& event) {
        view()->dispatch(event.data.toBool() ? "newGuideSet7Day" : "newGuideClose7Day");
    };
    on("newGuideSet7Day", this, notifyView);
}

}  // namespace game::loginRaward7Day
