/*
 * Lets the player leaf through a list whose own scrolling is switched off. Arrows and wheel choose
 * a `direction`, turn() checks the target page and scrolls, and the list's "scroll" event leads
 * back to showPage(). From press to release, `finger` and the shared turning() slot belong
 * together: onTouch() sets both, and letGo() clears both and stops the repeat.
 */
#include "game/controls/PageTurner.h"

#include "engine/core/Event.h"
#include "engine/display/Touch.h"
#include "game/controls/Create.h"

namespace game {

namespace {

constexpr double HOLD_SECONDS = 0.4;
constexpr double TURN_SECONDS = 0.25;

// The PageTurner whose arrow is being pressed, or null. There is only one on the whole screen: a second
// finger is ignored, even beside another list.
Weak<PageTurner>& turning() {
    static Weak<PageTurner> turner;
    return turner;
}

}  // namespace

// The panel lies over the list while an arrow is held, so it takes no touches itself.
void CardSetPagePanel::initialize() {
    setSize(250, 250);
    setTouchable(false);
    number = add(label({.size = 100, .bold = true, .align = Align::Centre}), 0, 0, 250);
}

void CardSetPagePanel::draw() {
    Panel::draw();
    // 0 means that no page has been set yet, and the label then keeps its text.
    if (shown != 0)
        number->setText(std::to_string(shown));
    number->validate();
    number->setY((height() - number->height()) / 2);
}

// `turned` must not be null, because its settings change at once. Later methods check `list`, as
// the list may go away before this control does.
PageTurner::PageTurner(List* turned, bool showsCount) : list(turned), showsCount(showsCount) {
    turned->setScrolling(Scrolling::Off);
    turned->setScrollBarsVisible(false);
    turned->on("scroll", this, &PageTurner::showPage);
    turned->on("wheel", this, &PageTurner::onWheel);
    on("removedFromStage", this, &PageTurner::letGo);
}

void PageTurner::initialize() {
    setSize(WIDTH, HEIGHT);
    up = arrow("up-button", 0, -1);
    add(panel(Panel::PANEL_TWO), 5, 45, 40, 80);
    page = add(label({.size = 19, .bold = true, .align = Align::Centre}), 0, 50, WIDTH);
    down = arrow("down-button", 130, 1);
    if (showsCount) {
        const FontLook look{.size = 19, .colour = 0xE2C8AC, .bold = true, .align = Align::Centre};
        count = add(label(look), 0, HEIGHT + 10, WIDTH);
        // Makes room for the count, which starts at 180, below the arrows: the height grows from
        // 170 to 260.
        setHeight(HEIGHT + 90);
    }
    showPage();
}

Ref<CustomButton> PageTurner::arrow(std::string_view picture, double y, int way) {
    auto made = add(pictureButton(picture, {}, {}, "sceneIcons"), 0, y, 50, 40);
    made->setName(way < 0 ? "previous page" : "next page");
    // The arrow is 40 high but reacts over at least 80. The tops of the two arrows are 130 apart,
    // so these areas stay separate.
    made->setMinTouchHeight(80);
    made->on("touch", this, [this, way](Event& event) {
        if (!turning() && Touch::of(event).began())
            direction = way;
        onTouch(event);
    });
    return made;
}

void PageTurner::showPage() {
    if (!list || !page)
        return;
    const int index = list->pageIndex();
    const auto lines = [](std::string_view key, int number) {
        return text(key) + "\n" + std::to_string(number) + "\n" + text("cardSet_page");
    };
    page->setText(lines("cardSet_di", index + 1));
    if (count)
        count->setText(lines("cardSet_gong", list->pageCount()));
    up->setEnabled(index > 0);
    down->setEnabled(index < list->pageCount() - 1);
}

void PageTurner::onTouch(Event& event) {
    Touch& touch = Touch::of(event);
    if (!turning() && touch.began()) {
        turning() = this;
        finger = &touch;
        repeated = false;
        repeating = every(HOLD_SECONDS, this, &PageTurner::onHeld);
    } else if (finger == &touch && touch.ended()) {
        if (!repeated)
            turn();
        letGo();
    }
}

void PageTurner::onWheel(Event& event) {
    // Stops the event even if no page is turned, so that containers around the list don't react to
    // the wheel at the first or last page.
    event.stopPropagation();
    if (turning() || event.data.toReal() == 0)
        return;
    direction = event.data.toReal() > 0 ? 1 : -1;
    turn();
}

void PageTurner::onHeld() {
    repeated = true;
    // At either end of the list, the hold is over: the large number disappears, and the player has
    // to press again.
    if (!turn()) {
        letGo();
        return;
    }
    if (!large)
        large = make<CardSetPagePanel>();
    large->setData(list->pageIndex() + 1);
    list->parent()->add(large);
    large->place(list->x() + (list->width() - large->width()) / 2,
                 list->y() + (list->height() - large->height()) / 2);
}

bool PageTurner::turn() {
    const int next = list ? list->pageIndex() + direction : -1;
    if (next < 0 || next >= list->pageCount())
        return false;
    list->scrollToPage(next, TURN_SECONDS);
    return true;
}

void PageTurner::letGo() {
    // The exchange also makes a second call harmless, for example when the control leaves the
    // stage after the finger was lifted.
    if (std::exchange(finger, nullptr))
        turning() = {};
    if (repeating)
        repeating->cancel();
    if (large)
        large->removeFromParent();
}

}  // namespace game
