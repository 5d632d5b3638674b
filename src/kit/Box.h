// A container that puts its children in a row or in a column, and is as large as all of them together.
#pragma once

#include "kit/Control.h"

namespace kit {

class Box : public Control {
public:
    enum class Axis { Row, Column };
    /// How children are aligned in the other direction: vertically in a row, horizontally in a column. None
    /// leaves their position in this direction unchanged.
    enum class CrossAlign { None, Start, Middle, End };

    explicit Box(Axis axis, double gap = 5, CrossAlign alignment = CrossAlign::None);

    void setGap(double gap);

protected:
    void insert(DisplayObject* child, int index) override;
    void onChildRemoved(DisplayObject* child) override;
    void draw() override;

private:
    void onChildResized();

    Axis axis;
    double gap;
    CrossAlign alignment;
};

}  // namespace kit
