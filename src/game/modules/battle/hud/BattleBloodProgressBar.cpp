#include "game/modules/battle/hud/BattleBloodProgressBar.h"

namespace game::battle {

void BattleBloodProgressBar::setFillSkin(Ref<DisplayObject> skin) {
    if (fill)
        fill->dispose();
    fill = add(std::move(skin));
    fill->setName("fill");
    invalidate(Flag::Data);
}

void BattleBloodProgressBar::draw() {
    if (!fill)
        return;
    const double full = maximum > 0 ? width() * std::min(1.0, current / maximum) : 0;
    const double shown = std::max(full, protectWidth);
    fill->setVisible(current >= 1 || (full > 0 && full >= protectWidth));
    fill->place(direction == FROM_RIGHT ? width() - shown : 0, 0, shown, height());
}

}  // namespace game::battle
