// The common motions of display objects, on the main clock:
//
//     moveTo(card, 200, 300, 0.25, ease::out)->onComplete(this, &Hand::sort);
#pragma once

#include "engine/display/DisplayObject.h"
#include "engine/time/Tween.h"

namespace engine {

Ref<Tween> moveTo(DisplayObject* object, double x, double y, double seconds, Easing easing = ease::linear);
Ref<Tween> fadeTo(DisplayObject* object, double alpha, double seconds);
Ref<Tween> scaleTo(DisplayObject* object, double scale, double seconds, Easing easing = ease::linear);
Ref<Tween> rotateTo(DisplayObject* object, double degrees, double seconds, Easing easing = ease::linear);
/// Grows or shrinks to a scale and back, for ever.
Ref<Tween> pulse(DisplayObject* object, double scale, double seconds, Clock& clock = Clock::calm());

}  // namespace engine
