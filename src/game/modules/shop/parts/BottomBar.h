// The bar along the lower edge of the shop's window, and of the screens with cards from an activity's packs.
// Cards and figures stand on its upper edge. The bar contains buttons.
#pragma once

#include "game/controls/Create.h"

namespace game::shop {

inline Ref<Container> createBottomBar(double height) {
    const auto bar = make<Container>();
    bar->add(panel(Panel::PANEL_ONE), 0, 0, 942, height);
    bar->add(panel(Panel::PANEL_TWENTY), 0, 0, 942, height);
    // The picture is a vertical line. The rotation makes the line horizontal, so setHeight() sets its length.
    const auto line = bar->add(picture("border-middle", "windows", {8, 4, 1, 7}), 4, 9);
    line->setRotation(270);
    line->setHeight(934);
    return bar;
}

}  // namespace game::shop
