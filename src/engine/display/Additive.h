// Additive blending for sparks, beams and glows: their colours are added to the colours behind them, which
// become brighter.
//
//     add(make<Additive<Image>>(texture("lanternLight", "lantern")));
//     sparks = add(make<Additive<Container>>());      // for everything inside it
#pragma once

#include "engine/display/Painter.h"

namespace engine {

/// Draws a shape, such as an Image or a Container, with additive blending. It receives no touches.
template <class Shape>
class Additive : public Shape {
public:
    template <class... Args>
    explicit Additive(Args&&... args) : Shape(std::forward<Args>(args)...) {
        this->setTouchable(false);
    }

    void render(Painter& painter) const override {
        const bool wasAdditive = painter.isAdditive();
        painter.setAdditive(true);
        Shape::render(painter);
        painter.setAdditive(wasAdditive);
    }
};

}  // namespace engine
