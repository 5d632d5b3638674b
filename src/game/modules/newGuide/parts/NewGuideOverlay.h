// Darkens the screen but for one hole, and takes every touch outside it, however faint it is.
#pragma once

#include "engine/display/Image.h"
#include "game/base/View.h"

namespace game::newGuide {

class NewGuideOverlay : public Control {
public:
    /// Without a size there is no hole.
    void setHollowRectangle(const Rect& hole, double alpha = 0.5);
    const Rect& hollow() const { return hole; }
    /// Only its four sides take touches.
    DisplayObject* hitTest(Point own) override { return Container::hitTest(own); }
    /// The gilded seam round the hole, where something else frames it already.
    void setSeamVisible(bool isVisible);

protected:
    void initialize() override;
    void draw() override;
    bool covers(Point) const override { return false; }

private:
    Rect hole;
    double alpha = 0;
    bool hasSeam = true;
    std::array<Ref<engine::Quad>, 4> sides;
    Ref<engine::NineSlice> seam;
};

}  // namespace game::newGuide
