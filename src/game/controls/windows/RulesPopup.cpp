/*
 * Builds a pop-up with a heading and a scrolling text. The constructor creates the parts that hold
 * the two texts and sets the size, initialize() puts them into the frame, and layout() fits them
 * to the size again when it changes.
 */
#include "game/controls/windows/RulesPopup.h"

#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/windows/CustomPopUpManager.h"

namespace game {

std::string numberedTexts(std::string_view key, int count) {
    std::string lines;
    // The line break precedes each text but the first, so none is left at the end. A count of 0
    // gives an empty string.
    for (int number = 1; number <= count; ++number)
        lines += (number > 1 ? "\n" : "") + text(std::string(key) + std::to_string(number));
    return lines;
}

RulesPopup::RulesPopup(std::string_view title, std::string_view rules, Point size)
    : heading(label({.size = 30, .colour = Ink::ACCENT, .bold = true}, title)),
      scrollArea(make<ScrollContainer>(Column{})),
      content(paragraph({.size = 22, .colour = Ink::PLAIN, .leading = 8}, rules)) {
    setSize(size.x, size.y);
}

Ref<RulesPopup> RulesPopup::show(std::string_view title, std::string_view rules, Point size) {
    auto popup = make<RulesPopup>(title, rules, size);
    CustomPopUpManager::show(popup.get());
    return popup;
}

void RulesPopup::initialize() {
    Popup::initialize();
    createTitleBackground();
    add(heading, 0, 24);
    textPanel = add(createTextPanel());
    add(scrollArea)->add(content);
    scrollArea->setScrolling(Scrolling::Off, Scrolling::Auto);
    on("addedToStage", this, [this] { scrollArea->scrollToStart(); });
}

Ref<DisplayObject> RulesPopup::createTextPanel() {
    return panel(Panel::PANEL_EIGHTTEEN);
}

void RulesPopup::layout() {
    Popup::layout();
    centreHorizontally(heading.get());
    textPanel->place(30, 76, width() - 60, height() - 106);
    scrollArea->place(48, 88, width() - 88, height() - 130);
    // At a width of 640 the text is 540 wide in a scroll area of 552, which leaves 12 pixels free
    // beside it.
    content->setWidth(width() - 100);
}

}  // namespace game
