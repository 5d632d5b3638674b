/*
 * Draws a life bar from two parts: the fill up to the value, and a bright piece between goal and
 * value. The setters store numbers and mark the data as changed; draw then places both parts from
 * them.
 */
#include "game/modules/battle/hud/BattleBloodProgressBar.h"

#include "engine/display/Image.h"

namespace game::battle {

BattleBloodProgressBar::BattleBloodProgressBar(int direction)
    : direction(direction), lossPart(add(make<Quad>(0, 0, 0xFFF0B8, 0.92))) {
    lossPart->setName("wound");
}

void BattleBloodProgressBar::setFillSkin(Ref<DisplayObject> skin) {
    if (filledPart)
        filledPart->dispose();
    filledPart = addAt(std::move(skin), 0);
    filledPart->setName("fill");
    invalidate(Flag::Data);
}

void BattleBloodProgressBar::draw() {
    if (!filledPart)
        return;
    const double filledWidth = lengthOf(value_);
    // At width 370, maximum 1000 and protectWidth 10, a value of 5 gives 1.85 pixels but is drawn
    // 10 wide; 0 hides the fill.
    filledPart->setVisible(value_ >= 1 || (filledWidth > 0 && filledWidth >= protectWidth));
    placePart(*filledPart, 0, std::max(filledWidth, protectWidth));
    lossPart->setVisible(goal < value_);
    if (lossPart->isVisible())
        placePart(*lossPart, lengthOf(goal), filledWidth);
}

double BattleBloodProgressBar::lengthOf(double value) const {
    return maximum > 0 ? width() * std::clamp(value / maximum, 0.0, 1.0) : 0;
}

void BattleBloodProgressBar::placePart(DisplayObject& part, double from, double to) const {
    // In a bar 370 wide that empties to the right, the piece from 148 to 370 starts at x 0.
    part.place(direction == FROM_RIGHT ? width() - to : from, 0, to - from, height());
}

}  // namespace game::battle
