// Shows a calendar in which stamps mark the claimed days, and beside it the rewards of each day.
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
    /// One stamp for each day, in the order of the days. Only the stamps of claimed days are visible.
    std::vector<Ref<Image>> stamps;
};

class LoginRaward30DayPanelRenderer : public CalendarCell {
public:
    /// The title of a row depends on the current day, which `calendar` knows.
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
