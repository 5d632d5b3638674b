// Darkens the screen except for a hole, and blocks all touches outside the hole, even if the darkness is
// invisible.
#pragma once

#include "engine/display/Image.h"
#include "engine/time/Tween.h"
#include "game/base/View.h"

namespace game::newGuide {

class NewGuideOverlay : public Control {
public:
    /// Sets the hole and the opacity of the darkness. If `hole` is empty, the whole screen is dark.
    void setHollowRectangle(const Rect& hole, double alpha = 0.5);
    const Rect& hole() const { return hole_; }
    /// Receives touches only on the four dark areas around the hole.
    DisplayObject* hitTest(Point point) override { return Container::hitTest(point); }
    /// Shows or hides the golden border of the hole. The border is hidden where something else frames the
    /// hole.
    void setBorderVisible(bool isVisible);
    /// Lets the border of the hole blink, even if the darkness is invisible.
    void flashBorder();

protected:
    void initialize() override;
    void draw() override;
    bool covers(Point) const override { return false; }

private:
    Rect hole_;
    double alpha = 0;
    bool hasBorder = true;
    Ref<engine::Tween> flashTween;
    std::array<Ref<engine::Quad>, 4> sides;
    Ref<engine::NineSlice> border;
};

}  // namespace game::newGuide
