// A life bar that shrinks towards either of its ends, and shows something of whoever still lives.
#pragma once

#include "game/base/View.h"

namespace game::battle {

class BattleBloodProgressBar : public Control {
public:
    static constexpr int FROM_LEFT = 1;
    static constexpr int FROM_RIGHT = 2;

    explicit BattleBloodProgressBar(int direction);

    /// Disposes the one before.
    void setFillSkin(Ref<DisplayObject> skin);
    /// At 0 the bar is empty.
    void setMaximum(double value) { update(this, maximum, std::max(0.0, value), Flag::Data); }
    /// The least width of a fill that is shown.
    void setProtectWidth(double width) { update(this, protectWidth, width, Flag::Data); }
    double value() const { return current; }
    void setValue(double value) { update(this, current, std::clamp(value, 0.0, maximum), Flag::Data); }
    /// Where the value is going. What lies between the two shines: a blow shows its whole size at once.
    void setGoal(double value) { update(this, goal, value, Flag::Data); }

protected:
    void draw() override;

private:
    double lengthOf(double value) const;
    void span(DisplayObject& part, double from, double to) const;

    const int direction;
    Ref<DisplayObject> fill, wound;
    double maximum = 1;
    double current = 1;
    double goal = 1;
    double protectWidth = 0;
};

}  // namespace game::battle
