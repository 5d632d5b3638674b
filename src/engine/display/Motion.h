// Simple animations of display objects: they move, fade, grow and rotate.
//
//     moveTo(lantern, 200, 300, 0.25, ease::out)->onComplete(this, &LanternView::sort);
#pragma once

#include "engine/display/DisplayObject.h"
#include "engine/time/Tween.h"

namespace engine {

Ref<Tween> moveTo(DisplayObject* object, double x, double y, double seconds, Easing easing = ease::linear);
Ref<Tween> fadeTo(DisplayObject* object, double alpha, double seconds);
Ref<Tween> scaleTo(DisplayObject* object, double scale, double seconds, Easing easing = ease::linear);
Ref<Tween> rotateTo(DisplayObject* object, double degrees, double seconds, Easing easing = ease::linear);
/// Changes the scale to `scale` and back again, without end. Each direction takes `seconds`.
Ref<Tween> pulse(DisplayObject* object, double scale, double seconds, Clock& clock = Clock::lowFrameRate());

}  // namespace engine
