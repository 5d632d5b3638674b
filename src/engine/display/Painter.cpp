#include "engine/display/Painter.h"

#include <tuple>

#include "engine/display/Container.h"
#include "engine/display/Filter.h"

namespace engine {

void Painter::draw(const DisplayObject& object) {
    if (!object.visible || object.opacity <= 0 || object.scaling.x == 0 || object.scaling.y == 0)
        return;
    const Matrix outerMatrix = matrix;
    const double outerAlpha = alpha;
    const Rect outerClip = clip;
    matrix = matrix * object.matrix();
    alpha *= object.opacity;
    if (object.clipRect)
        clip = clip.intersected(matrix.bounds(*object.clipRect));

    if (!object.clipRect || !clip.isEmpty()) {
        if (object.ownFilter) {
            object.ownFilter->wasDrawn = true;
            // A filter needs the complete picture of its object, so nothing inside may be postponed.
            const auto outer = std::exchange(postponed, nullptr);
            renderFiltered(object, *object.ownFilter);
            postponed = outer;
        } else {
            object.render(*this);
        }
    }

    matrix = outerMatrix;
    alpha = outerAlpha;
    clip = outerClip;
}

void Painter::drawInDepth(const Container& scene) {
    std::vector<Postponed> own;
    const auto outer = std::exchange(postponed, &own);
    for (const auto& child : scene.children())
        draw(*child);
    postponed = nullptr;
    const Postponed here{&scene, matrix, alpha, clip};
    for (const Postponed& one : own) {
        std::tie(matrix, alpha, clip) = std::tie(one.matrix, one.alpha, one.clip);
        one.object->render(*this);
    }
    std::tie(matrix, alpha, clip) = std::tie(here.matrix, here.alpha, here.clip);
    postponed = outer;
}

bool Painter::postpone(const DisplayObject& object) {
    if (postponed)
        postponed->push_back({&object, matrix, alpha, clip});
    return postponed;
}

}  // namespace engine
