#include "game/controls/WarnTipPopup.h"

#include "game/controls/Create.h"

namespace game {

void WarnTipPopup::initialize() {
    Popup::initialize();
    setSize(400, 300);
    closeButton()->setVisible(false);
    title = add(label(32, 0x0000FF, text("tower_source")), 0, 30);
    title->setTextFormat(32, 0x0000FF, true);
    content = add(label(24, 0x000000));
    content->setTextFormat(24, 0x000000, true);
    content->setWrap(true);
    content->setWidth(width() - 120);
    content->setText(lines);
    confirmButton = add(button(CustomButton::BLUE48, text("tower_operate")), 0, 0, 120, 60);
    confirmButton->onTap(this, &WarnTipPopup::onTapClose);
}

void WarnTipPopup::layout() {
    Popup::layout();
    title->validate();
    title->setX((width() - title->width()) / 2);
    content->place((width() - content->width()) / 2, title->y() + title->height() + 10);
    confirmButton->place((width() - confirmButton->width()) / 2, height() - confirmButton->height() - 30);
}

void WarnTipPopup::setData(const std::vector<std::string>& ways) {
    lines.clear();
    for (std::size_t i = 0; i < ways.size(); ++i)
        lines += text("tower_tujing") + std::to_string(i + 1) + ": " + ways[i] + "\n";
    if (content)
        content->setText(lines);
}

}  // namespace game
