#include "engine/display/Painter.h"

#include "engine/display/DisplayObject.h"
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
            renderFiltered(object, *object.ownFilter);
        } else {
            object.render(*this);
        }
    }

    matrix = outerMatrix;
    alpha = outerAlpha;
    clip = outerClip;
}

}  // namespace engine
