/*
 * Walks the display tree with a matrix, alpha and clip that accumulate from parent to child and
 * are put back after each object. Within a scene, an object can store this state through
 * postponeDrawing() instead of drawing at once, and drawScene() replays the stored entries after
 * the children.
 */
#include "engine/display/Painter.h"

#include <tuple>

#include "engine/display/Container.h"
#include "engine/display/Filter.h"

namespace engine {

void Painter::draw(const DisplayObject& object) {
    if (!object.isVisible_ || object.alpha_ <= 0 || object.scaling.x == 0 || object.scaling.y == 0)
        return;
    const Matrix outerMatrix = matrixToStage_;
    const double outerAlpha = alpha;
    const Rect outerClip = clip;
    matrixToStage_ = matrixToStage_ * object.matrix();
    alpha *= object.alpha_;
    // The object's clip is in local coordinates, so its own matrix must already be applied here.
    if (object.clip_)
        clip = clip.intersected(matrixToStage_.bounds(*object.clip_));

    if (!object.clip_ || !clip.isEmpty()) {
        if (object.filter_) {
            object.filter_->wasDrawn = true;
            // A filter needs the complete picture of its object, so nothing inside may be postponed.
            const auto outerPostponed = std::exchange(postponedObjects, nullptr);
            renderFiltered(object, *object.filter_);
            postponedObjects = outerPostponed;
        } else {
            object.render(*this);
        }
    }

    matrixToStage_ = outerMatrix;
    alpha = outerAlpha;
    clip = outerClip;
}

void Painter::drawScene(const Container& scene) {
    std::vector<PostponedObject> sceneObjects;
    const auto outerPostponed = std::exchange(postponedObjects, &sceneObjects);
    for (const auto& child : scene.children())
        draw(*child);
    // An object that asks to be postponed again now gets false, so the list can't grow while the
    // loop runs over it.
    postponedObjects = nullptr;
    const PostponedObject sceneState{&scene, matrixToStage_, alpha, clip};
    for (const PostponedObject& entry : sceneObjects) {
        std::tie(matrixToStage_, alpha, clip) = std::tie(entry.matrix, entry.alpha, entry.clip);
        // This calls render() and not draw(), because the stored state already includes the
        // object's own alpha: draw() would turn 0.5 into 0.25.
        entry.object->render(*this);
    }
    std::tie(matrixToStage_, alpha, clip) = std::tie(sceneState.matrix, sceneState.alpha, sceneState.clip);
    postponedObjects = outerPostponed;
}

bool Painter::postponeDrawing(const DisplayObject& object) {
    if (postponedObjects)
        postponedObjects->push_back({&object, matrixToStage_, alpha, clip});
    return postponedObjects;
}

}  // namespace engine
