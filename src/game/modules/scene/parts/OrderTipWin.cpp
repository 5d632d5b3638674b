#include "game/modules/scene/parts/OrderTipWin.h"

#include "engine/core/Conversions.h"
#include "game/controls/Create.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/scene/SceneView.h"

namespace game::scene {

namespace {

constexpr int MINUTES = 15;

int minutesLeft() {
    const auto* city = ModuleManager::view<SceneView>();
    const std::string time = city ? city->timeText() : "";
    return MINUTES - (time.size() > 3 ? Value(time.substr(3)).toInt() % MINUTES : 0);
}

std::string green(int number) {
    return coloured("#8aff00", std::to_string(number));
}

}  // namespace

OrderTipWin::OrderTipWin() {
    on("addedToStage", this, &OrderTipWin::write);
}

void OrderTipWin::initialize() {
    Popup::initialize();
    setSize(408, 312);
    const FontLook letters{.colour = 0xFFEBC6, .bold = true, .leading = 10};
    const auto title = add(label(letters, text("map_tiptile")), 65, 80);
    title->validate();
    body = add(paragraph(letters), 65, 80 + title->height() + 10, 280);
}

void OrderTipWin::write() {
    body->setText(text("map_tip", green(MINUTES), green(1), green(minutesLeft())));
}

}  // namespace game::scene
