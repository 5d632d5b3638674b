/*
 * Turns the pages of a list through two arrows or the mouse wheel. Both inputs set `direction` and
 * call changePage(), and the list's "scroll" event then brings the labels and arrows up to date. A
 * press claims the slot shared by all PageButtons and starts a repeating call. endTouch() gives
 * the slot back, whether the finger is lifted, the pages run out or the control leaves the stage.
 */
#include "game/controls/PageButtons.h"

#include "engine/core/Event.h"
#include "engine/display/Touch.h"
#include "game/controls/Create.h"

namespace game {

namespace {

constexpr double PAGE_REPEAT_SECONDS = 0.4;
// Shorter than PAGE_REPEAT_SECONDS, so that a scroll can finish before a held arrow starts the
// next one.
constexpr double PAGE_SCROLL_SECONDS = 0.25;

// The PageButtons whose arrow is being pressed, or null. Only one arrow on the screen can be pressed at a
// time: a second finger is ignored, even beside another list.
Weak<PageButtons>& activePageButtons() {
    static Weak<PageButtons> active;
    return active;
}

}  // namespace

void CardSetPagePanel::initialize() {
    setSize(250, 250);
    setTouchable(false);
    numberLabel = add(label({.size = 100, .bold = true, .align = Align::Centre}), 0, 0, 250);
}

void CardSetPagePanel::draw() {
    Panel::draw();
    if (pageNumber != 0)
        numberLabel->setText(std::to_string(pageNumber));
    // The label's height is only right after it has been laid out with the new text, and the
    // centring below needs that height.
    numberLabel->validate();
    numberLabel->setY((height() - numberLabel->height()) / 2);
}

PageButtons::PageButtons(List* pagedList, bool showsPageCount)
    : list(pagedList), showsPageCount(showsPageCount) {
    pagedList->setScrolling(Scrolling::Off);
    pagedList->setScrollBarsVisible(false);
    pagedList->on("scroll", this, &PageButtons::showPageNumber);
    pagedList->on("wheel", this, &PageButtons::onWheel);
    on("removedFromStage", this, &PageButtons::endTouch);
}

void PageButtons::initialize() {
    setSize(WIDTH, HEIGHT);
    btnPrevious = addArrow("up-button", 0, -1);
    add(panel(Panel::PANEL_TWO), 5, 45, 40, 80);
    pageLabel = add(label({.size = 19, .bold = true, .align = Align::Centre}), 0, 50, WIDTH);
    btnNext = addArrow("down-button", 130, 1);
    if (showsPageCount) {
        const FontOptions pageCountOptions{
            .size = 19, .colour = 0xE2C8AC, .bold = true, .align = Align::Centre};
        pageCountLabel = add(label(pageCountOptions), 0, HEIGHT + 10, WIDTH);
        setHeight(HEIGHT + 90);
    }
    showPageNumber();
}

Ref<CustomButton> PageButtons::addArrow(std::string_view picture, double y, int arrowDirection) {
    auto arrowButton = add(pictureButton(picture, {}, {}, "sceneIcons"), 0, y, 50, 40);
    arrowButton->setName(arrowDirection < 0 ? "previous page" : "next page");
    arrowButton->setMinTouchHeight(80);
    arrowButton->on("touch", this, [this, arrowDirection](Event& event) {
        // This must come before onTouch(), which claims the slot and so makes this condition
        // false. A second finger on the other arrow therefore can't reverse a running repeat.
        if (!activePageButtons() && Touch::of(event).began())
            direction = arrowDirection;
        onTouch(event);
    });
    return arrowButton;
}

void PageButtons::showPageNumber() {
    // A scroll can arrive before initialize() has made the label, or after the list is gone.
    if (!list || !pageLabel)
        return;
    const int index = list->pageIndex();
    const auto lines = [](std::string_view key, int number) {
        return text(key) + "\n" + std::to_string(number) + "\n" + text("cardSet_page");
    };
    pageLabel->setText(lines("cardSet_di", index + 1));
    if (pageCountLabel)
        pageCountLabel->setText(lines("cardSet_gong", list->pageCount()));
    // With three pages, index 0 shows 1 and disables the upper arrow, and index 2 shows 3 and
    // disables the lower one. A single page disables both.
    btnPrevious->setEnabled(index > 0);
    btnNext->setEnabled(index < list->pageCount() - 1);
}

void PageButtons::onTouch(Event& event) {
    Touch& touch = Touch::of(event);
    if (!activePageButtons() && touch.began()) {
        activePageButtons() = this;
        activeTouch = &touch;
        hasRepeated = false;
        repeatCall = every(PAGE_REPEAT_SECONDS, this, &PageButtons::onHold);
    } else if (activeTouch == &touch && touch.ended()) {
        if (!hasRepeated)
            changePage();
        endTouch();
    }
}

void PageButtons::onWheel(Event& event) {
    event.stopPropagation();
    // While an arrow is held, the wheel must not overwrite `direction`, which the next repeat will
    // use.
    if (activePageButtons() || event.data.toReal() == 0)
        return;
    direction = event.data.toReal() > 0 ? 1 : -1;
    changePage();
}

void PageButtons::onHold() {
    // Tells onTouch() that the hold has already done its work, so that lifting the finger doesn't
    // turn one more page.
    hasRepeated = true;
    if (!changePage()) {
        endTouch();
        return;
    }
    if (!largePageNumber)
        largePageNumber = make<CardSetPagePanel>();
    largePageNumber->setData(list->pageIndex() + 1);
    list->parent()->add(largePageNumber);
    largePageNumber->place(list->x() + (list->width() - largePageNumber->width()) / 2,
                           list->y() + (list->height() - largePageNumber->height()) / 2);
}

bool PageButtons::changePage() {
    // A missing list gives -1, so the check below returns before it uses the list. On the last of
    // three pages, 2 + 1 = 3 is refused too.
    const int next = list ? list->pageIndex() + direction : -1;
    if (next < 0 || next >= list->pageCount())
        return false;
    list->scrollToPage(next, PAGE_SCROLL_SECONDS);
    return true;
}

void PageButtons::endTouch() {
    // Only the control that holds a touch may empty the shared slot. Otherwise, removing one
    // PageButtons from the stage would free the slot while an arrow beside another list is still
    // pressed.
    if (std::exchange(activeTouch, nullptr))
        activePageButtons() = {};
    if (repeatCall)
        repeatCall->cancel();
    if (largePageNumber)
        largePageNumber->removeFromParent();
}

}  // namespace game
