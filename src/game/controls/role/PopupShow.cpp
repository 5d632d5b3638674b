/*
 * Builds a pop-up of fixed size with its own panel instead of the usual background, and removes it
 * on a tap elsewhere.
 */
#include "game/controls/role/PopupShow.h"

#include "game/controls/Create.h"
#include "kit/TapElsewhere.h"

namespace game {

PopupShow::PopupShow() {
    Popup::setIsHasCloseButton(false);
}

void PopupShow::initialize() {
    Popup::initialize();
    setBackground(nullptr);
    setSize(520, 300);
    add(panel("panel_TWENTYONE"), 0, 0, 520, 300);
    addCentred(label({.size = 30, .bold = true}, text("role_role_show")), 22);
    for (int line = 1; line <= 6; ++line)
        add(paragraph({.size = 24, .bold = true}, text("role_role_show" + std::to_string(line))), 18,
            52 + 32 * line, 500);
    onTapElsewhere(this, this, &PopupShow::removeFromParent);
}

}  // namespace game
