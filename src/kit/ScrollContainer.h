// A container whose content can be larger than its visible part. The player scrolls the content with a finger
// or the mouse wheel.
#pragma once

#include "engine/display/Touch.h"
#include "engine/time/Clock.h"
#include "kit/Layout.h"
#include "kit/ScrollAxis.h"

namespace kit {

/// Whether the player can scroll in one direction: never, always, or only if the content is larger than the
/// visible part. Code can always scroll.
enum class Scrolling { Off, On, Auto };

/// Raises "scroll" when the position, the page or the size of the content changes, and "scrollComplete" when
/// a movement has ended. A touch that scrolls does not press buttons. Children that are added to the
/// container scroll with its content.
class ScrollContainer : public Control {
public:
    /// Without a layout, the children keep their positions.
    explicit ScrollContainer(Ref<Layout> layout = nullptr);

    double scrollX() const { return axisX.position(); }
    double scrollY() const { return axisY.position(); }
    double maxScrollX() const { return axisX.maxPosition(); }
    double maxScrollY() const { return axisY.maxPosition(); }
    /// Scrolls to a position. A position beyond the end means the end. If `seconds` is not 0, the content can
    /// also move to a position before the start, from where it springs back.
    void scrollTo(double x, double y, double seconds = 0);
    void scrollToStart(double seconds = 0) { scrollTo(0, 0, seconds); }
    void scrollToEnd(double seconds = 0);
    bool isScrolling() const;

    /// Each page is as large as the visible part. There is at least one page. If the layout has pages,
    /// scrolling ends at the start of a page.
    int pageIndex() const { return pageAxis().pageIndex(); }
    int pageCount() const { return pageAxis().pageCount(); }
    void scrollToPage(int index, double seconds = 0);

    void setScrolling(Scrolling both) { setScrolling(both, both); }
    void setScrolling(Scrolling x, Scrolling y);
    Scrolling scrollingY() const { return scrollingY_; }

    Layout* layout() const { return layout_.get(); }
    void setLayout(Ref<Layout> layout);
    /// Sets the space between the edges of the container and the visible part.
    void setPadding(double x, double y);
    /// Sets the object that is drawn behind the content, as large as the container.
    void setBackground(Ref<DisplayObject> background);

    using ThumbMaker = std::function<Ref<DisplayObject>()>;
    /// Sets the functions that create the movable part of each scroll bar. Its length is set later. A
    /// direction without a function has no bar.
    void setScrollBars(ThumbMaker horizontal, ThumbMaker vertical);
    void setScrollBarsVisible(bool visible);

    /// The container that is moved when the player scrolls. All children that are added to this control are
    /// put into it.
    Container& content() const { return *content_; }
    template <class T>
    Ref<T> addAt(Ref<T> child, int index) {
        return content_->addAt(std::move(child), index);
    }
    void remove(DisplayObject* child) { content_->remove(child); }
    void removeAll() { content_->removeAll(); }
    /// Removes and disposes all children. removeAll() only removes them.
    void clear() { content_->disposeChildren(); }

    void validate() override;

protected:
    void draw() override;
    void insert(DisplayObject* child, int index) override;

    /// The size of the visible part.
    Point viewSize() const;
    /// Lays out the content for a visible part of this size. Returns the size of the content.
    virtual Point arrange(Point view);
    /// Called each time the content has been scrolled, before "scroll" is raised.
    virtual void onScrolled() {}
    /// Call this when the content before the visible part has grown by this much. The visible part then keeps
    /// its position on the screen.
    void shiftBy(double x, double y);

private:
    class Motion;

    const ScrollAxis& pageAxis() const;
    bool snapsToPages() const;
    bool canDrag(const ScrollAxis& axis, Scrolling policy) const;

    void onChildResized();
    void onTouch(engine::Event& event);
    void onStageTouch(engine::Event& event);
    void tryDrag(engine::Touch& touch);
    void releaseTouch();
    void startMotion();
    void advance(double seconds);

    void onPositionChanged();
    void placeContent();
    void updateBar(Ref<DisplayObject>& bar, const ThumbMaker& makeThumb, const ScrollAxis& axis);

    Ref<Container> content_;
    Ref<Layout> layout_;
    Ref<DisplayObject> backgroundObject;
    Ref<DisplayObject> barX;
    Ref<DisplayObject> barY;
    ThumbMaker makeBarX;
    ThumbMaker makeBarY;
    bool areBarsVisible = true;
    Point padding;

    ScrollAxis axisX;
    ScrollAxis axisY;
    Scrolling scrollingX_ = Scrolling::Auto;
    Scrolling scrollingY_ = Scrolling::Auto;

    Ref<engine::Touch> followedTouch;
    Ref<engine::Animated> motion;
    bool hasContentSizeChanged = false;
};

}  // namespace kit
