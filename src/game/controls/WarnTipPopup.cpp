/*
 * Lists numbered ways in a popup that hides the usual close button and closes with its own. The
 * text is kept in `lines`, so setData() can be called before or after initialize().
 */
#include "game/controls/WarnTipPopup.h"

#include "game/controls/Create.h"

namespace game {

void WarnTipPopup::initialize() {
    Popup::initialize();
    setSize(400, 300);
    closeButton()->setVisible(false);
    auto title = addCentred(label({.size = 32, .colour = 0x0000FF, .bold = true}, text("tower_source")), 30);
    content =
        add(label({.colour = 0x000000, .bold = true}, lines), 60, title->y() + title->height() + 10, 280);
    content->setWrap(true);
    add(button(CustomButton::BLUE48, text("tower_operate")), 140, 210, 120, 60)
        ->onTap(this, &WarnTipPopup::onTapClose);
}

void WarnTipPopup::setData(const std::vector<std::string>& ways) {
    lines.clear();
    // Numbers start at 1, so the ways "A" and "B" end in "1: A" and "2: B".
    for (std::size_t i = 0; i < ways.size(); ++i)
        lines += text("tower_tujing") + std::to_string(i + 1) + ": " + ways[i] + "\n";
    if (content)
        content->setText(lines);
}

}  // namespace game
