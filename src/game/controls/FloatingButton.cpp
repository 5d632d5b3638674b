/*
 * Shows, slides and hides a button whose pulse is one tween, replaced whenever the scale changes.
 */
#include "game/controls/FloatingButton.h"

#include "engine/display/Motion.h"
#include "game/controls/Create.h"

namespace game {

void FloatingButton::showOn(Container& layer, Point middle, double scale) {
    if (parent())
        return;
    setSkins(texture("invite-bg2", "sceneIcons"));
    setIcon(texture(icon, "sceneIcons"));
    layer.addAt(Ref<FloatingButton>(this), 0);
    validate();
    // The pivot is centred at scale 1, after validate(), so an earlier pulse can't distort it.
    setScale(1);
    centrePivot();
    place(middle.x, middle.y);
    startPulse(scale);
}

void FloatingButton::slideTo(double x, double scale) {
    moveTo(this, x, y(), 0.2);
    startPulse(scale);
}

void FloatingButton::startPulse(double scale) {
    // Two running pulses would fight over the scale.
    if (pulseTween)
        pulseTween->cancel();
    setScale(scale);
    pulseTween = pulse(this, 0.85 * scale, 0.4);
}

void FloatingButton::hide() {
    if (pulseTween)
        pulseTween->cancel();
    removeFromParent();
}

}  // namespace game
