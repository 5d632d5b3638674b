#include "game/modules/scene/parts/OrderTipWin.h"

#include "engine/core/Conversions.h"
#include "game/controls/Create.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/scene/SceneView.h"

namespace game::scene {

namespace {

constexpr int MINUTES = 15;

int minutesLeft() {
    const auto* city = ModuleManager::view<SceneView>("scene");
    const std::string time = city ? city->timeText() : "";
    return MINUTES - (time.size() > 3 ? Value(time.substr(3)).toInt() % MINUTES : 0);
}

std::string green(int number) {
    return "<font color='#8aff00'>" + std::to_string(number) + "</font>";
}

}  // namespace

OrderTipWin::OrderTipWin() {
    on("addedToStage", this, &OrderTipWin::write);
}

void OrderTipWin::initialize() {
    Popup::initialize();
    setSize(408, 312);
    const auto title = add(make<CustomLabel>(), 65, 80);
    title->setTextFormat(24, 0xFFEBC6, true);
    title->setText(text("map_tiptile"));
    title->validate();
    body = add(make<CustomLabel>(), 65, 80 + title->height() + 10);
    body->setTextFormat(24, 0xFFEBC6, true, Align::Left, false, false, 10);
    body->setWidth(280);
    body->setWrap(true);
    body->setMarkup(true);
}

void OrderTipWin::write() {
    body->setText(text("map_tip", green(MINUTES), green(1), green(minutesLeft())));
}

}  // namespace game::scene
