// A life bar that shrinks to the left or to the right. As long as the general lives, a small piece of it
// stays visible.
#pragma once

#include "game/base/View.h"

namespace game::battle {

class BattleBloodProgressBar : public Control {
public:
    /// The values of `direction`: the end of the bar that is emptied last.
    static constexpr int FROM_LEFT = 1;
    static constexpr int FROM_RIGHT = 2;

    explicit BattleBloodProgressBar(int direction);

    /// Sets the picture of the filled part, and disposes the previous one.
    void setFillSkin(Ref<DisplayObject> skin);
    /// With a maximum of 0, the bar is always empty.
    void setMaximum(double value) { update(this, maximum, std::max(0.0, value), Flag::Data); }
    /// Sets the smallest width of the filled part, in pixels.
    void setProtectWidth(double width) { update(this, protectWidth, width, Flag::Data); }
    double value() const { return value_; }
    void setValue(double value) { update(this, value_, std::clamp(value, 0.0, maximum), Flag::Data); }
    /// Sets the value that the bar is moving to. The part between the two values is bright, so that the
    /// player sees the whole loss at once.
    void setGoal(double value) { update(this, goal, value, Flag::Data); }

protected:
    void draw() override;

private:
    double lengthOf(double value) const;
    void placePart(DisplayObject& part, double from, double to) const;

    const int direction;
    Ref<DisplayObject> filledPart, lossPart;
    double maximum = 1;
    double value_ = 1;
    double goal = 1;
    double protectWidth = 0;
};

}  // namespace game::battle
