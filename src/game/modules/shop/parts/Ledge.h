// The ledge along the foot of the window: cards and figures stand on it, buttons lie in it.
#pragma once

#include "game/controls/Create.h"

namespace game::shop {

inline Ref<Container> ledge(double height) {
    const auto bar = make<Container>();
    bar->add(panel(Panel::PANEL_ONE), 0, 0, 942, height);
    bar->add(panel(Panel::PANEL_TWENTY), 0, 0, 942, height);
    // Turned upright, its height runs across.
    const auto line = bar->add(picture("border-middle", "windows", {8, 4, 1, 7}), 4, 9);
    line->setRotation(270);
    line->setHeight(934);
    return bar;
}

}  // namespace game::shop
