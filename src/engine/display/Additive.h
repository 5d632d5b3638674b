// Additive blending: what is drawn adds its light to what lies below it. Sparks, beams, glows.
//
//     add(make<Additive<Image>>(texture("flare", "battle")));
//     sparks = add(make<Additive<Container>>());      // all that it holds
#pragma once

#include "engine/display/Painter.h"

namespace engine {

/// Shares its batch with ordinary pictures; tint and alpha colour and dim the light. It takes no touches.
template <class Shape>
class Additive : public Shape {
public:
    template <class... Args>
    explicit Additive(Args&&... args) : Shape(std::forward<Args>(args)...) {
        this->setTouchable(false);
    }

    void render(Painter& painter) const override {
        const bool outer = painter.isAdditive();
        painter.setAdditive(true);
        Shape::render(painter);
        painter.setAdditive(outer);
    }
};

}  // namespace engine
