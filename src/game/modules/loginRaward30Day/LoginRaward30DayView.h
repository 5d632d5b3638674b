// The calendar with its stamps, and beside it what each day brings.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/calendars/CalendarPage.h"

namespace game::loginRaward30Day {

class LoginRaward30DayView : public CalendarPage {
public:
    LoginRaward30DayView() : CalendarPage("giveLoginRaward30DayRequest", "day") {}

    void showRows() override;

protected:
    void initialize() override;

private:
    /// In the order of the days.
    std::vector<Ref<Image>> stamps;
};

class LoginRaward30DayPanelRenderer : public CalendarCell {
public:
    /// Its title depends on the current day.
    explicit LoginRaward30DayPanelRenderer(const CalendarModel* calendar);

protected:
    void initialize() override;
    void commitData() override;

private:
    std::string titleOf(int day) const;

    const CalendarModel* const calendar;
    Ref<CustomLabel> title;
};

}  // namespace game::loginRaward30Day
