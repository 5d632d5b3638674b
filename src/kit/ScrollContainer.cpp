#include "kit/ScrollContainer.h"

#include <algorithm>

#include "engine/core/Event.h"
#include "engine/display/Stage.h"

namespace kit {

namespace {

// If a finger moves further than this, in pixels, it scrolls instead of pressing a button.
constexpr double MIN_DRAG_DISTANCE = 10;
// One notch of the mouse wheel scrolls this far in this time. In a container with pages, it scrolls to the
// next page in twice the time.
constexpr double NOTCH_DISTANCE = 80, NOTCH_SECONDS = 0.15;
constexpr double BAR_MARGIN = 4;
constexpr double MIN_BAR_LENGTH = 10;
// The size that layouts get if the container has no fixed size and grows with its content.
constexpr double UNLIMITED_SIZE = 1e6;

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
    : content_(make<Container>()), layout_(std::move(layout)) {
    Control::insert(content_.get(), 0);
    on("touch", this, &ScrollContainer::onTouch);
    on("removedFromStage", this, &ScrollContainer::releaseTouch);
    on("wheel", this, [this](engine::Event& event) {
        const ScrollAxis& axis = pageAxis();
        if (axis.maxPosition() <= 0.5 || !canDrag(axis, &axis == &axisX ? scrollingX_ : scrollingY_))
            return;
        event.stopPropagation();
        const double notches = event.data.toReal();
        if (snapsToPages() && !isScrolling() && notches != 0)
            return scrollToPage(pageIndex() + (notches > 0 ? 1 : -1), 2 * NOTCH_SECONDS);
        if (snapsToPages())
            return;
        const double target =
            std::clamp(axis.destination() + notches * NOTCH_DISTANCE, 0.0, axis.maxPosition());
        &axis == &axisX ? scrollTo(target, scrollY(), NOTCH_SECONDS)
                        : scrollTo(scrollX(), target, NOTCH_SECONDS);
    });
}

void ScrollContainer::insert(DisplayObject* child, int) {
    content_->add(child);
    child->on("resize", this, &ScrollContainer::onChildResized);
    invalidate(Flag::Layout);
}

void ScrollContainer::onChildResized() {
    invalidate(Flag::Layout);
}

void ScrollContainer::setLayout(Ref<Layout> layout) {
    update(this, layout_, std::move(layout), Flag::Layout);
}

void ScrollContainer::setPadding(double x, double y) {
    update(this, padding, Point{x, y}, Flag::Layout);
}

void ScrollContainer::setBackground(Ref<DisplayObject> background) {
    if (backgroundObject == background)
        return;
    if (backgroundObject)
        backgroundObject->removeFromParent();
    backgroundObject = std::move(background);
    if (backgroundObject)
        Control::insert(backgroundObject.get(), 0);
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
    update(this, areBarsVisible, visible, Flag::Styles);
}

void ScrollContainer::setScrolling(Scrolling x, Scrolling y) {
    scrollingX_ = x;
    scrollingY_ = y;
    if (followedTouch && !canDrag(axisX, scrollingX_) && !canDrag(axisY, scrollingY_))
        releaseTouch();
}

// Layout ------------------------------------------------------------------------------------------------

Point ScrollContainer::viewSize() const {
    return {std::max(0.0, width() - 2 * padding.x), std::max(0.0, height() - 2 * padding.y)};
}

void ScrollContainer::draw() {
    const auto availableSize = [](bool isFixed, double size) { return isFixed ? size : UNLIMITED_SIZE; };
    const Point view = viewSize();
    Point contentSize =
        arrange({availableSize(hasFixedWidth(), view.x), availableSize(hasFixedHeight(), view.y)});
    setNaturalSize(contentSize.x + 2 * padding.x, contentSize.y + 2 * padding.y);
    if (!hasFixedWidth() || !hasFixedHeight())
        contentSize = arrange(viewSize());

    const Point before{axisX.contentLength(), axisY.contentLength()};
    axisX.setLengths(contentSize.x, viewSize().x);
    axisY.setLengths(contentSize.y, viewSize().y);
    hasContentSizeChanged |= before != Point{axisX.contentLength(), axisY.contentLength()};
    if (backgroundObject)
        backgroundObject->place(0, 0, width(), height());
    placeContent();
}

Point ScrollContainer::arrange(Point view) {
    const auto& children = content_->children();
    if (!layout_) {
        const Rect bounds = content_->contentBounds();
        return {std::max(0.0, bounds.right()), std::max(0.0, bounds.bottom())};
    }
    std::vector<Point> sizes;
    for (const auto& child : children) {
        if (layout_->stretchesWidth() && view.x < UNLIMITED_SIZE)
            child->setWidth(view.x);
        child->validate();
        sizes.push_back({child->width(), child->height()});
    }
    layout_->arrange(sizes, view);
    for (std::size_t i = 0; i < children.size(); ++i) {
        const Rect bounds = layout_->boundsOf(static_cast<int>(i));
        children[i]->place(bounds.x, bounds.y);
    }
    return layout_->totalSize();
}

// Raises "scroll" after the layout, because listeners may change the content again.
void ScrollContainer::validate() {
    Control::validate();
    if (std::exchange(hasContentSizeChanged, false))
        dispatch("scroll");
}

void ScrollContainer::shiftBy(double x, double y) {
    axisX.shift(x);
    axisY.shift(y);
}

void ScrollContainer::placeContent() {
    const Point view = viewSize();
    content_->place(padding.x - scrollX(), padding.y - scrollY());
    // In a direction without scrolling, the content may reach into the padding. So the frame of a selected
    // cell is not cut off.
    const double extraX = axisX.maxPosition() > 0 ? 0 : std::max(0.0, padding.x);
    const double extraY = axisY.maxPosition() > 0 ? 0 : std::max(0.0, padding.y);
    content_->setClip(Rect{scrollX() - extraX, scrollY() - extraY, view.x + 2 * extraX, view.y + 2 * extraY});
    updateBar(barX, makeBarX, axisX);
    updateBar(barY, makeBarY, axisY);
}

void ScrollContainer::updateBar(Ref<DisplayObject>& bar, const ThumbMaker& makeThumb,
                                const ScrollAxis& axis) {
    const bool isNeeded = areBarsVisible && makeThumb && axis.maxPosition() > 0.5;
    if (isNeeded && !bar) {
        bar = makeThumb();
        bar->setTouchable(false);
        Control::insert(bar.get(), count());
    }
    if (bar)
        bar->setVisible(isNeeded);
    if (!isNeeded)
        return;
    const double trackLength = axis.viewLength() - 2 * BAR_MARGIN;
    const double length = std::max(MIN_BAR_LENGTH, trackLength * axis.viewLength() / axis.contentLength());
    const double positionFraction = std::clamp(axis.position() / axis.maxPosition(), 0.0, 1.0);
    const double start = BAR_MARGIN + positionFraction * (trackLength - length);
    if (&axis == &axisX) {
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
    axisX.glideTo(x, seconds);
    axisY.glideTo(y, seconds);
    onPositionChanged();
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
    const double target = std::clamp(index, 0, axis.pageCount() - 1) * axis.viewLength();
    if (&axis == &axisX)
        scrollTo(target, axisY.destination(), seconds);
    else
        scrollTo(axisX.destination(), target, seconds);
}

bool ScrollContainer::isScrolling() const {
    return axisX.isMoving() || axisY.isMoving() || axisX.isGrabbed() || axisY.isGrabbed();
}

const ScrollAxis& ScrollContainer::pageAxis() const {
    const Pages pages = layout_ ? layout_->pages() : Pages::None;
    if (pages != Pages::None)
        return pages == Pages::Across ? axisX : axisY;
    return axisX.maxPosition() > axisY.maxPosition() ? axisX : axisY;
}

bool ScrollContainer::snapsToPages() const {
    return layout_ && layout_->pages() != Pages::None;
}

void ScrollContainer::onPositionChanged() {
    placeContent();
    onScrolled();
    dispatch("scroll");
}

// Scrolling by finger -----------------------------------------------------------------------------------

bool ScrollContainer::canDrag(const ScrollAxis& axis, Scrolling policy) const {
    return policy == Scrolling::On || (policy == Scrolling::Auto && axis.maxPosition() > 0.5);
}

// The rest of the touch is followed on the stage, because the cell under the finger may be removed meanwhile.
void ScrollContainer::onTouch(engine::Event& event) {
    engine::Touch& touch = engine::Touch::of(event);
    if (!touch.began() || followedTouch || touch.isClaimedByOtherThan(this))
        return;
    if (!canDrag(axisX, scrollingX_) && !canDrag(axisY, scrollingY_))
        return;
    followedTouch = &touch;
    stage()->on("touch", this, &ScrollContainer::onStageTouch);
    // This touch stops a moving list, so it must not press the button that happens to be under the finger.
    if ((axisX.isThrown() || axisY.isThrown()) && touch.claim(this)) {
        axisX.grab(touch.positionIn(*this).x);
        axisY.grab(touch.positionIn(*this).y);
    }
}

void ScrollContainer::onStageTouch(engine::Event& event) {
    engine::Touch& touch = engine::Touch::of(event);
    if (&touch != followedTouch)
        return;
    if (touch.isClaimedByOtherThan(this) || touch.ended()) {
        releaseTouch();
        return;
    }
    if (!touch.moved())
        return;
    if (!axisX.isGrabbed() && !axisY.isGrabbed())
        tryDrag(touch);
    if (!axisX.isGrabbed() && !axisY.isGrabbed())
        return;
    const Point finger = touch.positionIn(*this);
    axisX.drag(finger.x);
    axisY.drag(finger.y);
    onPositionChanged();
}

// Begins to scroll if the finger moves mainly in a direction in which this container scrolls. So a list
// inside another list can scroll in its own direction. Once the finger has moved three times as far as
// necessary, its main direction no longer matters.
void ScrollContainer::tryDrag(engine::Touch& touch) {
    const Point finger = touch.positionIn(*this);
    const Point movement = finger - fromStage(touch.start());
    const auto isDragged = [](double along, double beside) {
        return std::abs(along) > MIN_DRAG_DISTANCE &&
               (std::abs(along) >= std::abs(beside) || std::abs(along) > 3 * MIN_DRAG_DISTANCE);
    };
    const bool dragsX = canDrag(axisX, scrollingX_) && isDragged(movement.x, movement.y);
    const bool dragsY = canDrag(axisY, scrollingY_) && isDragged(movement.y, movement.x);
    if ((!dragsX && !dragsY) || !touch.claim(this))
        return;
    // The content follows the finger, except for the first MIN_DRAG_DISTANCE pixels.
    if (canDrag(axisX, scrollingX_))
        axisX.grab(finger.x - movement.x + std::clamp(movement.x, -MIN_DRAG_DISTANCE, MIN_DRAG_DISTANCE));
    if (canDrag(axisY, scrollingY_))
        axisY.grab(finger.y - movement.y + std::clamp(movement.y, -MIN_DRAG_DISTANCE, MIN_DRAG_DISTANCE));
    startMotion();
}

void ScrollContainer::releaseTouch() {
    if (!followedTouch)
        return;
    followedTouch = nullptr;
    if (engine::Stage* stage = this->stage())
        stage->off("touch", this, &ScrollContainer::onStageTouch);
    axisX.release(snapsToPages() && &pageAxis() == &axisX);
    axisY.release(snapsToPages() && &pageAxis() == &axisY);
}

void ScrollContainer::startMotion() {
    if (motion)
        return;
    motion = make<Motion>(this);
    engine::Clock::main().add(motion.get());
}

void ScrollContainer::advance(double seconds) {
    const bool movedAcross = axisX.advance(seconds), movedDown = axisY.advance(seconds);
    if (movedAcross || movedDown)
        onPositionChanged();
    if (isScrolling())
        return;
    motion = nullptr;
    dispatch("scrollComplete");
}

}  // namespace kit
