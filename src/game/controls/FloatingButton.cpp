#include "game/controls/FloatingButton.h"

#include "engine/display/Motion.h"
#include "game/controls/Create.h"

namespace game {

void FloatingButton::showOn(Container& layer, Point middle, double size) {
    if (parent())
        return;
    setSkins(texture("invite-bg2", "sceneIcons"));
    setIcon(texture(icon, "sceneIcons"));
    layer.addAt(Ref<FloatingButton>(this), 0);
    validate();
    setScale(1);
    centrePivot();
    place(middle.x, middle.y);
    pulseAt(size);
}

void FloatingButton::slideTo(double x, double size) {
    moveTo(this, x, y(), 0.2);
    pulseAt(size);
}

void FloatingButton::pulseAt(double size) {
    if (pulsing)
        pulsing->cancel();
    setScale(size);
    pulsing = pulse(this, 0.85 * size, 0.4);
}

void FloatingButton::hide() {
    if (pulsing)
        pulsing->cancel();
    removeFromParent();
}

}  // namespace game
