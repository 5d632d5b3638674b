#include "kit/ScrollContainer.h"

#include <algorithm>

#include "engine/core/Event.h"
#include "engine/display/Stage.h"

namespace kit {

namespace {

// If a finger moves further than this, in pixels, it scrolls instead of pressing a button.
constexpr double SLIP = 10;
// How far, and how fast, one notch of the mouse wheel scrolls.
constexpr double NOTCH = 80, NOTCH_SECONDS = 0.15;
constexpr double BAR_MARGIN = 4;
constexpr double SHORTEST_BAR = 10;
// The size that layouts get if the container has no fixed size and grows with its content.
constexpr double BOUNDLESS = 1e6;

}  // namespace

/// Moves the content of the container in every frame until it comes to rest.
class ScrollContainer::Motion : public engine::Animated {
public:
    explicit Motion(ScrollContainer* owner) : owner(owner) {}

    void advance(double seconds) override {
        if (const Ref<ScrollContainer> container = owner.lock())
            container->advance(seconds);
    }
    bool isDone() const override { return !owner || owner->isDisposed() || owner->motion != this; }

private:
    engine::Weak<ScrollContainer> owner;
};

ScrollContainer::ScrollContainer(Ref<Layout> layout)
    : inner(make<Container>()), arrangement(std::move(layout)) {
    Control::insert(inner.get(), 0);
    on("touch", this, &ScrollContainer::onTouch);
    on("removedFromStage", this, &ScrollContainer::letGo);
    on("wheel", this, [this](engine::Event& event) {
        const ScrollAxis& axis = pageAxis();
        if (axis.maximum() <= 0.5 || !canDrag(axis, &axis == &across ? policyX : policyY))
            return;
        event.stopPropagation();
        const double notches = event.data.toReal();
        if (snaps() && !isScrolling() && notches != 0)
            return scrollToPage(pageIndex() + (notches > 0 ? 1 : -1), 2 * NOTCH_SECONDS);
        if (snaps())
            return;
        const double place = std::clamp(axis.destination() + notches * NOTCH, 0.0, axis.maximum());
        &axis == &across ? scrollTo(place, scrollY(), NOTCH_SECONDS)
                         : scrollTo(scrollX(), place, NOTCH_SECONDS);
    });
}

void ScrollContainer::insert(DisplayObject* child, int) {
    inner->add(child);
    child->on("resize", this, &ScrollContainer::onChildResized);
    invalidate(Flag::Layout);
}

void ScrollContainer::onChildResized() {
    invalidate(Flag::Layout);
}

void ScrollContainer::setLayout(Ref<Layout> layout) {
    update(this, arrangement, std::move(layout), Flag::Layout);
}

void ScrollContainer::setPadding(double x, double y) {
    update(this, padding, Point{x, y}, Flag::Layout);
}

void ScrollContainer::setBackground(Ref<DisplayObject> background) {
    if (backdrop == background)
        return;
    if (backdrop)
        backdrop->removeFromParent();
    backdrop = std::move(background);
    if (backdrop)
        Control::insert(backdrop.get(), 0);
    invalidate(Flag::Styles);
}

void ScrollContainer::setScrollBars(ThumbMaker horizontal, ThumbMaker vertical) {
    for (Ref<DisplayObject>* bar : {&barX, &barY})
        if (const Ref<DisplayObject> old = std::exchange(*bar, nullptr))
            old->dispose();
    makeBarX = std::move(horizontal);
    makeBarY = std::move(vertical);
    invalidate(Flag::Styles);
}

void ScrollContainer::setScrollBarsVisible(bool visible) {
    update(this, barsVisible, visible, Flag::Styles);
}

void ScrollContainer::setScrolling(Scrolling x, Scrolling y) {
    policyX = x;
    policyY = y;
    if (followed && !canDrag(across, policyX) && !canDrag(down, policyY))
        letGo();
}

// Layout ------------------------------------------------------------------------------------------------

Point ScrollContainer::viewSize() const {
    return {std::max(0.0, width() - 2 * padding.x), std::max(0.0, height() - 2 * padding.y)};
}

void ScrollContainer::draw() {
    const auto room = [](bool known, double size) { return known ? size : BOUNDLESS; };
    const Point view = viewSize();
    Point extent = arrange({room(hasOwnWidth(), view.x), room(hasOwnHeight(), view.y)});
    setNaturalSize(extent.x + 2 * padding.x, extent.y + 2 * padding.y);
    if (!hasOwnWidth() || !hasOwnHeight())
        extent = arrange(viewSize());

    const Point before{across.extent(), down.extent()};
    across.setExtent(extent.x, viewSize().x);
    down.setExtent(extent.y, viewSize().y);
    extentChanged |= before != Point{across.extent(), down.extent()};
    if (backdrop)
        backdrop->place(0, 0, width(), height());
    showPlace();
}

Point ScrollContainer::arrange(Point view) {
    const auto& children = inner->children();
    if (!arrangement) {
        const Rect bounds = inner->contentBounds();
        return {std::max(0.0, bounds.right()), std::max(0.0, bounds.bottom())};
    }
    std::vector<Point> sizes;
    for (const auto& child : children) {
        if (arrangement->stretchesWidth() && view.x < BOUNDLESS)
            child->setWidth(view.x);
        child->validate();
        sizes.push_back({child->width(), child->height()});
    }
    arrangement->arrange(sizes, view);
    for (std::size_t i = 0; i < children.size(); ++i) {
        const Rect place = arrangement->place(static_cast<int>(i));
        children[i]->place(place.x, place.y);
    }
    return arrangement->extent();
}

// Raises "scroll" after the layout, because listeners may change the content again.
void ScrollContainer::validate() {
    Control::validate();
    if (std::exchange(extentChanged, false))
        dispatch("scroll");
}

void ScrollContainer::shiftBy(double x, double y) {
    across.shift(x);
    down.shift(y);
}

void ScrollContainer::showPlace() {
    const Point view = viewSize();
    inner->place(padding.x - scrollX(), padding.y - scrollY());
    // In a direction without scrolling, the content may reach into the padding. So the frame of a selected
    // cell is not cut off.
    const double roomX = across.maximum() > 0 ? 0 : std::max(0.0, padding.x);
    const double roomY = down.maximum() > 0 ? 0 : std::max(0.0, padding.y);
    inner->setClip(Rect{scrollX() - roomX, scrollY() - roomY, view.x + 2 * roomX, view.y + 2 * roomY});
    showBar(barX, makeBarX, across);
    showBar(barY, makeBarY, down);
}

void ScrollContainer::showBar(Ref<DisplayObject>& bar, const ThumbMaker& make, const ScrollAxis& axis) {
    const bool needed = barsVisible && make && axis.maximum() > 0.5;
    if (needed && !bar) {
        bar = make();
        bar->setTouchable(false);
        Control::insert(bar.get(), count());
    }
    if (bar)
        bar->setVisible(needed);
    if (!needed)
        return;
    const double track = axis.view() - 2 * BAR_MARGIN;
    const double length = std::max(SHORTEST_BAR, track * axis.view() / axis.extent());
    const double part = std::clamp(axis.position() / axis.maximum(), 0.0, 1.0);
    const double start = BAR_MARGIN + part * (track - length);
    if (&axis == &across) {
        bar->setWidth(length);
        bar->place(padding.x + start, height() - bar->height() - BAR_MARGIN);
    } else {
        bar->setHeight(length);
        bar->place(width() - bar->width() - BAR_MARGIN, padding.y + start);
    }
}

// Scrolling by code -------------------------------------------------------------------------------------

void ScrollContainer::scrollTo(double x, double y, double seconds) {
    // Lay out new content first, so that its size counts.
    if (isInitialized())
        validate();
    across.glideTo(x, seconds);
    down.glideTo(y, seconds);
    moved();
    if (isScrolling())
        startMotion();
}

void ScrollContainer::scrollToEnd(double seconds) {
    // Rows get their real size only when they become visible. Then the end may have moved, so try again.
    for (int round = 0; round < 10; ++round) {
        scrollTo(maxScrollX(), maxScrollY(), seconds);
        validate();
        if (seconds > 0 || (scrollX() == maxScrollX() && scrollY() == maxScrollY()))
            return;
    }
}

void ScrollContainer::scrollToPage(int index, double seconds) {
    if (isInitialized())
        validate();
    const ScrollAxis& axis = pageAxis();
    const double target = std::clamp(index, 0, axis.pageCount() - 1) * axis.view();
    if (&axis == &across)
        scrollTo(target, down.destination(), seconds);
    else
        scrollTo(across.destination(), target, seconds);
}

bool ScrollContainer::isScrolling() const {
    return across.isMoving() || down.isMoving() || across.isGrabbed() || down.isGrabbed();
}

const ScrollAxis& ScrollContainer::pageAxis() const {
    const Pages pages = arrangement ? arrangement->pages() : Pages::None;
    if (pages != Pages::None)
        return pages == Pages::Across ? across : down;
    return across.maximum() > down.maximum() ? across : down;
}

bool ScrollContainer::snaps() const {
    return arrangement && arrangement->pages() != Pages::None;
}

void ScrollContainer::moved() {
    showPlace();
    onScrolled();
    dispatch("scroll");
}

// Scrolling by finger -----------------------------------------------------------------------------------

bool ScrollContainer::canDrag(const ScrollAxis& axis, Scrolling policy) const {
    return policy == Scrolling::On || (policy == Scrolling::Auto && axis.maximum() > 0.5);
}

// The rest of the touch is followed on the stage, because the cell under the finger may be removed meanwhile.
void ScrollContainer::onTouch(engine::Event& event) {
    engine::Touch& touch = engine::Touch::of(event);
    if (!touch.began() || followed || touch.isLostTo(this))
        return;
    if (!canDrag(across, policyX) && !canDrag(down, policyY))
        return;
    followed = &touch;
    stage()->on("touch", this, &ScrollContainer::onStageTouch);
    // This touch stops a moving list, so it must not press the button that happens to be under the finger.
    if ((across.isThrown() || down.isThrown()) && touch.claim(this)) {
        across.grab(touch.in(*this).x);
        down.grab(touch.in(*this).y);
    }
}

void ScrollContainer::onStageTouch(engine::Event& event) {
    engine::Touch& touch = engine::Touch::of(event);
    if (&touch != followed)
        return;
    if (touch.isLostTo(this) || touch.ended()) {
        letGo();
        return;
    }
    if (!touch.moved())
        return;
    if (!across.isGrabbed() && !down.isGrabbed())
        tryDrag(touch);
    if (!across.isGrabbed() && !down.isGrabbed())
        return;
    const Point finger = touch.in(*this);
    across.drag(finger.x);
    down.drag(finger.y);
    moved();
}

// Begins to scroll if the finger moves mainly in a direction in which this container scrolls. So a list
// inside another list can scroll in its own direction. After a longer way, any direction is enough.
void ScrollContainer::tryDrag(engine::Touch& touch) {
    const Point finger = touch.in(*this);
    const Point way = finger - fromStage(touch.start());
    const auto wants = [](double along, double beside) {
        return std::abs(along) > SLIP && (std::abs(along) >= std::abs(beside) || std::abs(along) > 3 * SLIP);
    };
    const bool sideways = canDrag(across, policyX) && wants(way.x, way.y);
    const bool upright = canDrag(down, policyY) && wants(way.y, way.x);
    if ((!sideways && !upright) || !touch.claim(this))
        return;
    // Only the first pixels of the movement don't scroll, even if the finger came far in one step.
    if (canDrag(across, policyX))
        across.grab(finger.x - way.x + std::clamp(way.x, -SLIP, SLIP));
    if (canDrag(down, policyY))
        down.grab(finger.y - way.y + std::clamp(way.y, -SLIP, SLIP));
    startMotion();
}

void ScrollContainer::letGo() {
    if (!followed)
        return;
    followed = nullptr;
    if (engine::Stage* stage = this->stage())
        stage->off("touch", this, &ScrollContainer::onStageTouch);
    across.release(snaps() && &pageAxis() == &across);
    down.release(snaps() && &pageAxis() == &down);
}

void ScrollContainer::startMotion() {
    if (motion)
        return;
    motion = make<Motion>(this);
    engine::Clock::main().add(motion.get());
}

void ScrollContainer::advance(double seconds) {
    const bool movedAcross = across.advance(seconds), movedDown = down.advance(seconds);
    if (movedAcross || movedDown)
        moved();
    if (isScrolling())
        return;
    motion = nullptr;
    dispatch("scrollComplete");
}

}  // namespace kit
