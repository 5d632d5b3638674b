// Shows the rewards of seven days. The pictures behind the days show a chick that grows into a phoenix.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/calendars/CalendarPage.h"

namespace game::loginRaward7Day {

class LoginRaward7DayView : public CalendarPage {
public:
    LoginRaward7DayView() : CalendarPage("giveLoginRaward7DayRequest", "day") {}

protected:
    void initialize() override;
};

class LoginRaward7DayPanel : public CalendarCell {
public:
    LoginRaward7DayPanel();

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> dayPicture;
    Ref<CustomLabel> title;
};

}  // namespace game::loginRaward7Day
