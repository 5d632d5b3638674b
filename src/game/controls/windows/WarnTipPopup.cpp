/*
 * Builds a pop-up with a numbered list that scrolls and a close button below it. The list is kept
 * as one string, so it can be set before or after the controls exist.
 */
#include "game/controls/windows/WarnTipPopup.h"

#include "game/controls/Create.h"

namespace game {

void WarnTipPopup::initialize() {
    Popup::initialize();
    setSize(400, 300);
    closeButton()->setVisible(false);
    add(parchment(), 26, 18, 348, 186);
    auto title = addCentred(label({.size = 32, .colour = 0x0000FF, .bold = true}, text("tower_source")), 30);
    // The list always ends at y = 198, so a taller title makes it shorter and never pushes it over
    // the button.
    const double top = title->y() + title->height() + 10;
    scrollArea = add(make<ScrollContainer>(Column{}), 60, top, 280, 198 - top);
    content = scrollArea->add(label({.colour = 0x000000, .bold = true}, lines));
    content->setWidth(280);
    content->setWrap(true);
    add(button(CustomButton::BLUE48, text("tower_operate")), 140, 210, 120, 60)
        ->onTap(this, &WarnTipPopup::onTapClose)
        ->setName("close");
}

void WarnTipPopup::setData(const std::vector<std::string>& ways) {
    lines.clear();
    for (std::size_t i = 0; i < ways.size(); ++i)
        lines += text("tower_tujing") + std::to_string(i + 1) + ": " + ways[i] + "\n";
    // Before initialize() there is no label; initialize() creates it with the stored lines.
    if (!content)
        return;
    content->setText(lines);
    scrollArea->scrollToStart();
}

}  // namespace game
