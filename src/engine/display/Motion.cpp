/*
 * Each function gives a tween the getter, setter and end value of a property, and returns it so
 * that the caller can configure it further. Most get the tween from tween(), but pulse() makes its
 * own and adds it to the given clock.
 */
#include "engine/display/Motion.h"

namespace engine {

Ref<Tween> moveTo(DisplayObject* object, double x, double y, double seconds, Easing easing) {
    auto motion = tween(object, seconds, easing);
    motion->animate(&DisplayObject::x, &DisplayObject::setX, x);
    motion->animate(&DisplayObject::y, &DisplayObject::setY, y);
    return motion;
}

Ref<Tween> fadeTo(DisplayObject* object, double alpha, double seconds) {
    auto motion = tween(object, seconds);
    motion->animate(&DisplayObject::alpha, &DisplayObject::setAlpha, alpha);
    return motion;
}

Ref<Tween> scaleTo(DisplayObject* object, double scale, double seconds, Easing easing) {
    auto motion = tween(object, seconds, easing);
    motion->animate(&DisplayObject::scale, &DisplayObject::setScale, scale);
    return motion;
}

Ref<Tween> rotateTo(DisplayObject* object, double degrees, double seconds, Easing easing) {
    auto motion = tween(object, seconds, easing);
    motion->animate(&DisplayObject::rotation, &DisplayObject::setRotation, degrees);
    return motion;
}

Ref<Tween> pulse(DisplayObject* object, double scale, double seconds, Clock& clock) {
    auto tween = make<Tween>(object, seconds);
    // A repeat count of 0 means without end, and the reversal leads the scale back instead of
    // letting it jump. From 1 to 1.2 in 0.5 seconds, a full cycle takes 1 second.
    tween->animate(&DisplayObject::scale, &DisplayObject::setScale, scale)->setRepeat(0)->setReverse();
    clock.add(tween.get());
    return tween;
}

}  // namespace engine
