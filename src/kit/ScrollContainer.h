// A window onto something larger: dragged with elastic edges, thrown, turned page by page.
#pragma once

#include "engine/display/Touch.h"
#include "engine/time/Clock.h"
#include "kit/Layout.h"
#include "kit/ScrollAxis.h"

namespace kit {

/// Whether a finger can scroll in one direction: never, always, or when there is more than can be seen.
/// Code can always scroll.
enum class Scrolling { Off, On, Auto };

/// Raises "scroll" whenever place, page or page count change, and "scrollComplete" when a motion has ended.
/// A finger that scrolls presses nothing: it claims its touch. Whatever is added scrolls with the content.
class ScrollContainer : public Control {
public:
    /// Without a layout the children stay where they are put.
    explicit ScrollContainer(Ref<Layout> layout = nullptr);

    double scrollX() const { return across.position(); }
    double scrollY() const { return down.position(); }
    double maxScrollX() const { return across.maximum(); }
    double maxScrollY() const { return down.maximum(); }
    /// Too far means the end. With some seconds' time, a place before the start swings out and springs back.
    void scrollTo(double x, double y, double seconds = 0);
    void scrollToStart(double seconds = 0) { scrollTo(0, 0, seconds); }
    void scrollToEnd(double seconds = 0);
    bool isScrolling() const;

    /// Pages are as large as the view. There is always one. Layouts with pages snap to them.
    int pageIndex() const { return pageAxis().page(); }
    int pageCount() const { return pageAxis().pageCount(); }
    void scrollToPage(int index, double seconds = 0);

    void setScrolling(Scrolling both) { setScrolling(both, both); }
    void setScrolling(Scrolling x, Scrolling y);
    Scrolling scrollingY() const { return policyY; }

    Layout* layout() const { return arrangement.get(); }
    void setLayout(Ref<Layout> layout);
    /// Space round the view, inside the background.
    void setPadding(double x, double y);
    /// Lies behind the content and is stretched to the whole size.
    void setBackground(Ref<DisplayObject> background);

    using ThumbMaker = std::function<Ref<DisplayObject>()>;
    /// Makes the movable part of the bars, whose length is set later. Without a maker there is no bar.
    void setScrollBars(ThumbMaker horizontal, ThumbMaker vertical);
    void setScrollBarsVisible(bool visible);

    /// What scrolls. Children that are added to this control end up here.
    Container& content() const { return *inner; }
    template <class T>
    Ref<T> addAt(Ref<T> child, int index) {
        return inner->addAt(std::move(child), index);
    }
    void remove(DisplayObject* child) { inner->remove(child); }
    void removeAll() { inner->removeAll(); }
    void clear() { inner->clear(); }

    void validate() override;

protected:
    void draw() override;
    void insert(DisplayObject* child, int index) override;

    /// The size of the visible part.
    Point viewSize() const;
    /// Lays out what is inside a view of this size and says how much room it takes.
    virtual Point arrange(Point view);
    /// Another part of the content is to be seen.
    virtual void onScrolled() {}
    /// What lies before the visible part has grown by so much: what is seen stays where it is.
    void shiftBy(double x, double y);

private:
    class Motion;

    const ScrollAxis& pageAxis() const;
    bool snaps() const;
    bool canDrag(const ScrollAxis& axis, Scrolling policy) const;

    void onChildResized();
    void onTouch(engine::Event& event);
    void onStageTouch(engine::Event& event);
    void tryDrag(engine::Touch& touch);
    void letGo();
    void startMotion();
    void advance(double seconds);

    void moved();
    void showPlace();
    void showBar(Ref<DisplayObject>& bar, const ThumbMaker& make, const ScrollAxis& axis);

    Ref<Container> inner;
    Ref<Layout> arrangement;
    Ref<DisplayObject> backdrop;
    Ref<DisplayObject> barX;
    Ref<DisplayObject> barY;
    ThumbMaker makeBarX;
    ThumbMaker makeBarY;
    bool barsVisible = true;
    Point padding;

    ScrollAxis across;
    ScrollAxis down;
    Scrolling policyX = Scrolling::Auto;
    Scrolling policyY = Scrolling::Auto;

    Ref<engine::Touch> followed;
    Ref<engine::Animated> motion;
    bool extentChanged = false;
};

}  // namespace kit
