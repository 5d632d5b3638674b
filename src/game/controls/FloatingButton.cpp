#include "game/controls/FloatingButton.h"

#include "engine/display/Motion.h"
#include "game/controls/Create.h"

namespace game {

void FloatingButton::showOn(Container& layer, Point middle) {
    if (parent())
        return;
    setSkins(texture("invite-bg2", "sceneIcons"));
    setIcon(texture(icon, "sceneIcons"));
    layer.addAt(Ref<FloatingButton>(this), 0);
    validate();
    setScale(1);
    centrePivot();
    place(middle.x, middle.y);
    pulsing = pulse(this, 0.85, 0.4);
}

void FloatingButton::hide() {
    if (pulsing)
        pulsing->cancel();
    removeFromParent();
}

}  // namespace game
