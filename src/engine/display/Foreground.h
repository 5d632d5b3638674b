// Names above all heads: what figures hold in their foregrounds is drawn after all the figures of their scene.
//
//     figures = add(make<Scene>());
//     figure->add(make<Foreground>())->add(name);
#pragma once

#include "engine/display/Container.h"
#include "engine/display/Painter.h"

namespace engine {

class Scene : public Container {
public:
    void render(Painter& painter) const override { painter.drawInDepth(*this); }
};

/// Outside a scene it lies where it is.
class Foreground : public Container {
public:
    void render(Painter& painter) const override {
        if (!painter.postpone(*this))
            Container::render(painter);
    }
};

}  // namespace engine
