// Draws names and the like in front of all figures. The content of every Foreground in a Scene is drawn after
// everything else in that scene, so that no figure hides the name of another.
//
//     figures = add(make<Scene>());
//     figure->add(make<Foreground>())->add(name);
#pragma once

#include "engine/display/Container.h"
#include "engine/display/Painter.h"

namespace engine {

class Scene : public Container {
public:
    void render(Painter& painter) const override { painter.drawScene(*this); }
};

/// Outside a scene, and inside an object with a filter, a foreground is drawn like any other container.
class Foreground : public Container {
public:
    void render(Painter& painter) const override {
        if (!painter.postponeDrawing(*this))
            Container::render(painter);
    }
};

}  // namespace engine
