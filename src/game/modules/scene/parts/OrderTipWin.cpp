/*
 * Fills a pop-up with a title and an explanation of how stamina returns. The explanation is
 * written each time the window enters the stage, because the minutes left depend on the city's
 * clock.
 */
#include "game/modules/scene/parts/OrderTipWin.h"

#include "engine/core/Conversions.h"
#include "game/controls/Create.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/scene/SceneView.h"
#include "game/records/common/UserData.h"

namespace game::scene {

namespace {

constexpr int MINUTES_FOR_STAMINA = 15;

// Reads the minutes from the fourth character of the time on. "14:37" gives 15 - 37 % 15 = 8, and
// "14:30" gives 15. Without a city or a long enough text, the result is also 15.
int minutesLeft() {
    const auto* city = ModuleManager::view<SceneView>();
    const std::string time = city ? city->timeText() : "";
    return MINUTES_FOR_STAMINA - (time.size() > 3 ? Value(time.substr(3)).toInt() % MINUTES_FOR_STAMINA : 0);
}

std::string green(int number) {
    return coloured("#8aff00", std::to_string(number));
}

}  // namespace

OrderTipWin::OrderTipWin() {
    on("addedToStage", this, &OrderTipWin::updateText);
}

void OrderTipWin::initialize() {
    Popup::initialize();
    setSize(408, 312);
    const FontOptions format{.colour = 0xFFEBC6, .bold = true, .leading = 10};
    const auto title = add(label(format, text("map_tiptile")), 65, 80);
    // The body is placed below the title, so the title's height must be known first.
    title->validate();
    body = add(paragraph(format), 65, 80 + title->height() + 10, 280);
}

void OrderTipWin::updateText() {
    const bool isFull = DataManager::userData->order >= DataManager::userData->max_order;
    body->setText(
        text(isFull ? "map_tipFull" : "map_tip", green(MINUTES_FOR_STAMINA), green(1), green(minutesLeft())));
}

}  // namespace game::scene
