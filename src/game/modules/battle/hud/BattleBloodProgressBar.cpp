#include "game/modules/battle/hud/BattleBloodProgressBar.h"

#include "engine/display/Image.h"

namespace game::battle {

BattleBloodProgressBar::BattleBloodProgressBar(int direction)
    : direction(direction), wound(add(make<Quad>(0, 0, 0xFFF0B8, 0.92))) {
    wound->setName("wound");
}

void BattleBloodProgressBar::setFillSkin(Ref<DisplayObject> skin) {
    if (fill)
        fill->dispose();
    fill = addAt(std::move(skin), 0);
    fill->setName("fill");
    invalidate(Flag::Data);
}

void BattleBloodProgressBar::draw() {
    if (!fill)
        return;
    const double full = lengthOf(current);
    fill->setVisible(current >= 1 || (full > 0 && full >= protectWidth));
    span(*fill, 0, std::max(full, protectWidth));
    wound->setVisible(goal < current);
    if (wound->isVisible())
        span(*wound, lengthOf(goal), full);
}

double BattleBloodProgressBar::lengthOf(double value) const {
    return maximum > 0 ? width() * std::clamp(value / maximum, 0.0, 1.0) : 0;
}

void BattleBloodProgressBar::span(DisplayObject& part, double from, double to) const {
    part.place(direction == FROM_RIGHT ? width() - to : from, 0, to - from, height());
}

}  // namespace game::battle
