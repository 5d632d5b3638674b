// Children one after the other: in a row or in a column, as large as they are together.
#pragma once

#include "kit/Control.h"

namespace kit {

class Box : public Control {
public:
    enum class Axis { Row, Column };
    /// Alignment on the cross axis; None leaves them where they were put.
    enum class Across { None, Start, Middle, End };

    explicit Box(Axis axis, double spacing = 5, Across alignment = Across::None);

    void setSpacing(double spacing);

protected:
    void insert(DisplayObject* child, int index) override;
    void onRemoved(DisplayObject* child) override;
    void draw() override;

private:
    void onChildResized();

    Axis axis;
    double gap;
    Across across;
};

}  // namespace kit
