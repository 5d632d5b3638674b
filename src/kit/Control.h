// The base of all controls: a size of its own, a skin from the theme, and a layout done when it is needed.
//
// The life of a control, in this order and no other: it is validated, or added to the stage or to a built
// control -> the theme skins it, once -> initialize(), once, parents before children -> "initialize" ->
// "addedToStage", each time it comes there. The theme overwrites what was set before it; later settings stand.
#pragma once

#include "engine/display/Container.h"

namespace kit {

using engine::Container;
using engine::DisplayObject;
using engine::make;
using engine::Point;
using engine::Rect;
using engine::Ref;
using engine::Value;

/// Dirty flags: what has changed since the last draw().
enum class Flag : unsigned {
    Data = 1,
    Size = 2,
    Styles = 4,
    Selected = 8,
    Layout = 16,
    Scroll = 32,
    State = 64,
    /// Free for a control's own use.
    Own = 128,
    All = ~0u
};

class Control : public Container {
public:
    Control();

    /// The size on screen: the one that was set, else the natural one. Scale is not counted in.
    double width() const override { return actual.x; }
    double height() const override { return actual.y; }
    void setWidth(double width) override;
    void setHeight(double height) override;
    void setSize(double width, double height);
    /// Gives up a size that was set: the natural one counts again.
    void freeWidth();
    bool hasOwnWidth() const { return wanted.x >= 0; }
    bool hasOwnHeight() const { return wanted.y >= 0; }
    void setMinWidth(double width);
    void setMinHeight(double height);
    void setMaxWidth(double width);
    void setMaxHeight(double height);

    /// Widens the hit area beyond what is drawn.
    void setMinTouchWidth(double width) { touchArea.x = width; }
    void setMinTouchHeight(double height) { touchArea.y = height; }

    /// Adds a part in the middle of the width: title = addCentred(label("font32", "公告"), 30);
    template <class T>
    Ref<T> addCentred(Ref<T> part, double y) {
        add(part, 0, y);
        centre(part.get());
        return part;
    }
    /// Puts a part in the middle of the width again, after one of the two has changed its size.
    void centre(DisplayObject* part);

    /// Which of its class's looks the theme gives it; set it before it is shown.
    const std::string& styleName() const { return style; }
    void setStyleName(std::string_view name) { style = name; }

    bool isEnabled() const { return enabled; }
    virtual void setEnabled(bool enabled);

    /// Marks what has changed; draw() follows before the next frame.
    void invalidate(Flag flag = Flag::All);
    bool isInvalid(Flag flag = Flag::All) const { return flags & static_cast<unsigned>(flag); }
    /// Lays out now, on stage or off, so that sizes can be read.
    void validate() override;
    bool isInitialized() const { return initialized; }

    Rect contentBounds() const override { return {0, 0, actual.x, actual.y}; }
    DisplayObject* hitTest(Point own) override;

protected:
    /// Builds the children; called once.
    virtual void initialize() {}
    /// Acts on the dirty flags (isInvalid()). Children are laid out here, and controls that measure
    /// themselves call setNaturalSize().
    virtual void draw() {}

    /// How large this control would be if nobody had set a size. Raises "resize" when the real size changes.
    /// True when it did.
    bool setNaturalSize(double width, double height);

    bool covers(Point own) const override { return contentBounds().contains(own); }
    void skin() override;
    void buildOnce() override;
    bool isBuilt() const override { return initialized; }
    void enterStage() override;

private:
    void awaitDraw();
    bool resize();

    static constexpr double NONE = -1;

    Point actual;
    Point natural;
    Point wanted{NONE, NONE};
    Point least;
    Point greatest{1e9, 1e9};
    Point touchArea;
    std::string style;
    unsigned flags = ~0u;
    bool enabled = true;
    bool skinned = false;
    bool initialized = false;
    bool drawing = false;
    bool awaited = false;
};

/// For setters: stores the value and sets a dirty flag, unless the value is the same:
///     void setLabel(std::string text) { update(label, std::move(text), Flag::Data); }
template <class Owner, class T>
bool update(Owner* owner, T& property, T value, Flag flag) {
    if (property == value)
        return false;
    property = std::move(value);
    owner->invalidate(flag);
    return true;
}

}  // namespace kit
