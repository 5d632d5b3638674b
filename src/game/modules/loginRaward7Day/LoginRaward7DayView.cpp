/*
 * Shows the days in one list, whose scrolling is switched by two events that are dispatched on the
 * view. Each row puts its day number into a texture name and a text key, so one renderer class
 * serves all days.
 */
#include "game/modules/loginRaward7Day/LoginRaward7DayView.h"

#include "game/controls/Create.h"
#include "game/manager/Atlases.h"

namespace game::loginRaward7Day {

void LoginRaward7DayView::initialize() {
    Atlases::loadForWindow(this, "loginRaward7Day");
    addRows(cells<LoginRaward7DayPanel>(), {17, 0, 926, 451});
    // The first setting is Off in both handlers, so only the second one is locked and released.
    on("newGuideSet7Day", this, [this] { lstItem->setScrolling(Scrolling::Off, Scrolling::Off); });
    on("newGuideClose7Day", this, [this] { lstItem->setScrolling(Scrolling::Off, Scrolling::Auto); });
}

LoginRaward7DayPanel::LoginRaward7DayPanel()
    : CalendarCell({{{"yilingqu"}, {"lingqu", true}, {"lingqu", false, false}, {"lingqu", false, false}}}) {
}

void LoginRaward7DayPanel::initialize() {
    // The picture of the day is wider than the row, on both sides.
    setSize(890, 180);
    // Added first, so that the flag, the title and the rewards are drawn over it.
    dayPicture = add(make<Image>(), -15, 0);
    add(picture("flag", "sceneIcons"), -15, 4);
    title = add(label({.size = 28, .bold = true}), 12, 10);
    addRewards(cells<LoginRawardItemRenderer>(), {257, 15, 406, 150});
    addButton(CustomButton::BLUE48, {750, 75, 130, 80});
}

void LoginRaward7DayPanel::commitData() {
    CalendarCell::commitData();
    const auto row = data<CalendarRow>();
    if (!row)
        return;
    // Day 3 needs the texture "loginRaward/day3" and the text "loginRaward_3".
    const std::string day = std::to_string(row->number);
    dayPicture->setTexture(texture("loginRaward/day" + day, "loginRaward7Day"));
    title->setText(text("loginRaward_loginth") + text("loginRaward_" + day) + text("loginRaward_day"));
}

}  // namespace game::loginRaward7Day
