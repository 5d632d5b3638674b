/*
 * Builds a calendar picture with thirty hidden stamps and a list of reward rows beside it, both
 * fed from the rows of the model. showRows() lets the base class work first and then sets the
 * stamps again from scratch, so it can run any number of times. Each row makes its title from its
 * own day number and the current day of the calendar model, which it only points to, so the model
 * must outlive the rows.
 */
#include "game/modules/loginRaward30Day/LoginRaward30DayView.h"

#include "game/controls/Create.h"

namespace game::loginRaward30Day {

namespace {

constexpr int DAYS = 30, DAYS_PER_WEEK = 7;

}  // namespace

void LoginRaward30DayView::initialize() {
    addLandscape();
    add(panel(Panel::PANEL_THREE), 40, 70, 412, 302);
    add(picture("dayReward/30day_Bg", "modulesUI4"), 46, 76);
    // A point in the first cell of the painted calendar. The first day of the calendar is in the second cell.
    const Point stampOrigin{66, 131};
    constexpr double ROW_OFFSETS[] = {-13, 34, 84, 131, 181};
    for (int day = 1; day <= DAYS; ++day) {
        // Day 1 is in column 1 of row 0, at (109, 118). Day 7 wraps to column 0 of row 1, at (53,
        // 165). Day 30 gives 30 / 7 = 4, the last of the five offsets.
        stamps.push_back(add(picture("dayReward/red", "modulesUI4"),
                             stampOrigin.x + day % DAYS_PER_WEEK * 56 - 13,
                             stampOrigin.y + ROW_OFFSETS[day / DAYS_PER_WEEK]));
        stamps.back()->setVisible(false);
    }
    addRows(cells<LoginRaward30DayPanelRenderer>(model()), {460, 10, 480, 430});
    setVisible(false);
}

void LoginRaward30DayView::showRows() {
    CalendarPage::showRows();
    // Hide all stamps first, because the loop below only ever shows some.
    for (const auto& stamp : stamps)
        stamp->setVisible(false);
    // Day n has its stamp at index n - 1, so row numbers must stay between 1 and DAYS.
    for (const Value& entry : model()->rows->items())
        if (const auto row = entry.as<CalendarRow>(); row->flag == CalendarRow::CLAIMED)
            stamps[static_cast<std::size_t>(row->number - 1)]->setVisible(true);
    setVisible(true);
}

LoginRaward30DayPanelRenderer::LoginRaward30DayPanelRenderer(const CalendarModel* calendar)
    : CalendarCell({{{"yilingqu"}, {"lingqu", true}, {"lingqu", true}, {"lingqu"}}}), calendar(calendar) {
}

void LoginRaward30DayPanelRenderer::initialize() {
    setSize(440, 215);
    add(panel(Panel::PANEL_THIRTEEN), 0, 2, 446, 210);
    add(picture("flag", "sceneIcons"), 0, 4);
    title = add(label({.size = 21, .bold = true}), 14, 12);
    addRewards(cells<LoginRawardItemRenderer>(), {10, 56, 321, 150});
    addButton(CustomButton::BLUE80, {335, 100, 96, 61});
}

void LoginRaward30DayPanelRenderer::commitData() {
    CalendarCell::commitData();
    if (const auto row = data<CalendarRow>())
        title->setText(titleOf(row->number));
}

// If curDay is 5, days 5 and 6 get texts of their own, and day 7 gets its number between two
// texts.
std::string LoginRaward30DayPanelRenderer::titleOf(int day) const {
    if (day == calendar->curDay)
        return text("loginRaward_jintian");
    if (day == calendar->curDay + 1)
        return text("loginRaward_mingtian");
    return text("loginRaward_login") + std::to_string(day) + text("loginRaward_qiandao");
}

}  // namespace game::loginRaward30Day
